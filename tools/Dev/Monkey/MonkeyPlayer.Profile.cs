using Veltrane.Game.Activities;
using Veltrane.Game.Activities.BlindBox;
using Veltrane.Game.Activities.Jigsaw;
using Veltrane.Game.Activities.SocialDice;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Monkey;

// What the monkey is given, so that ten minutes reach what a player meets in weeks.
public sealed partial class MonkeyPlayer
{
    private const int RichPlayerCoins = 200_000;
    private const int MostChallengeLevelsWon = 29;
    private const int MostStars = 90;
    private const int LastUnlockLevel = 100;
    private const int FiveDayPurchase = 19;
    private const string EasyField = "8H 9S";
    private const string EasyPile = "7C 7D 9D 8S 10H 7S";

    /// <summary>No red card is left for the lock.</summary>
    private const string HopelessField = "KS+ColorLock 8S 9C 4C";

    /// <summary>The boosters and clearing items that can be taken into a level.</summary>
    private static readonly int[] Boosters = [1001, 1003, 1004, 1005, 1006, 1007, 1021, 1022, 1023, 1024, 1040];

    /// <summary>Undo, five cards, unlimited lives, the joker, VIP points, and the perks that change prices and pay.</summary>
    private static readonly int[] OtherItems = [1002, 1013, 1016, 1018, 1035, 1036, 1037, 1046, 1053, 1055, 1057];

    private static bool MayVisitShowcase => MapDataEntity.Current.LevelID > Player.SketchLevel;

    public void GiveProfile(MonkeyProfile profile)
    {
        if (profile == MonkeyProfile.New)
            return;
        player.LoadSave();
        var levels = StageInfoC.GetMapLevelCount();
        var level =
            profile == MonkeyProfile.Middle ? dice.Next(4, LastUnlockLevel) : dice.Next(LastUnlockLevel, levels + 1);
        if (dice.Next(2) == 0)
            level = Shuffled(LevelsThatPay()).MinBy(paying => Math.Abs(paying - level) / 40);
        LeaveSomeBoardGuides();
        player.Arrive(level, GiveBelongings);
        SaveDataManager.Instance.SaveAllData();
    }

    /// <summary>The levels that a stop, a prop or a reward follows.</summary>
    private IEnumerable<int> LevelsThatPay() =>
        dice.Next(4) switch
        {
            0 => CollectPropsLevelC.GetDataList().Select(row => row.level),
            1 => LittleStageC.Infos.Keys,
            _ => RewardSettingC.GetDataList().Select(row => row.levelId),
        };

    /// <summary>Counts the runs as announced and played, which the reminders of a run's later days wait for.</summary>
    public void RememberActivities()
    {
        player.LoadSave();
        foreach (var id in GameActivityC.Infos.Keys)
            PlayerDataEntity.Current.IsEjectIntrodiction[id] = true;
        var records = ActivityEntity.Current;
        records.GetActivityData<BlindBoxActivityData>((int)EGameActivityId.BlindBox)?.isPlayed = true;
        records.GetActivityData<NewJigsawPuzzleActivityData>((int)EGameActivityId.NewJigsawPuzzle)?.isPlayed = true;
        records.GetActivityData<SocialDiceActivityData>((int)EGameActivityId.SocialDice)?.isPlayed = true;
    }

    private void LeaveSomeBoardGuides()
    {
        var guides = AdditionalEffectC
            .GetDataList()
            .Select(effect => effect.guidId)
            .Concat(ScenePropsC.GetDataList().Select(prop => prop.guidId));
        player.LeaveGuides([.. SomeOf(guides, oneIn: 2).Select(guide => (EGuideID)guide), EGuideID.StorageCoinBtn]);
    }

    private void GiveBelongings()
    {
        PlayerItemManager.ResetItemCount(
            commonRewardType.coin,
            dice.Next(4) == 0 ? dice.Next(500) : dice.Next(RichPlayerCoins)
        );
        foreach (var item in SomeOf(Boosters, oneIn: 2).Concat(SomeOf(OtherItems, oneIn: 4)))
            PlayerItemManager.SetChangeItemCount(item, dice.Next(1, 5));
        PlayerDataEntity.Current.IsRateNowNew = dice.Next(2);
        PlayerItemManager.ResetItemCount(commonRewardType.star, dice.Next(MostStars));
        if (dice.Next(4) == 0)
            PlayerItemManager.ResetItemCount(commonRewardType.life, dice.Next(2));
        if (MapDataEntity.Current.LevelID >= Player.ChallengeOpenLevel)
            Player.GiveChallengePast(dice.Next(MostChallengeLevelsWon + 1));
        GiveHistory();
    }

    /// <summary>What the prompts and the progression wait for.</summary>
    private void GiveHistory()
    {
        var saved = PlayerDataEntity.Current;
        Action[] pasts =
        [
            () => saved.LastVersion1 = "0.0.1",
            () => saved.UiConnectFbWeb = saved.UiCollectionEmail = false,
            () => saved.OpenSubscription = 0,
            () => (saved.BoxColloctCount, saved.BoxGuideIsShow) = (dice.Next(10), true),
            () => ConstConfig.mData.remoteAndroidVersion = "99.0.0",
            () => Player.StayAway(days: 7),
            saved.AddPayCount,
            () => TalentController.Instance.AddTalent(FiveDayPurchase),
            () => Player.GiveCollection(EPokerSuit.Hearts, dice.Next(60)),
        ];
        SomeOf(pasts, oneIn: 3).ForEach(give => give());
    }

    /// <summary>Enters the level of some effect or prop, or one of the campaign that mixes them, often with boosters.</summary>
    private void VisitShowcase()
    {
        var files = ShippedAssets
            .Paths.Select(path => Path.GetFileNameWithoutExtension(path))
            .Where(name => name.StartsWith("show_") && ShippedAssets.Exists(AssetPaths.Level(name)))
            .Order();
        var lateLevel = dice.Next(Player.SketchLevel, StageInfoC.GetMapLevelCount()) + 1;
        player.EnterShowcase(dice.Next(2) == 0 ? Shuffled(files)[0] : $"{lateLevel}");
        player.BringBoosters([.. SomeOf(Boosters, oneIn: 6)]);
    }

    /// <summary>Random taps seldom win a late level, and would never see what a win sets off on the map.</summary>
    private void MakeNextLevelEasy()
    {
        player.DealSketch(MapDataEntity.Current.LevelID, dice.Next(12) == 0 ? HopelessField : EasyField, EasyPile);
        TapIfInReach(World.Find<pkUIBtnNextLevel>()?.Node);
        player.Wait(1);
        TapIfInReach(World.Find<LevelStartPanel>()?.Node.FindDeep("Footer"));
    }

    private void TapIfInReach(Node? node)
    {
        if (
            node != null
            && Controls()
                .Where(control => control.IsWithin(node))
                .Select(Player.AimAt)
                .FirstOrDefault(point => point != null)
                is { } point
        )
            player.TapAt(point);
    }

    private List<T> SomeOf<T>(IEnumerable<T> items, int oneIn) => [.. items.Where(_ => dice.Next(oneIn) == 0)];
}
