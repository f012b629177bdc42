/*
 * Builds a ring of bulbs and switches them in timed patterns. ChangeState stops the running timer,
 * then either sets the bulbs once or starts a new timer, whose calls go through Light to the alpha
 * of each bulb's lit picture. The march keeps its places in a field, so it resumes from where it
 * stood, while the blink and the chase count from zero at each change.
 */
namespace Veltrane.Game.Activities;

/// <summary>A ring of marquee lights round a machine, and the patterns that it plays.</summary>
public sealed class UISlotMachinePaoMaDeng : Component
{
    private const float MarchInterval = 1.5f;

    public float ShanInterval = 0.4f;
    public float Shan2Interval = 0.1f;

    private readonly List<UISlotMachinePaoMaDengItem> m_paoMaDengList = [];
    /// <summary>
    /// The places lit in the march. March rewrites them in place. The 9 is why the ring takes at
    /// least ten lights: with eight, 7 and 9 would both wrap to 0 and stay merged.
    /// </summary>
    private readonly int[] m_CurBulePaoMaDengList = [1, 3, 5, 7, 9];
    private TimedCall? t;

    public enum State
    {
        /// <summary>All off.</summary>
        Non = 0,

        /// <summary>All blink together.</summary>
        Shan = 1,

        /// <summary>One light chases round.</summary>
        Shan2 = 2,

        /// <summary>All on.</summary>
        Shan3 = 3,

        /// <summary>Five lights march slowly round.</summary>
        Shan4 = 4,
    }

    /// <param name="places">In ring order; at least ten.</param>
    public static Node Build(IEnumerable<Vector2> places, float bulbSize = 30) =>
        new Node("Marquee", places.Select(at => UISlotMachinePaoMaDengItem.Build(bulbSize).At(at.X, at.Y)))
            .With(new UISlotMachinePaoMaDeng())
            .Floating();

    /// <summary>Places round a rectangle, clockwise from its upper left corner, with so many gaps across and down.</summary>
    public static IEnumerable<Vector2> Around(Vector2 size, int across, int down)
    {
        Vector2[] corners = [new(-0.5f, 0.5f), new(0.5f, 0.5f), new(0.5f, -0.5f), new(-0.5f, -0.5f)];
        for (var side = 0; side < corners.Length; side++)
        {
            var gaps = side % 2 == 0 ? across : down;
            // A side leaves out its far corner, with which the next side starts, so 3 across and 2
            // down give 10 places. The cast prevents an integer division, which would put them all
            // on the first corner.
            for (var i = 0; i < gaps; i++)
                yield return size * Vector2.Lerp(corners[side], corners[(side + 1) % corners.Length], (float)i / gaps);
        }
    }

    public void ChangeState(State state)
    {
        t?.Stop();
        var step = 0;
        switch (state)
        {
            case State.Non or State.Shan3:
                Light(_ => state == State.Shan3);
                break;
            case State.Shan:
                Repeat(ShanInterval, () => Light(_ => step % 2 == 0));
                break;
            case State.Shan2:
                Repeat(Shan2Interval, () => Light(place => place == step % m_paoMaDengList.Count));
                break;
            case State.Shan4:
                Repeat(MarchInterval, March);
                break;
        }

        // The pattern runs before the increment, so its first call sees step 0: the blink begins
        // lit, and the chase at place 0.
        void Repeat(float interval, Action show) => t = CallEvery(interval, interval, show + (() => step++));
    }

    public void RefreshPaoMaDeng() => Light(m_CurBulePaoMaDengList.Contains);

    protected override void OnCreate()
    {
        // Comes first, because Light reaches just the bulbs in this list.
        m_paoMaDengList.AddRange(Node.GetAllInChildren<UISlotMachinePaoMaDengItem>());
        RefreshPaoMaDeng();
        ChangeState(State.Shan4);
    }

    protected override void OnDisable() => t?.Stop();

    private void March()
    {
        // The ref writes back into the array. With 10 lights, 1, 3, 5, 7, 9 become 2, 4, 6, 8, 0.
        foreach (ref var place in m_CurBulePaoMaDengList.AsSpan())
            place = place + 1 < m_paoMaDengList.Count ? place + 1 : 0;
        RefreshPaoMaDeng();
    }

    private void Light(Func<int, bool> isLit)
    {
        for (var place = 0; place < m_paoMaDengList.Count; place++)
            m_paoMaDengList[place].ShowPaoMaDengLiang(isLit(place));
    }
}

/// <summary>One bulb of a marquee.</summary>
public sealed class UISlotMachinePaoMaDengItem : Component
{
    private Image m_PaoMaDengLiang = null!;

    public bool IsLit => m_PaoMaDengLiang.Alpha > 0;

    public void ShowPaoMaDengLiang(bool show) => m_PaoMaDengLiang.Alpha = show ? 1 : 0;

    internal static Node Build(float size)
    {
        var bulb = new UISlotMachinePaoMaDengItem();
        var lit = Kit.Picture("Reels/BulbLit", size * 2).Into(out bulb.m_PaoMaDengLiang);
        // Needs the picture that Into has just put in the field.
        bulb.ShowPaoMaDengLiang(false);
        return Kit.Box(size, size, Kit.Picture("Reels/Bulb", size), lit).With(bulb);
    }
}
