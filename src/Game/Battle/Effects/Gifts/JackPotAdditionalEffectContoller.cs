/*
 * Runs a jackpot pot from the draw of its prize to its collection. The JackPotInit event or a card
 * turned face up leads to Load, and the loaded pot drops in, flies to the card and is mounted
 * there, after which JackPotInitOver is triggered. A fitting merge adds the coins to the shared
 * JackPotCoinNumStack at once and then plays the collection, while ReStart takes the coins off
 * again and puts the pot back. IsTrigger marks a collected pot, and _isOnStage marks one that is
 * in a show above the board with the screen mask up.
 */
namespace Veltrane.Game.Battle;

/// <summary>
/// A pot of coins that rides on a card, whichever side is up, until the level has been won once. Merging the card
/// collects it, and the result screen pays it.
/// </summary>
[CardEffect(AdditionalEffectID.JackPot)]
public sealed partial class JackPotAdditionalEffectContoller : AdditionalEffectContollerBasic
{
    private const float LoadDelay = 0.2f;
    private const float DescentTime = 0.75f;
    private const float ShowTime = 1.2f;
    private const float LoopTime = 2;
    private const float CollectTime = 0.7f;
    private const float PrizeTime = 2.8f;
    private const float ShownScale = 1.5f;
    private const float Tilt = 30;

    /// <summary>On a card that lies face down the pot sits higher, where the cards on top don't hide it.</summary>
    private const float FaceDownLift = 0.55f;
    private const float LiftSpeed = 2;

    private string _template = "";
    private List<int> _prizes = [];

    /// <summary>What a player's first pot holds, if that is fixed.</summary>
    private int? _firstPrize;

    /// <summary>
    /// Stays set after the collection, so that an undo can mount the same pot again; Release gives
    /// it back to the pool.
    /// </summary>
    private Node? _mJackPotEff;
    private Tween? _loadDelayTween;
    private int _jackPotCoin;
    /// <summary>
    /// Set from the request until its callback, so that a card flip and JackPotInit can't both ask
    /// for a pot.
    /// </summary>
    private bool _isLoading;
    private bool _isOnStage;

    private bool IsRiding => _mJackPotEff != null && !_isOnStage && !IsTrigger;

    private Vector3 Seat => Vector3.UnitY * (Card.ShowsFace ? 0 : FaceDownLift);

    private static int Factor => (int)LevelbetC.GetLetTypeValue(ELetType.Ewin);

    /// <summary>
    /// The factor stands beside the coins and isn't multiplied in: 500 coins at a factor of 3 read
    /// 500x3, and at a factor of 1 just 500.
    /// </summary>
    private string PrizeText => Kit.Grouped(_jackPotCoin) + (Factor > 1 ? $"x{Factor}" : "");

    public override void Init(AdditionalEffectID additionalEffectID, AdditionalEffectManager manager)
    {
        // DrawPrize needs the prize list, so ReadRow must have run by the time the base call
        // returns.
        base.Init(additionalEffectID, manager);
        _jackPotCoin = DrawPrize();
        EventListenerManager.Register(EGameEvet.JackPotInit, JackPotInit);
    }

    public override void ReadRow(AdditionalEffectData row)
    {
        (_template, _prizes) = (row.Text(0), TolvikTools.split<int>(row.Text(1), '|'));
        // A row with two parameters has no fixed first prize, and DrawPrize then picks from the
        // list, where "10|20|30" gives three choices.
        _firstPrize = row.specialParameterList.Count > 2 ? row.Whole(2) : null;
    }

    public override void RemoveEvent() => EventListenerManager.Remove(EGameEvet.JackPotInit, JackPotInit);

    public override void ROperationCardFlop(bool isShow)
    {
        // A card turned down again within LoadDelay cancels the load that its turning up had
        // planned.
        _loadDelayTween?.Kill();
        if (isShow)
            _loadDelayTween = Tween.Delay(LoadDelay, Load).For(this);
    }

    public override TapAnswer OnInvalidation(PokerTemplate? target)
    {
        if (!Fits(target))
            return TapAnswer.Refuse;
        // A pot that is already collected still lets the merge through, but must not add its coins
        // a second time.
        if (IsTrigger)
            return TapAnswer.Merge;

        // The coins count at once: this merge may win the level before the pot has reached the middle.
        IsTrigger = true;
        AdditionalEffectManager.JackPotCoinNumStack.Add(_jackPotCoin * Factor);
        // Without a loaded pot the coins count all the same, and LoadCallBack sends a late pot
        // straight back to the pool.
        if (_mJackPotEff is { } pot)
            PlayEndTween(pot);
        return TapAnswer.Merge;
    }

    public override bool IsMerge() => Fits(BattleFieldRecycle.CurCard);

    public override bool IsAnimation() => _isOnStage;

    public override void OperationUndo() => ReStart();

    public override void ReStart()
    {
        // A pot that wasn't collected has put nothing on the stack, so it must not pop anything.
        if (!BattleCenter.CurBattling || !IsTrigger)
            return;
        (IsEnable, IsTrigger) = (true, false);
        AdditionalEffectManager.JackPotCoinNumStack.Pop();
        // The collection may still be playing. Left alive, its last step would disable the effect
        // that was just restored.
        Tween.KillAll(this);
        if (_mJackPotEff is { } pot)
            Mount(pot);
        else
            Load();
    }

    public override void Release()
    {
        base.Release();
        // Tweens end before the pot goes back to the pool, or they would go on moving a node that
        // another user may hold.
        Tween.KillAll(this);
        LeaveStage();
        PoolManager.Instance.RetrunPrefab(_mJackPotEff);
        _mJackPotEff = null;
    }

    protected override void OnUpdate()
    {
        // The tweens own the position while the pot is on stage. When the card turns over, a
        // riding pot glides to its new seat, covering the 0.55 of the lift in about 0.28 seconds.
        if (IsRiding)
            _mJackPotEff!.LocalPosition = Geometry.MoveTowards(
                _mJackPotEff.LocalPosition,
                Seat,
                LiftSpeed * Clock.Delta
            );
    }

    private int DrawPrize()
    {
        var player = PlayerDataEntity.Current;
        // The player's flag is set only when the fixed prize is handed out, so a row without one
        // leaves it unused for a later pot.
        if (player.IsPlayJackPotCard || _firstPrize is not { } first)
            return Rng.Pick(_prizes);
        player.IsPlayJackPotCard = true;
        return first;
    }

    private bool Fits(PokerTemplate? top) => top != null && MergeRule.CheckMerge(top, (PokerTemplate)Card);

    /// <summary>The level waits for one answer from each jackpot, also from one that has already arrived.</summary>
    private void JackPotInit(object? sender, EventArgs? e)
    {
        // Unregistering first makes this a single answer per registration. If a pot is already
        // loading or flying in, Load does nothing and the end of that flight gives the answer.
        RemoveEvent();
        if (IsRiding)
            EventListenerManager.Trigger(EGameEvet.JackPotInitOver);
        else
            Load();
    }

    private void Load()
    {
        if (_isLoading || _mJackPotEff != null || IsTrigger)
            return;
        _isLoading = true;
        Card.GetPrefab(_template, Card.EffectRoot, PrefabType.Item, LoadCallBack);
    }

    private void LoadCallBack(Node pot)
    {
        _isLoading = false;
        if (IsTrigger)
        {
            PoolManager.Instance.RetrunPrefab(pot);
            return;
        }
        _mJackPotEff = pot;
        PlayStartTween(pot);
    }

    private void PlayStartTween(Node pot)
    {
        EnterStage(pot);
        pot.ResetLocal();
        // Starts one unit above the middle of the screen's top edge, at the card's depth. The drop
        // and the title take 0.75 + 1.2 = 1.95 seconds before FlyToCard begins.
        pot.Position = BirthManager.ViewportPoint(0.5f, 1, Card.Node.Position.Z) + Vector3.UnitY;
        pot.Require<ClipPlayer>().Play(Riding);
        AudioManager.PlaySound("effect_streakbonus_cardappear");
        Tween
            .Sequence()
            .Then(pot.MoveYTo(0, DescentTime).Eased(Ease.OutCubic))
            .With(pot.ScaleTo(ShownScale, DescentTime).Eased(Ease.OutCubic))
            .Then(() => pot.Require<ClipPlayer>().PlayThen(Showing, Riding))
            .Wait(ShowTime)
            .For(this)
            .OnComplete(() => FlyToCard(pot));
    }

    /// <summary>Swings out to the far side, dives below the card and comes up onto it.</summary>
    private void FlyToCard(Node pot)
    {
        var seat = Card.Node.ToWorld(Seat);
        // With the pot at x 0 and the seat at x -2 the side is 1, so the pot first swings right,
        // away from the card.
        var side = pot.Position.X > seat.X ? 1 : -1;
        Vector3[] way = [pot.Position + new Vector3(1.5f * side, 1, 0), seat - 2 * Vector3.UnitY, seat];
        // The tilt builds up for 1.2 seconds and turns into the card's own angle in the other 0.8,
        // so the pot lands level with the card after LoopTime.
        Tween
            .Sequence()
            .Then(pot.MoveAlong(way, LoopTime).Eased(Ease.InOutCubic))
            .With(pot.ScaleTo(Card.GetChangeScale(), LoopTime / 2))
            .With(pot.RotateTo(new(0, 0, Tilt * side), LoopTime * 0.6f).Eased(Ease.InOutSine))
            .At(LoopTime * 0.6f, pot.RotateTo(Card.Node.Angles, LoopTime * 0.4f))
            .For(this)
            .OnComplete(() =>
            {
                // The pot is mounted and the mask released before the level gets its answer.
                Mount(pot);
                EventListenerManager.Trigger(EGameEvet.JackPotInitOver);
            });
    }

    private void PlayEndTween(Node pot)
    {
        const float Half = CollectTime / 2;
        EnterStage(pot);
        pot.FindDeep(PrizeName)!.Require<WorldText>().Text = PrizeText;
        // The pot leans and straightens in 0.35 seconds each, shows the prize on arrival at 0.7
        // and finishes at 3.5. The effect stays enabled until then.
        Tween
            .Sequence()
            .Then(pot.MoveTo(BirthManager.ScreenCenterPos.XY(), CollectTime))
            .With(pot.ScaleTo(ShownScale, Half))
            .With(pot.RotateTo(new(0, 0, -Tilt), Half))
            .At(Half, pot.RotateTo(Vector3.Zero, Half))
            .At(CollectTime, ShowPrize)
            .Wait(PrizeTime)
            .For(this)
            .OnComplete(() =>
            {
                LeaveStage();
                IsEnable = false;
            });

        void ShowPrize()
        {
            AudioManager.PlaySound("effect_ui_legendary_collect");
            pot.Require<ClipPlayer>().Play(Paying);
            BoardEffects.Play(CoinShower, pot.Position);
        }
    }

    /// <summary>
    /// Serves both the landing and an undo in the middle of a collection. Resetting the local
    /// values drops the stage's scale and tilt, and the seat is set directly so that OnUpdate has
    /// nothing left to glide.
    /// </summary>
    private void Mount(Node pot)
    {
        LeaveStage();
        pot.SetParent(Card.EffectRoot, keepWorld: false);
        pot.ResetLocal();
        pot.LocalPosition = Seat;
        pot.SetLayerDeep(Card.Node.Layer);
        pot.Require<ClipPlayer>().Play(Riding);
        Card.SortOrder.RefershSortOrder();
    }

    private void EnterStage(Node pot)
    {
        _isOnStage = true;
        UIManager.Instance.ShowScreenMask();
        pot.SetParent(BirthManager.OriginalObj);
        pot.Require<SetRenderSortOrder>().SetSortOrder(SortOrderDefine.UIAnimationSortOderIndex);
    }

    private void LeaveStage()
    {
        // Mount and Release also come here when no show is running, and must not hide a mask that
        // this pot didn't raise.
        if (_isOnStage)
            UIManager.Instance.HideScreenMask();
        _isOnStage = false;
    }
}
