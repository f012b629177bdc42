/*
 * Applies the dice game's rules to the saved record and leaves the showing to the panel and the
 * result bar. Starfish credited by a level are noted for the bar, and ConvertStarfish trades them
 * for dice. Roll then spends a die and returns where the fish was, how far it goes and what is
 * owed, for UiDicePanel to play back. The record has already changed by the time that playback
 * starts. The two static values about the last level live outside the record and are read by
 * UiDiceCollection.
 */
namespace Veltrane.Game.Activities.StarfishDice;

/// <summary>The starfish trail: levels give starfish, ten of them make a die, and each die moves a fish up the reef.</summary>
[Activity(EGameActivitType.DiceActivity)]
public sealed class DiceActivitySystem : BaseGameActivitySystem<DiceActivityData>, ICardElementCollect, IDiceShopKeeper
{
    public const int StarfishPerDie = 10;

    private const int DiceWorthOpening = 5;

    public static readonly ActivityTheme Look = new("STARFISH_DICE_NAME", "StarfishDice/entrance", Tone.Coral)
    {
        Poster = "StarfishDice/poster",
        PitchKey = "STARFISH_DICE_PITCH",
        Music = "bgm_starfish_dice",
    };

    /// <summary>
    /// The roll counts within a run that send a second event, with the count in its name.
    /// </summary>
    private static readonly int[] ReportedRolls = [1, 2, 3, 4, 5, 10, 20];

    /// <summary>The level that was last played has been won, and has paid starfish.</summary>
    public static bool IsDiceCollection { get; private set; }

    /// <summary>The starfish held before that level.</summary>
    public static int _lastAllCollectedNum { get; private set; }

    public override ActivityTheme Theme => Look;

    public override int TokenId => DiceActivityData.DiceItem;

    public override IEnumerable<int> RunItems => [FActivityCollectData!.CollectItem.Id, TokenId];

    public override QueueID? PanelWindow => QueueID.pkUiDicePanel;

    public Item_position CollectSource => Item_position.other;

    int IDiceShopKeeper.OfferLevel => UiDiceShop.UsualOfferLevel;

    int IDiceShopKeeper.LevelId => Record?.levelId ?? 0;

    protected override EGuideID[] Guides => [EGuideID.DiceMaxReward, EGuideID.DiceUse];

    protected override bool IsWorthOpening => Tokens >= DiceWorthOpening;

    /// <summary>Turns every full ten of starfish into a die.</summary>
    public static void ConvertStarfish()
    {
        // 27 starfish give two dice and leave 7. With fewer than ten nothing is written, so the
        // method can be called before any redraw.
        var (dice, left) = Math.DivRem(DiceActivityData.CollectionItem, StarfishPerDie);
        if (dice == 0)
            return;
        DiceActivityData.DiceCount += dice;
        DiceActivityData.CollectionItem = left;
    }

    public override bool IsHaveRed() => Tokens > 0;

    public override bool AutoEjectWindow() => true;

    bool IElementCollect.EnterLevel(int levelId)
    {
        // Cleared on entry, so that a level which pays no starfish does not show the gain of an
        // earlier one.
        IsDiceCollection = false;
        return CollectRules.Accepts(this, levelId);
    }

    /// <summary>
    /// Works back from the balance, so the gain must already be in it: 14 starfish after a gain of
    /// 6 record 8 as the earlier count.
    /// </summary>
    void IElementCollect.OnCollectCredited(float amount) =>
        (IsDiceCollection, _lastAllCollectedNum) = (true, DiceActivityData.CollectionItem - (int)amount);

    void IElementCollect.ShowTotal(Node place)
    {
        if (!IsDiceCollection)
            return;
        // The bar is built once for a place and found again on later calls, when Init restarts it.
        if (place.GetInChildren<UiDiceCollection>(includeInactive: true) == null)
            place.AddChildren(UiDiceCollection.Build()).SetLayerDeep(place.Layer);
        place.Active = true;
        place.Into(out UiDiceCollection bar);
        bar.Init();
    }

    /// <summary>Spends a die, moves the fish in the record and owes its cell. Null, with nothing changed, when it cannot.</summary>
    public StarfishRoll? Roll()
    {
        if (Record is not { } record || Tokens <= 0)
            return null;
        // The starting cell is kept apart because GetMaxReward may set PosIndex back to 0 before
        // the result is built.
        var (from, weights) = (record.PosIndex, DiceMapC.GetDataList().Select(row => row.rewardProbability));
        // UseDiceCount is passed before it is raised, so a run's first roll counts as 0 and takes
        // the first fixed threshold.
        var steps = StarfishTrack.GetDiceNumber(weights, from, record.UseDiceCount);
        if (steps == StarfishTrack.NoRoll)
            return null;

        // The move comes first because both reward methods read the landing cell from PosIndex.
        // From cell 93 with 3 steps it becomes 96, GetMaxReward resets it to 0, and the returned
        // roll still ends on 96.
        record.PosIndex += steps;
        record.UseDiceCount++;
        DiceActivityData.DiceCount--;
        GameDotting.SetAfDotting($"dice_start_{ActivityId}");
        if (ReportedRolls.Contains(record.UseDiceCount))
            GameDotting.SetAfDotting($"dice_start{record.UseDiceCount}_{ActivityId}");
        // GetReward runs only when the big prize is not due, so the last cell is not paid a second
        // time as an ordinary one.
        return new(from, steps, GetMaxReward() ?? GetReward(record, steps));
    }

    /// <summary>For a fish on the last cell: owes the big prize, and starts the track again.</summary>
    public OwedRewards? GetMaxReward()
    {
        // The reset below makes a repeated call return null, so Roll, ClaimReached and the panel
        // can each ask without owing the prize twice.
        if (Record is not { PosIndex: >= StarfishTrack.LastCell } record)
            return null;
        var row = DiceMapC.GetDataById(StarfishTrack.LastCell)!;
        record.PosIndex = 0;
        GameDotting.SetAfDotting($"dice_startend_{ActivityId}");
        return OwedRewards.Owe([new(row.reward, row.rewardNumber)]);
    }

    protected override IEnumerable<OwedRewards> ClaimReached() => GetMaxReward() is { } prize ? [prize] : [];

    /// <summary>
    /// The bounds keep PosIndex a valid index into the panel's 97 points. The last cell is allowed,
    /// since GetMaxReward can still settle a record that stands there.
    /// </summary>
    protected override bool Fits(DiceActivityData record) => record.PosIndex is >= 0 and <= StarfishTrack.LastCell;

    protected override void StartRun(DiceActivityData record) => record.levelId = MapLevel;

    private OwedRewards? GetReward(DiceActivityData record, int steps)
    {
        // Called after the move and the payment, so the event reports the landing cell and the
        // dice that remain.
        var row = DiceMapC.GetDataById(record.PosIndex)!;
        TGATrackManager.TGATrackEvent(
            $"dice_start_{ActivityId}",
            new()
            {
                [$"dice_times_{ActivityId}"] = record.UseDiceCount,
                [$"dice_points_{ActivityId}"] = steps,
                [$"dice_reward_id_{ActivityId}"] = row.id,
                [$"dice_type_{ActivityId}"] = row.rewardType,
                [$"dice_position1_{ActivityId}"] = record.PosIndex,
                [$"dice_number1_{ActivityId}"] = Tokens,
                [$"starfish_number_type1_{ActivityId}"] = record.collectNum,
            }
        );
        return row.rewardType == (int)EDiceRewardType.Non ? null : OwedRewards.Owe([new(row.reward, row.rewardNumber)]);
    }
}
