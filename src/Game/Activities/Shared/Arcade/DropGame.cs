namespace Veltrane.Game.Activities;

/// <summary>What a machine asks its panel to open when the player has nothing left to drop.</summary>
public enum NotEnoughPanelType
{
    OpenTip = 0,
    OpenADS = 1,
    OpenIAP = 2,
}

/// <summary>
/// The play field of a machine into which a press drops a token, and which lets bonus tokens fall on a tick. It is a scene
/// of rigid bodies under a tilted camera, and talks to its panel through the bus.
/// </summary>
public abstract class DropGame(commonRewardType token, EGameEvet tapShow) : Component
{
    /// <summary>The name of the trigger that a press must hit first.</summary>
    public const string TouchClickArea = nameof(TouchClickArea);

    private const float TapShowTime = 3;

    /// <summary>Drops without tokens.</summary>
    public bool debug;

    private float addTime;
    private float addTimeTap;

    public TiltedCamera camera => Node.Require<TiltedCamera>();

    public bool isPauseGame { get; private set; }

    /// <summary>The run is over and has been played out, so nothing moves any more.</summary>
    public bool IsStopped { get; private set; }

    /// <summary>Tokens that are paid for or won have yet to fall, or to reach their end.</summary>
    public abstract bool IsPlayingOut { get; }

    protected bool isInit { get; private set; }

    protected int Tokens => PlayerItemManager.GetItemCount(token);

    /// <summary>Seconds from one bonus tick to the next.</summary>
    protected abstract float SpawnRate { get; }

    /// <summary>Sets the field up, once. One that comes back from the pool carries on as it was left.</summary>
    public void Init()
    {
        if (!isInit)
            SetUp();
        isInit = true;
        IsStopped = false;
        PauseGame(false);
    }

    public void Stop()
    {
        IsStopped = true;
        PauseGame(true);
    }

    public void Press(Ray ray)
    {
        if (isInit && !isPauseGame && Dynamics.Raycast(ray) is { Node.Name: TouchClickArea } hit)
            OnTouch(hit.Point);
    }

    public virtual void PauseGame(bool isPause) => isPauseGame = isPause;

    /// <summary>A box that stays where it is, between two opposite corners.</summary>
    protected static Node Wall(string name, Vector3 from, Vector3 to, BodyKind kind = BodyKind.Fixed) =>
        new Node(name) { LocalPosition = (from + to) / 2 }.With(
            new RigidBody(BodyShape.Box(Vector3.Abs(to - from)), kind) { Friction = 0 }
        );

    protected static Node Volume(string name, Vector3 from, Vector3 to) =>
        new Node(name) { LocalPosition = (from + to) / 2 }.With(new Trigger(Vector3.Abs(to - from)));

    /// <summary>A drawing that faces the camera, at its design size.</summary>
    protected static Node Scenery(TiltedCamera camera, string art, int order, Vector3 at) =>
        camera.Facing(new Node(art).With(new SpriteRenderer(art, order)), at);

    /// <summary>An effect that faces the camera, and waits to be switched on.</summary>
    protected static Node Effect(TiltedCamera camera, Node effect, int order, Vector3 at)
    {
        effect.GetAllInChildren<Renderer>().ForEach(part => part.SortOrder = order);
        return camera.Facing(effect, at).Hidden();
    }

    /// <summary>A shaft of light that rises from its node and fades.</summary>
    protected static Node LightBeam() =>
        new Node("Beam").With(
            new ParticleEmitter("Arcade/Beam")
            {
                Burst = 2,
                Speed = (0, 0),
                Life = (0.9f, 1.2f),
                Size = (300, 420),
                Growth = new Curve((0, 0.2f), (0.2f, 1), (1, 1.1f)),
                Additive = true,
            }
        );

    protected abstract void SetUp();

    protected abstract void OnTouch(Vector3 point);

    /// <summary>Lets a bonus token fall, if one is due.</summary>
    protected abstract void checkSpawnCoinRandom();

    protected void Spend(Item_position source)
    {
        PlayerItemManager.SetChangeItemCount(token, -1);
        TGATrackManager.ItemChangeDot((int)token, -1, source);
    }

    protected void HideTapHint()
    {
        addTimeTap = 0;
        EventListenerManager.Trigger(tapShow, false);
    }

    protected override void OnUpdate()
    {
        if (!isInit || isPauseGame)
            return;
        if ((addTime += Clock.Delta) > SpawnRate)
        {
            checkSpawnCoinRandom();
            addTime = 0;
        }
        addTimeTap = Tokens < 1 ? 0 : addTimeTap + Clock.Delta;
        if (addTimeTap > TapShowTime)
            EventListenerManager.Trigger(tapShow, true);
    }
}

/// <summary>Restarting the effects of a machine.</summary>
public static class DropEffects
{
    public static void Replay(this Node effect)
    {
        effect.Active = false;
        effect.Active = true;
    }
}
