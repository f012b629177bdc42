/*
 * Counts a collection's total up on the result screen and then multiplies it by the level's bets.
 * Build makes a hidden cell, Init shows it and starts the first count, and AddBetSteps, called
 * after Init, appends the bet animations to the caller's sequence. m_EndNum holds the total being
 * headed for, while Shown follows it on screen.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>Shows on the result screen what a level has collected, and then how its bets multiply that.</summary>
public sealed class UIBattleResultCollectItem : CollectMedal
{
    private const string Trail = "EFF_UI_HuoDongHuoDeQuan_Trail";
    private const float TrailTime = 0.5f;
    private const float CountDelay = 0.3f;
    private const float WordTime = 1;
    private const float WordRise = 112;
    private const float NoBetMargin = 0.01f;

    private IElementCollect collector = null!;
    private Label wordItem = null!;
    private Node? trail;
    private Tween? counting;
    private int m_EndNum;

    public static Node Build()
    {
        var cell = new UIBattleResultCollectItem();
        return cell.Face(128)
            .AddChildren(
                Kit.Value("", TextLook.Prize.Sized(28)).Sized(250, 44).With(new CanvasGroup()).Into(out cell.wordItem)
            )
            .Hidden();
    }

    public void Init(IElementCollect shown)
    {
        (collector, Node.Active, wordItem.Node.Active) = (shown, true, false);
        ShowToken(collector);
        Shown = collector.GetLastAllCollectedNum();
        m_EndNum = Shown + collector.GetGameWinCollectNum();
        // The delay equals the time the cell takes to grow in, so the number moves only at full
        // size.
        counting = Tween.Count(Shown, m_EndNum, 0.5f, value => Shown = value).After(CountDelay);
        Node.Scaled(0).ScaleTo(1, CountDelay).Eased(Ease.OutBack);
    }

    public bool CanShowEff() => Node.Active && m_EndNum != 0;

    /// <summary>Adds a step for each bet that changes anything: a trail flies from the stars, and the count rises.</summary>
    public void AddBetSteps(Sequence steps, Node stars)
    {
        if (!CanShowEff())
            return;

        // The first count is finished at once, or it would go on writing Shown while a bet's count
        // does the same.
        counting?.Kill(complete: true);
        var (pass, star) = CollectRules.BetsOf(collector);
        foreach (var (bet, word) in new[] { (pass, "ACTIVITYBET_1"), (star, "ACTIVITYBET_2") })
        {
            if (Math.Abs(bet - 1) < NoBetMargin)
                continue;
            ThreeStarEffCallBack(steps.Then(() => SendTrail(stars)).Wait(TrailTime), bet, word);
        }
    }

    protected override void OnDisable()
    {
        counting?.Kill();
        ReturnTrail();
    }

    private void ThreeStarEffCallBack(Sequence steps, float bet, string word)
    {
        // This runs as the sequence is built, not as it plays, so a second bet starts from the
        // first one's result. The cast drops fractions: 5 at 1.5 gives 7, and that at 2 gives 14.
        var start = m_EndNum;
        m_EndNum = (int)(start * bet);
        steps
            .Then(() => ShowWord(word, bet))
            .Then(Tween.Count(start, m_EndNum, 1, value => Shown = value).After(CountDelay));
    }

    private void SendTrail(Node stars) =>
        PoolManager.Instance.GetPrefab(
            Trail,
            Node,
            PrefabType.Effect,
            light =>
            {
                (trail, light.Position) = (light, stars.Position);
                light.MoveLocalTo(Vector3.Zero, TrailTime).Eased(Ease.InQuad).OnComplete(ReturnTrail);
            }
        );

    private void ReturnTrail()
    {
        // Runs when the flight ends and also on disable; clearing the field keeps one light from
        // being returned twice.
        trail?.KillTweens();
        PoolManager.Instance.RetrunPrefab(trail);
        trail = null;
    }

    private void ShowWord(string key, float bet)
    {
        Bounce();
        AudioManager.PlaySound("collectBet");
        wordItem.SetKey(key, bet);
        // One label serves both bets, so its place and alpha are set back each time. It rises from
        // 56 to 112 in one second and fades during the last 0.4.
        var (word, fader) = (wordItem.Node, wordItem.Node.Require<CanvasGroup>());
        (word.Active, word.AnchoredPosition, fader.Alpha) = (true, new Vector2(0, WordRise / 2), 1);
        word.MoveAnchoredTo(new Vector2(0, WordRise), WordTime).Eased(Ease.Linear);
        fader.FadeTo(0, 0.4f).After(WordTime - 0.4f);
    }

    [Template(Trail, PrefabType.Effect)]
    private static Node BuildTrail() =>
        new Node("", Kit.Glow(130), Kit.Picture("Icons/Star", 46)).With(BoardEffects.Wake());
}
