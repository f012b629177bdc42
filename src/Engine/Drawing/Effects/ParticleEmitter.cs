using System.Runtime.InteropServices;

namespace Veltrane.Engine.Drawing;

/// <summary>
/// Throws small sprites from its node:
/// <c>new ParticleEmitter("Kit/Sparkle") { Burst = 12, Speed = (150, 320), Gravity = 400, Spin = (-180, 180) }</c>.
/// Lengths are design pixels, times are seconds, and angles are degrees counter-clockwise from the right.
/// </summary>
public sealed class ParticleEmitter : EffectRenderer
{
    private static readonly Curve AppearAndFade = new((0, 0), (0.08f, 1), (0.6f, 1), (1, 0));
    private static readonly Spread AnyAngle = (0, 360);
    private static readonly Spread Centred = (-0.5f, 0.5f);

    private readonly List<Particle> particles = [];
    private float clock;
    private float owed;
    private bool burstDone;

    public ParticleEmitter() { }

    public ParticleEmitter(params string[] art) => Sprites = [.. art.Select(Sprite.Named)];

    /// <summary>Raised when emitting has ended and the last particle has gone.</summary>
    public event Action? Finished;

    /// <summary>Each particle is one of these, or a soft dot when there are none.</summary>
    public IReadOnlyList<Sprite> Sprites { get; set; } = [];

    /// <summary>Each particle is tinted with one of these, as well as with <see cref="Visual.Color"/>.</summary>
    public IReadOnlyList<Color> Colors { get; set; } = [];

    /// <summary>The particles thrown at once at the start of each round.</summary>
    public int Burst { get; set; }

    /// <summary>The particles thrown a second during a round.</summary>
    public float Rate { get; set; }

    /// <summary>The length of a round.</summary>
    public float Duration { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>The wait before the first round.</summary>
    public float Delay { get; set; }

    public bool PlayOnEnable { get; set; } = true;

    /// <summary>Runs on real time, also while game time stands still.</summary>
    public bool Unscaled { get; set; }

    /// <summary>Particles stay where they were thrown when the node moves on.</summary>
    public bool LeaveBehind { get; set; }

    /// <summary>The box about the node in which particles are born.</summary>
    public Vector2 Area { get; set; }

    /// <summary>How far along its direction a particle is born. With a negative speed, particles gather.</summary>
    public Spread Radius { get; set; }

    public Spread Direction { get; set; } = AnyAngle;

    public Spread Speed { get; set; } = (80, 200);

    public Spread Life { get; set; } = (0.5f, 0.9f);

    /// <summary>The length of a particle's longer side.</summary>
    public Spread Size { get; set; } = (16, 30);

    public Spread Angle { get; set; }

    /// <summary>Degrees a second in the screen plane.</summary>
    public Spread Spin { get; set; }

    /// <summary>Degrees a second about the particle's upright axis, as confetti and coins tumble.</summary>
    public Spread Tumble { get; set; }

    /// <summary>Turns each particle so that its right side leads.</summary>
    public bool FaceMotion { get; set; }

    /// <summary>The downward pull; a negative one lifts.</summary>
    public float Gravity { get; set; }

    /// <summary>How quickly speed is lost: at 1, about two thirds of it in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Alpha over a particle's life, which runs from 0 to 1.</summary>
    public Curve Fade { get; set; } = AppearAndFade;

    /// <summary>The size factor over a particle's life, which runs from 0 to 1.</summary>
    public Curve? Growth { get; set; }

    public bool IsEmitting { get; private set; }

    public bool IsPlaying => IsEmitting || particles.Count > 0;

    public int Count => particles.Count;

    /// <summary>Starts emitting from the beginning. Particles in flight carry on.</summary>
    public void Play()
    {
        IsEmitting = true;
        burstDone = false;
        clock = -Delay;
        owed = 0;
    }

    /// <summary>Stops emitting, and lets the particles in flight finish unless <paramref name="clear"/> is set.</summary>
    public void Stop(bool clear = false)
    {
        IsEmitting = false;
        if (clear)
            particles.Clear();
    }

    public void Emit(int count)
    {
        for (var i = 0; i < count; i++)
            particles.Add(NewParticle());
    }

    internal override void Draw(Brush brush)
    {
        if (particles.Count == 0 || !Matrix3x2.Invert(Planar.Flatten(Node.WorldMatrix), out var worldToLocal))
            return;
        var pixel = LocalPixel;
        var toDevice = Matrix3x2.CreateScale(pixel) * brush.Transform;
        foreach (ref readonly var particle in CollectionsMarshal.AsSpan(particles))
        {
            var origin = LeaveBehind ? Vector2.Transform(particle.WorldOrigin, worldToLocal) / pixel : Vector2.Zero;
            DrawParticle(brush, particle, Matrix3x2.CreateTranslation(origin + particle.Position) * toDevice);
        }
    }

    protected override void OnEnable()
    {
        if (PlayOnEnable)
            Play();
    }

    protected override void OnDisable() => Stop(clear: true);

    protected internal override void OnLateUpdate()
    {
        var delta = Unscaled ? Clock.RealDelta : Clock.Delta;
        if (!IsPlaying || delta == 0)
            return;
        Move(delta);
        if (IsEmitting)
            EmitWhatIsDue(delta);
        if (!IsPlaying)
            Finished?.Invoke();
    }

    private void EmitWhatIsDue(float delta)
    {
        clock += delta;
        if (clock <= 0)
            return;
        owed += Rate * delta + (burstDone ? 0 : Burst);
        burstDone = true;
        Emit((int)(owed + Clock.Tolerance));
        owed -= (int)(owed + Clock.Tolerance);

        if (clock < Duration - Clock.Tolerance)
            IsEmitting = Loop || Rate > 0;
        else
            (IsEmitting, burstDone, clock) = (Loop, false, 0);
    }

    private void Move(float delta)
    {
        var keptSpeed = MathF.Exp(-Drag * delta);
        foreach (ref var particle in CollectionsMarshal.AsSpan(particles))
        {
            particle.Age += delta;
            particle.Velocity = particle.Velocity * keptSpeed - Vector2.UnitY * (Gravity * delta);
            particle.Position += particle.Velocity * delta;
        }
        particles.RemoveAll(static particle => particle.Age >= particle.Life);
    }

    private Particle NewParticle()
    {
        var direction = Geometry.Direction(Direction.Pick());
        return new Particle
        {
            Sprite = Spread.PickFrom(Sprites, null),
            Color = Spread.PickFrom(Colors, Color.White),
            WorldOrigin = Node.Position.XY(),
            Position = Area * new Vector2(Centred.Pick(), Centred.Pick()) + direction * Radius.Pick(),
            Velocity = direction * Speed.Pick(),
            Life = MathF.Max(Life.Pick(), Clock.RealDelta),
            Size = Size.Pick(),
            Angle = Angle.Pick(),
            Spin = Spin.Pick(),
            Tumble = Tumble.Pick(),
        };
    }

    private void DrawParticle(Brush brush, in Particle particle, Matrix3x2 place)
    {
        var progress = particle.Age / particle.Life;
        var shape = particle.Sprite?.Size ?? Vector2.One;
        var size = shape / MathF.Max(shape.X, shape.Y) * particle.Size * (Growth?.At(progress) ?? 1);
        var angle =
            particle.Angle + particle.Spin * particle.Age + (FaceMotion ? Geometry.AngleOf(particle.Velocity) : 0);
        var squeeze = Geometry.Direction(particle.Tumble * particle.Age).X;
        brush.Transform =
            Matrix3x2.CreateScale(squeeze, 1) * Matrix3x2.CreateRotation(float.DegreesToRadians(angle)) * place;

        var tint = Color * particle.Color * Color.White.WithAlpha(Fade.At(progress));
        brush.DrawPicture(particle.Sprite?.Picture ?? SoftShapes.Dot, new Rect(-size / 2, size), tint);
    }

    private struct Particle
    {
        public Sprite? Sprite;
        public Color Color;
        public Vector2 WorldOrigin;
        public Vector2 Position;
        public Vector2 Velocity;
        public float Age;
        public float Life;
        public float Size;
        public float Angle;
        public float Spin;
        public float Tumble;
    }
}
