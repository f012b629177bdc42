/*
 * Runs the rules of the banner: which suit it wants next, how wide it still is and which cards it
 * covers. A fitting merge start leads to AddStep, which moves index on, rolls the scroll up and
 * frees what no longer lies under it; the BannerUndo pushed there later calls ResetUndo to go one
 * step back. A clearing item ends the banner through TryBuffClear instead. Width, box, icons and
 * wanted suits all follow from index, so it has to change before they are read.
 */
using System.Globalization;

namespace Veltrane.Game.Battle;

/// <summary>The suits as a banner names them. Their values are those of <see cref="EPokerSuit"/>.</summary>
public enum HuaName
{
    /// <summary>
    /// OnLoaded uses the member names as sprite names, so renaming one changes the picture that is
    /// looked up.
    /// </summary>
    FangPian = 1,
    HeiTao = 2,
    HongTao = 3,
    MeiHua = 4,
}

/// <summary>A scroll over some cards. Merging its suits from left to right rolls it up, and frees them bit by bit.</summary>
[SceneProp(ScenePropsType.ColorBanner)]
public sealed partial class BannerController : VisibleProp
{
    /// <summary>The width that is left for the last suit.</summary>
    public const float LeastWidth = 1.3f;

    /// <summary>
    /// Level codes 14 to 17 become the suit values 1 to 4.
    /// </summary>
    private const int SuitCodeOffset = 13;
    /// <summary>
    /// Split evenly between the ends, as AreaOf keeps the scroll's centre: 0.42 on each side.
    /// </summary>
    private const float RollerRoom = 0.84f;
    private const float StepDelay = 0.3f;
    private const float ClearingDelay = 0.8f;
    private const float StandOffDelay = 1;

    private List<HuaName> shunxu = [];
    private float _fullWidth;
    /// <summary>
    /// The number of suits merged, and so the place of the next one; it equals the count when the
    /// banner is complete.
    /// </summary>
    private int index;
    private Tween? tweenStandOff;

    /// <summary>An item has cleared the banner, and no undo brings it back.</summary>
    private bool _isCleared;

    protected override string VisualTemplate => TemplateName;

    protected override Vector2? GuideHole => new(300, 120);

    protected override Vector3 GuidePoint => Node.Position + new Vector3(-_fullWidth / 2, MiddleY, 0);

    protected override bool NeedsGuide => !_isCleared;

    protected override (EGameEvet Event, GameEventHandler Handler)[] Subscriptions =>
        [
            (EGameEvet.BattlingUseSkillBuff, TryBuffClear),
            (EGameEvet.OperationMergeStart, AddStep),
            (EGameEvet.OperationMergeOver, OperationMergeOver),
        ];

    private bool IsComplete => index == shunxu.Count;

    /// <summary>
    /// A width of 4.3 with four suits gives 1, so the scroll measures 4.3, 3.3, 2.3 and 1.3, then 0
    /// when complete. A single suit gets 0, which avoids a division by zero.
    /// </summary>
    private float Spacing => shunxu.Count > 1 ? (_fullWidth - LeastWidth) / (shunxu.Count - 1) : 0;

    private float Width => IsComplete ? 0 : Math.Max(_fullWidth - index * Spacing, 0);

    /// <summary>Reads a level's fields; null when they are not a width and a list of suits.</summary>
    public static (float Width, List<HuaName> Suits)? Parse(string[] fields)
    {
        if (
            fields is not [var size, var codes, ..]
            || !float.TryParse(size, NumberStyles.Float, CultureInfo.InvariantCulture, out var width)
        )
            return null;
        var suits = Split(codes, '|')
            .Select(code =>
                int.TryParse(code, CultureInfo.InvariantCulture, out var value) ? (HuaName)(value - SuitCodeOffset) : 0
            )
            .ToList();
        // An unreadable code became 0, which is no HuaName, so one bad entry rejects the whole
        // list instead of shortening it.
        return suits.Count > 0 && suits.TrueForAll(Enum.IsDefined) ? (width, suits) : null;
    }

    /// <summary>What a banner of this width covers, from its lower right corner.</summary>
    public static (Vector2 Centre, Vector2 Size) AreaOf(float width) =>
        (new(-width / 2, MiddleY), new(width + RollerRoom, 2 * MiddleY));

    /// <summary>
    /// At the end the slice is empty, so a complete banner wants nothing, just like a cleared one.
    /// </summary>
    public List<EPokerSuit> GetNeedPokerSuits() =>
        _isCleared ? [] : shunxu[index..].ConvertAll(suit => (EPokerSuit)suit);

    public bool CanUnlockBanner(PokerTemplate? card) =>
        GameMain.CurGameFsmState == EGameFsmState.Operation && IsEnable && !IsBusy && Wants(card);

    /// <summary>No card outside the banner has the next suit, and none is left to turn.</summary>
    public bool IsStandOff() => !_isCleared && !IsComplete && IsOutOfCards([this], Wants);

    /// <summary>Takes the last step back.</summary>
    public void ResetUndo()
    {
        if (_isCleared)
            return;
        // Has to be read before index goes down, since the banner counts as incomplete afterwards.
        // A complete one had left and comes back through Return; one still in place only renews
        // its box and its links.
        var wasComplete = IsComplete;
        index--;
        IsBusy = true;
        if (wasComplete)
            Return();
        else
            CoverAgain();

        var steps = Steps();
        if (wasComplete)
            Appear(steps);
        Roll(steps)
            .Then(() => _icons[index].Require<ClipPlayer>().Play(IconShows))
            .Then(ShowNextSuit)
            .Then(EndAnimation);
    }

    protected override bool ReadParameters(string[] fields)
    {
        if (Parse(fields) is not { } layout)
        {
            DebugEx.LogError($"{Node.Name} needs a width and suits");
            return false;
        }
        (_fullWidth, shunxu) = layout;
        return true;
    }

    /// <summary>
    /// Makes the same check as a skill buff does during play; the handler ignores its arguments, so
    /// nulls will do.
    /// </summary>
    protected override void OnBattleStart() => TryBuffClear(null, null);

    /// <summary>
    /// A null card never matches, because its missing suit equals no wanted one.
    /// </summary>
    private bool Wants(PokerTemplate? card) => GetNeedPokerSuits() is [var next, ..] && card?.PokerSuit == next;

    private void AddStep(object? sender, EventArgs? args)
    {
        if (!CanUnlockBanner(sender as PokerTemplate))
            return;

        IsBusy = true;
        BattleUndoManager.Instance.PushFollowUndoListUndo(new BannerUndo(this));
        // Takes the icon of the merged suit and then moves on, so that Roll and IsComplete below
        // already see the new state.
        var icon = _icons[index++];
        BoardEffects.Play(BoardEffects.CollectBurst, icon.Position);
        var steps = Steps()
            .Wait(StepDelay)
            .Then(() =>
            {
                AudioManager.PlaySound("effect_ui_sharptip_huase");
                icon.Require<ClipPlayer>().Play(IconGoes);
                ShowNextSuit();
                // A complete banner goes as a whole through Leave, so cards are freed bit by bit
                // only before that.
                if (!IsComplete)
                    FreeUncovered();
            });
        Roll(steps);
        if (IsComplete)
            Disappear(steps).Then(Leave);
        steps.Then(EndAnimation);
    }

    private void FitBox()
    {
        // Follows index rather than the moving cloth, so the box has its final size while the
        // scroll still rolls.
        var (centre, size) = AreaOf(Width);
        var box = Visual!.Require<CollisionBox>();
        (box.Center, box.Size, box.Enabled) = (centre.WithZ(), size.WithZ(box.Size.Z), true);
    }

    private bool LiesOn(CardGameElementBase element) =>
        element.GetController<CardGameElementRaycast>()!.IsCheckRay(this);

    private void FreeUncovered()
    {
        FitBox();
        // CardParents holds what lies beneath the banner. FindAll makes a separate list, so links
        // can be removed inside the loop.
        foreach (var freed in CardParents.FindAll(below => !LiesOn(below)))
        {
            // The link is kept in three places, and all of them must let go: the freed element,
            // this banner and its card data.
            freed.RemoveChild(this);
            RemoveParent(freed);
            CardTemplateData.CardParents.Remove(freed);
        }
    }

    private void CoverAgain()
    {
        FitBox();
        var props = ScenePropsManager.Instance.GetScenePropsDic().Values.Where(prop => prop.IsDisplay);
        // Tests the field anew against the widened box instead of remembering what an earlier step
        // had freed.
        foreach (var below in BattleCenter.GetFieldOperationCards().Concat<CardGameElementBase>(props).Where(LiesOn))
            AddParent(below);
        AddSelf();
    }

    private void TryBuffClear(object? sender, EventArgs? args)
    {
        if (!BattleCenter.CurBattling || _isCleared)
            return;
        // A complete banner is only marked here, which stops a later undo from bringing it back;
        // one still in play also rolls away below.
        _isCleared = IsComplete || IsClearedByItem();
        if (!_isCleared || IsComplete)
            return;

        Visual!.Require<CollisionBox>().Enabled = false;
        var steps = Steps().Wait(ClearingDelay).Then(HideSuits);
        // The target 0 is given outright, because an item leaves index alone and Width would stop
        // the scroll short.
        Roll(steps, 0, StepDelay)
            .Then(() => BoardEffects.Play(BoardEffects.BigCollectBurst, Node.Position + Vector3.UnitY * MiddleY))
            .Then(Leave);
    }

    private void OperationMergeOver(object? sender, EventArgs? args)
    {
        // A new merge replaces the waiting check, so quick merges lead to one test, a second after
        // the last.
        tweenStandOff?.Kill();
        tweenStandOff = Delay(
            StandOffDelay,
            () =>
            {
                if (IsStandOff())
                    UIBattelPanel.Instance.AnnounceStandOff();
            }
        );
    }
}

/// <summary>Takes back one step of a banner. The merge that it follows ends the undo.</summary>
public sealed class BannerUndo(BannerController _banner) : BaseBattleUndo
{
    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        _banner.Alive()?.ResetUndo();
    }
}
