/*
 * Shows what the current bet multiplies: a picture of coins or tokens, and rows for coins, cards
 * and combos. Build creates the nodes once; ShowDoubleTips refreshes them from the player's bet
 * and the running activities. ShowPicture then redraws the picture, either at once or halfway
 * through a fade, and the swap field holds that fade so that the next change can finish it first.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Game.Battle;

/// <summary>The card beside a start panel that shows what the bet multiplies, above the bet button.</summary>
public sealed class BetTips : Component
{
    private const float FadeSeconds = 0.15f;

    private readonly List<Image> tokens = [];
    private ResInfo cards = null!;
    private ResInfo combos = null!;
    private ResInfo coins = null!;
    private Image CollectCoin = null!;
    private Node DoubleEffect = null!;
    private CanvasGroup CollectNode = null!;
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
                Kit.Box(120, 104, tips.Prize()).Into(out tips.DoubleEffect),
                ResInfo.Build().Into(out tips.cards),
                ResInfo.Build().Into(out tips.combos),
                ResInfo.Build().Into(out tips.coins),
                betButton
            );
    }

    /// <param name="isActor">The bet has just been changed.</param>
    public void ShowDoubleTips(bool isActor)
    {
        // While the card is inactive, or when the bet has no row in the table, nothing is
        // refreshed and the old values stay. A caller therefore has to activate the card before it
        // calls this.
        var bet = PlayerDataEntity.Current.BattleDouble;
        if (!Node.Active || LevelbetC.GetDataByBet(bet) is not { } row)
            return;

        // Used twice: it decides whether the card row shows, and it supplies the token for the
        // picture. Without such an activity the token id is 0, which stands for coins.
        var cardActivity = FirstCollecting<ICardElementCollect>(ConstConfig.mData.giftcardActivity);
        coins.Init($"x{row.win}", BattleCenter.IsAwardLevel ? "BET_WIN" : "ITEM_COINS");
        cards.Init($"{row.card}", "BET_CARDS");
        combos.Init($"x{row.combo}", "BET_COMBOS");
        cards.Node.Active = cardActivity != null;
        combos.Node.Active = FirstCollecting<IWinsElementCollect>(ConstConfig.mData.streakActivity) != null;
        ShowPicture(bet, cardActivity?.GetCollectItemId() ?? 0, isActor);
    }

    /// <summary>The first of these activities that would earn tokens in the chosen level.</summary>
    private static T? FirstCollecting<T>(string? activityIds)
        where T : class, IElementCollect =>
        GameActivitySystemManager
            .Running<T>()
            .Find(collector =>
                activityIds?.Split(',').Contains($"{collector.Activity.ActivityId}") == true
                && collector.EnterLevel(GameDataCenter.GameStageLevelID)
            );

    [Template("EFF_UI_DuoBeiKaiJu", PrefabType.Effect)]
    private static Node BetChanged() => Kit.SparkleBurst(80);

    private Node Prize() =>
        Kit.Layer(
                nameof(CollectNode),
                Kit.Picture("StartGamePanel/jinbi1", 116).Into(out CollectCoin),
                Token(-38, 18),
                Token(38, -18),
                Token(0, 0)
            )
            .With(CollectNode = new CanvasGroup());

    private Node Token(float x, float turn)
    {
        // The token at x 0 is the middle one: larger than its neighbours, and 8 higher.
        var token = Kit.Picture("Icons/Gift", x == 0 ? 92 : 72).Turned(turn).At(x, x == 0 ? 0 : -8);
        // Inserting at the front reverses the build order, so the list runs middle, right, left.
        // Draw shows tokens from the start of the list: bet 1 gives the middle one alone, bet 2
        // adds the right one, and bet 3 shows the whole heap.
        tokens.Insert(0, token.Require<Image>());
        return token;
    }

    private void ShowPicture(int bet, int tokenId, bool animated)
    {
        // Completes a swap that is still under way, so that quick presses on the bet button do not
        // start a new fade from a half-faded group.
        swap?.Kill(complete: true);
        if (!animated)
        {
            Draw();
            return;
        }

        // The picture changes between the two fades, while the group is invisible.
        swap = Tween
            .Sequence()
            .Then(CollectNode.FadeTo(0, FadeSeconds))
            .Then(Draw)
            .Then(CollectNode.FadeTo(1, FadeSeconds));
        DoubleEffect.PlayEffect("EFF_UI_DuoBeiKaiJu");

        // A heap that grows with the bet: of the tokens that marked cards carry, or else of coins.
        void Draw()
        {
            CollectCoin.Show($"StartGamePanel/jinbi{bet}");
            CollectCoin.Node.Active = tokenId == 0;
            // ItemIcon.Show stands last in the condition, so it runs only for tokens within the
            // bet, and a false result hides the token.
            foreach (var (i, token) in tokens.Index())
                token.Node.Active = tokenId != 0 && i < bet && ItemIcon.Show(token, tokenId);
        }
    }
}
