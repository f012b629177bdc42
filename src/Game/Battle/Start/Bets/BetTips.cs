using Veltrane.Game.Map;

namespace Veltrane.Game.Battle;

/// <summary>The card beside a start panel that shows what the bet multiplies, above the bet button.</summary>
public sealed class BetTips : Component
{
    private const int MostStars = 3;
    private const float FadeSeconds = 0.15f;

    private ResInfo cards = null!;
    private ResInfo combos = null!;
    private ResInfo coins = null!;
    private Image CollectCoin = null!;
    private Node DoubleEffect = null!;
    private Tween? swap;

    public static Node Build(Node betButton)
    {
        var tips = new BetTips();
        return Kit.Plate("Kit/CardGold")
            .With(
                tips,
                new ColumnLayout
                {
                    Spacing = 8,
                    Padding = new Margins(12, 14, 12, 18),
                    FitWidth = true,
                    FitHeight = true,
                }
            )
            .AddChildren(
                Kit.Box(120, 104, Kit.Picture("StartGamePanel/jinbi1", 116).Into(out tips.CollectCoin))
                    .Into(out tips.DoubleEffect),
                ResInfo.Build("BET_CARDS").Into(out tips.cards),
                ResInfo.Build("BET_COMBOS").Into(out tips.combos),
                ResInfo.Build("ITEM_COINS").Into(out tips.coins),
                betButton
            );
    }

    /// <param name="isActor">The bet has just been changed.</param>
    public void ShowDoubleTips(bool isActor)
    {
        var bet = PlayerDataEntity.Current.BattleDouble;
        if (!Node.Active || LevelbetC.GetDataByBet(bet) is not { } row)
            return;

        var collects =
            GameDataCenter.GameMode == EGameMode.Normal
            && MapLevelController.Instance.GetLevelStarCount(GameDataCenter.GameStageLevelID) < MostStars;
        var cardActivity = collects ? FirstExisting(ConstConfig.mData.giftcardActivity) : 0;
        coins.Init($"x{row.win}");
        cards.Init($"{row.card}");
        combos.Init($"x{row.combo}");
        cards.Node.Active = cardActivity != 0;
        combos.Node.Active = collects && FirstExisting(ConstConfig.mData.streakActivity) != 0;

        var picture = cardActivity == 0 ? $"jinbi{bet}" : $"jiangli{cardActivity}_{bet}";
        ShowPicture($"StartGamePanel/{picture}", isActor);
    }

    // Pending: activities (the first of these comma-separated ids whose system exists; each draws its "jiangli{id}_{bet}")
    private static int FirstExisting(string? activityIds) => 0;

    [Template("EFF_UI_DuoBeiKaiJu", PrefabType.Effect)]
    private static Node BetChanged() => Kit.SparkleBurst(80);

    private void ShowPicture(string sprite, bool animated)
    {
        swap?.Kill(complete: true);
        if (!animated)
        {
            CollectCoin.Show(sprite);
            return;
        }

        swap = Tween
            .Sequence()
            .Then(CollectCoin.FadeTo(0, FadeSeconds))
            .Then(() => CollectCoin.Show(sprite))
            .Then(CollectCoin.FadeTo(1, FadeSeconds));
        DoubleEffect.PlayEffect("EFF_UI_DuoBeiKaiJu");
    }
}
