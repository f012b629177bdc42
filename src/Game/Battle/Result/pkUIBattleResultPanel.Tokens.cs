/*
 * Shows the activity tokens beside the result window. OpenWindow hides them all first, and
 * ShowTokens then brings back those whose activity is running. CollectAddCollectActivity later
 * plays their multiplication and hands over to ShowShengli.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Game.Battle;

// What the level has earned for the running activities. It was credited as the level ended; this is only the show.
public sealed partial class pkUIBattleResultPanel
{
    private const float LossCellDelay = 2;

    private UIBattleResultCollectItem cardTokens = null!;
    private UIBattleResultCollectItem streakTokens = null!;
    private GetResValue GemValue = null!;
    private Node diceCollectionNode = null!;
    /// <summary>
    /// Kept so that OnDisable can kill it when the screen goes away midway.
    /// </summary>
    private Sequence? multiplying;

    private void HideTokens() =>
        cardTokens.Node.Active = streakTokens.Node.Active = GemValue.Node.Active = diceCollectionNode.Active = false;

    /// <summary>
    /// After a loss the card collector comes two seconds late and the streak collector not at all.
    /// </summary>
    private void ShowTokens()
    {
        if (!IsWin)
        {
            CallAfter(LossCellDelay, ShowCollectActivity);
            return;
        }
        ShowCollectActivity();
        ShowRollCollectActivity();
    }

    private void ShowRollCollectActivity()
    {
        if (WinsElementCollectSystem.Instance.CurCardElementCollect is { } collector)
            streakTokens.Init(collector);
    }

    /// <summary>
    /// A collector with a ResultValue is shown through GemValue, with 0 after a loss; one without
    /// it uses cardTokens and the dice total. With no collector, nothing appears.
    /// </summary>
    private void ShowCollectActivity()
    {
        var collector = CardElementCollectSystem.Instance.CurCardElementCollect;
        if (collector?.ResultValue is { } value)
        {
            GemValue.Init(collector.GetCollectIcon(), IsWin ? value : 0);
            if (IsWin)
                NoviceGuideManager
                    .Instance.OpenNoviceGuideView(EGuideID.GemFirstCollectInEnd)
                    .OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = GemValue.Node });
        }
        else if (collector != null)
        {
            cardTokens.Init(collector);
            collector.ShowTotal(diceCollectionNode);
        }
    }

    private void CollectAddCollectActivity()
    {
        multiplying = Tween.Sequence();
        // Once the player is leaving, the steps are left out but the sequence still runs on to
        // ShowShengli.
        if (!isClose)
        {
            cardTokens.AddBetSteps(multiplying, m_StarNode);
            streakTokens.AddBetSteps(multiplying, m_StarNode);
        }
        multiplying.Then(ShowShengli);
    }

    private Node Tokens() =>
        Kit.Row(
                14,
                GetResValue.Build().Hidden().Into(out GemValue),
                UIBattleResultCollectItem.Build().Into(out cardTokens),
                UIBattleResultCollectItem.Build().Into(out streakTokens)
            )
            .Named("Tokens");
}
