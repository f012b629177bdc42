namespace Veltrane.Game.Battle;

// The card's nodes, its state machine, and which side the player sees.
public abstract partial class CardTemplate
{
    internal const string BodyName = "PokerTemplate";

    private const string ShadowName = "yinying";
    private const float TurnSwell = 0.12f;

    /// <summary>Thin, so that the layers of a level can lie close together.</summary>
    private static readonly Vector3 BoxSize = new(1.03f, 1.49f, 0.01f);

    private string? _wantedFace;
    private bool _isTurning;

    public Animator CardFsm { get; private set; } = null!;

    /// <summary>The state that the machine last entered.</summary>
    public ECardAnimationType CurFsmState { get; set; } = ECardAnimationType.Idel;

    /// <summary>Idle, and not about to leave that state.</summary>
    public bool IsAtRest =>
        CurFsmState == ECardAnimationType.Idel
        && (ECardAnimationType)CardFsm.GetInt(CardMachine.StateParameter)
            is 0
                or ECardAnimationType.Idel
                or ECardAnimationType.ShowIdle
                or ECardAnimationType.Init;

    /// <summary>What is drawn, which lags behind <see cref="IsHide"/> while the card turns.</summary>
    public bool ShowsFace { get; private set; }

    public Node PokerTemplateRoot { get; private set; } = null!;

    public Node CardRoot { get; private set; } = null!;

    public Node CardBackRoot { get; private set; } = null!;

    /// <summary>Holds short effects and badges; whatever is left on it goes back to the pool with the card.</summary>
    public Node EffectRoot { get; private set; } = null!;

    /// <summary>Holds the card's effect controllers, and shows only with the face.</summary>
    public Node AdditionEffectRoot { get; private set; } = null!;

    /// <summary>Where a rope is tied.</summary>
    public Node ConnectPos { get; private set; } = null!;

    public Node YinYingRoot { get; private set; } = null!;

    public virtual void ChangeFsmState(ECardAnimationType state) => CardFsm.Set(CardMachine.StateParameter, (int)state);

    /// <summary>Lays something small on the card. A big card has ranks in two corners, so there it is smaller and lies over another.</summary>
    public void PutBadge(Node badge, Vector3 place, Vector3 cornerOfBig)
    {
        var isBig = StageCardDataBase is { IsBig: true };
        (badge.LocalPosition, badge.LocalScale) = isBig ? (cornerOfBig, new Vector3(0.65f)) : (place, Vector3.One);
    }

    /// <summary>Shows one side at once.</summary>
    public void ShowSide(bool faceUp)
    {
        _isTurning = false;
        PokerTemplateRoot.ResetLocal();
        YinYingRoot.LocalAngles = Vector3.Zero;
        YinYingRoot.Active = true;
        SwitchSide(faceUp);
    }

    /// <summary>One moment of a turn, from 0 to 1. A card that already shows that side stays still.</summary>
    internal void PoseTurn(bool faceUp, float progress)
    {
        if (!_isTurning && ShowsFace == faceUp)
            return;

        _isTurning = progress < 1;
        var isPastEdge = progress >= 0.5f;
        SwitchSide(isPastEdge == faceUp);
        PokerTemplateRoot.LocalAngles = YinYingRoot.LocalAngles = new(0, 180 * progress - (isPastEdge ? 180 : 0), 0);
        PokerTemplateRoot.LocalScale = new Vector3(1 + TurnSwell * 4 * progress * (1 - progress));
    }

    /// <summary>The nodes that every kind of card has, around its component and its state machine.</summary>
    protected static Node BuildCard(CardTemplate card, StateMachine machine) =>
        new Node(
            "Card",
            new Node(ShadowName) { LocalPosition = new(0, -0.04f, 0) }.With(
                new SpriteRenderer("Battle/CardShadow", -1)
            ),
            BuildHoverRim(card),
            new Node(
                BodyName,
                new Node("bk").With(new AlphaGroup()),
                new Node("Card", new Node(nameof(ConnectPos)) { LocalPosition = new(0, -0.56f, 0) }).With(
                    new AlphaGroup()
                ),
                new Node("SkillBuff"),
                new Node(nameof(AdditionEffectRoot)).With(new AlphaGroup()),
                new Node(nameof(EffectRoot))
            )
        ).With(new CollisionBox { Size = BoxSize }, new Animator(machine), card);

    /// <summary>Replaces the face object. Of two that are on their way, the one asked for last stays.</summary>
    protected void LoadFace(string? name, Action<Node>? loaded = null)
    {
        _wantedFace = name;
        GetPrefab(
            name,
            CardRoot,
            PrefabType.Item,
            face =>
            {
                PoolManager.Instance.RetrunPrefab(name == _wantedFace ? _cardPrefab : face);
                if (name != _wantedFace)
                    return;
                _cardPrefab = face;
                loaded?.Invoke(face);
            }
        );
    }

    private void FindParts()
    {
        CardFsm = Node.Require<Animator>();
        YinYingRoot = Node.Child(ShadowName);
        _hoverRim = Node.Child(HoverName);
        PokerTemplateRoot = Node.Child(BodyName);
        CardRoot = PokerTemplateRoot.Child("Card");
        ConnectPos = CardRoot.Child(nameof(ConnectPos));
        CardBackRoot = PokerTemplateRoot.Child("bk");
        EffectRoot = PokerTemplateRoot.Child(nameof(EffectRoot));
        AdditionEffectRoot = PokerTemplateRoot.Child(nameof(AdditionEffectRoot));
    }

    private void SwitchSide(bool faceUp)
    {
        ShowsFace = faceUp;
        CardFsm.Set(CardMachine.FaceParameter, faceUp);
        CardRoot.Require<AlphaGroup>().Alpha = AdditionEffectRoot.Require<AlphaGroup>().Alpha = faceUp ? 1 : 0;
        CardBackRoot.Require<AlphaGroup>().Alpha = faceUp ? 0 : 1;
    }
}
