namespace Veltrane.Game.Battle;

/// <summary>A clown who, every few moves, turns another open card into a copy of his own.</summary>
[CardEffect(AdditionalEffectID.Joker)]
public sealed partial class JokerAdditionalEffectContoller : VisibleEffect
{
    private const float WindUpTime = 0.4f;
    private const float ArcHeight = 0.5f;
    private const float SecondsPerUnit = 0.125f;
    private const float LongestFlight = 0.7f;
    private const float BombGrowTime = 0.3f;
    private const float EscapeTime = 0.5f;
    private const float Swell = 1.5f;

    /// <summary>One entry each time the count ran out; null where no card could be changed.</summary>
    private readonly List<Trick?> _tricks = [];

    private string _bombTemplate = "";
    private string _burstTemplate = "";

    /// <summary>The moves from one trick to the next.</summary>
    private int _initStepNum;
    private int _stepNum;

    public int StepsLeft => _initStepNum - _stepNum % _initStepNum;

    public bool IsThrowing => _tricks.Exists(trick => trick is { IsOver: false });

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        (_initStepNum, _bombTemplate, _burstTemplate) = (row.Whole(1), row.Text(3), row.Text(4));
    }

    public override void Release()
    {
        _tricks.ForEach(EndThrow);
        _tricks.Clear();
        base.Release();
    }

    protected override void OnLoaded() => EnterStart();

    protected override void EnterStart()
    {
        Play(Rest);
        ShowNumber(StepsLeft);
    }

    protected override void EnterInvalidation() => TaoPao();

    protected override void EnterBuffClear()
    {
        Play(Escape);
        Delay(delayTime, Vanish);
        RemoveAfter(delayTime);
    }

    protected override void OnMove()
    {
        _stepNum++;
        ShowCount();
        if (_stepNum % _initStepNum == 0)
            ChangeOtherCardPokeData();
    }

    protected override void OnMoveUndone()
    {
        // A move made just before the clown had started was never counted.
        if (_stepNum == 0)
            return;
        _stepNum--;
        ShowCount();
        if (StepsLeft != 1 || _tricks.Pop() is not { } trick)
            return;
        EndThrow(trick);
        trick.Target.ChangeFace(trick.FormerFace);
    }

    private void ShowCount()
    {
        ShowNumber(StepsLeft);
        if (StepsLeft != 1)
            return;
        AudioManager.PlaySound("clown_laugh");
        Play(Laugh, then: Rest);
    }

    private void ChangeOtherCardPokeData()
    {
        var candidates = BattleCenter.FieldOperation.GetShowCardList().FindAll(CanChange);
        if (candidates.Count == 0)
        {
            _tricks.Add(null);
            return;
        }

        var trick = new Trick(Rng.Pick(candidates));
        _tricks.Add(trick);
        trick.Target.IsOperation = false;
        Play(Toss, then: Rest);
        PlacePart(_bombTemplate, Visual!.FindDeep(EffectArt.CounterName)!.Position, bomb => Throw(trick, bomb));
    }

    // A card that is not operable is already awaiting another throw.
    private bool CanChange(PokerTemplate card) =>
        card is { mergeCardData: not null, IsOperation: true, CurEffect: null or { IsTrigger: true, IsEnable: false } }
        && !card.IsBig
        && (card.PokerValue, card.PokerSuit) != (Poker.PokerValue, Poker.PokerSuit);

    private void Throw(Trick trick, Node bomb)
    {
        if (trick.IsOver)
        {
            ReturnPart(bomb);
            return;
        }

        trick.Bomb = bomb;
        var (from, to) = (bomb.Position, trick.Target.Node.Position);
        var peak = new Vector3((from.X + to.X) / 2, Math.Max(from.Y, to.Y) + ArcHeight, from.Z);
        var length = Vector3.Distance(from, peak) + Vector3.Distance(peak, to);
        bomb.LocalScale = Vector3.Zero;
        Tween
            .Sequence()
            .Then(bomb.ScaleTo(1, WindUpTime).Eased(Ease.OutBack))
            .Then(bomb.MoveAlong([peak, to], Math.Min(SecondsPerUnit * length, LongestFlight)).Eased(Ease.Linear))
            .With(bomb.ScaleTo(Swell, BombGrowTime).Eased(Ease.Linear))
            .For(trick)
            .OnComplete(() => Land(trick));
    }

    private void Land(Trick trick)
    {
        EndThrow(trick);

        // Another effect or a booster may have taken the card in the meantime.
        if (!BattleCenter.GetFieldOperationCards().Contains(trick.Target))
            return;
        BurstAt(trick.Target.Node.Position);
        AudioManager.PlaySound("clown_bomb");
        trick.Target.ChangeFace(Poker.mergeCardData);
    }

    private void EndThrow(Trick? trick)
    {
        if (trick is not { IsOver: false })
            return;
        trick.IsOver = trick.Target.IsOperation = true;
        Tween.KillAll(trick);
        if (trick.Bomb != null)
            ReturnPart(trick.Bomb);
    }

    /// <summary>The escape: he stays behind as his card leaves, swells and bursts.</summary>
    private void TaoPao()
    {
        DetachVisual();
        Play(Escape);
        Visual?.ScaleTo(Swell, EscapeTime).OnComplete(Vanish);
    }

    private void Vanish()
    {
        if (Visual == null)
            return;
        BurstAt(Visual.Position);
        Visual.Active = false;
    }

    private void BurstAt(Vector3 position) => BoardEffects.Play(_burstTemplate, position);

    /// <summary>One change of a card, from the throw until it is undone.</summary>
    private sealed class Trick(PokerTemplate target)
    {
        public PokerTemplate Target { get; } = target;

        public MergeCardData? FormerFace { get; } = target.mergeCardData;

        public Node? Bomb { get; set; }

        /// <summary>The throw has landed, or was called off.</summary>
        public bool IsOver { get; set; }
    }
}
