/*
 * Moves a fish along a list of track points, which are used directly as local positions. Place
 * sets it down at once, while Swim is a routine that takes effect only as its caller steps through
 * it: it starts the sound, the quick clip and the bubbles, lets one tween drive the position, then
 * calls Rest and Place. The routine, the sound callback and OnDisable share isSwimming and
 * _audioFishMove, so the looping sound is stopped whichever of them comes last.
 */
namespace Veltrane.Game.Activities;

/// <summary>The fish that stands for the player on a track. It shares its parent with the track's points.</summary>
public sealed class SwimmingToken : Component
{
    private const string Swimming = "youdong2";
    private const string Resting = "animation3";
    private const float SecondsPerPoint = 1 / 3f;
    private const float Size = 0.42f;

    /// <summary>
    /// With zero angles the fish looks left, so a half turn about Y makes it look right.
    /// </summary>
    private static readonly Vector3 FishRight = new(0, 180, 0);

    private Node body = null!;
    private ClipPlayer fishAni = null!;
    private ParticleEmitter wake = null!;
    private LSoundClip? _audioFishMove;
    private bool isSwimming;

    /// <param name="kind">One of the fish of art/Fish.</param>
    public static Node Build(int kind)
    {
        var token = new SwimmingToken
        {
            fishAni = new ClipPlayer(Stroke(Resting, 1.6f, wag: 10, bob: 12), Stroke(Swimming, 0.3f, wag: 24, bob: 5)),
            wake = new ParticleEmitter("Reef/Bubble")
            {
                Rate = 22,
                Loop = true,
                PlayOnEnable = false,
                LeaveBehind = true,
                Speed = (10, 50),
                Size = (8, 20),
                Gravity = -120,
            },
        };
        var fish = new Node(
            "Fish",
            new Node("Tail", Kit.Picture($"Fish/Tail{kind}").At(44, 0)).At(82, 0),
            Kit.Picture($"Fish/Body{kind}")
        );
        return new Node(
            "fish",
            Kit.Glow(170).At(0, 26),
            new Node("Wake").At(0, 30).With(token.wake),
            new Node("Facing", fish).At(0, 34).Scaled(Size).With(token.fishAni).Into(out token.body)
        ).With(token);
    }

    /// <summary>Puts the fish on a point, looking towards the next.</summary>
    public void Place(IReadOnlyList<Vector3> track, int index)
    {
        // A swim still under way would move the fish off the point again.
        Node.KillTweens();
        Node.LocalPosition = track[index];
        // The last point has no next one, so there the fish looks left.
        body.LocalAngles = index + 1 < track.Count && track[index].X < track[index + 1].X ? FishRight : Vector3.Zero;
    }

    /// <summary>The steps of a move from one point to a later one.</summary>
    /// <param name="reached">Told of each point on the way, the last included.</param>
    public IEnumerable<Wait> Swim(IReadOnlyList<Vector3> track, int from, int to, Action<int>? reached = null)
    {
        // Set before the sound is requested, because HoldSound stops a sound that arrives while
        // this is false.
        isSwimming = true;
        AudioManager.PlaySound("fish_move", isLoop: true, HoldSound);
        fishAni.Play(Swimming);
        wake.Play();
        // The end of the range is exclusive: from 2 to 5, the route starts at point 2 and goes
        // through 3, 4 and 5.
        var route = new Route(track[from], [.. track.Take((from + 1)..(to + 1))], PathShape.CatmullRom);
        var passed = from;
        // One point more than the distance is counted, so a move from 2 to 5 takes 4/3 seconds.
        yield return Tween.Progress((to - from + 1) * SecondsPerPoint, Follow, Node).Eased(Ease.InOutSine).Ended();
        Rest();
        Place(track, to);
        AudioManager.PlaySound("slots_spin_stop");

        void Follow(float share)
        {
            var place = route.At(share);
            // Compares with the position before this step, so it must precede the assignment
            // below. Tiny sideways shifts keep the old facing.
            if (MathF.Abs(place.X - Node.LocalPosition.X) > 0.1f)
                body.LocalAngles = place.X > Node.LocalPosition.X ? FishRight : Vector3.Zero;
            Node.LocalPosition = place;
            // The 0.2 reports a point slightly early: from 2 to 5, point 3 is told at a share of
            // about 0.27 and point 5 at about 0.93. The loop catches up when one frame passes
            // several points.
            while (passed < from + (int)(share * (to - from) + 0.2f))
            {
                passed++;
                reached?.Invoke(passed);
            }
        }
    }

    protected override void OnDisable()
    {
        Node.KillTweens();
        StopSound();
    }

    /// <summary>
    /// Both tracks end on the value they start with, so the loop has no jump.
    /// </summary>
    private static Clip Stroke(string name, float seconds, float wag, float bob) =>
        new Clip(name, seconds, loop: true)
            .Turn("Fish/Tail", (0, -wag), (seconds / 2, wag, Ease.InOutSine), (seconds, -wag, Ease.InOutSine))
            .Y("Fish", (0, -bob), (seconds / 2, bob, Ease.InOutSine), (seconds, -bob, Ease.InOutSine));

    private void Rest()
    {
        StopSound();
        fishAni.Play(Resting);
        wake.Stop();
    }

    /// <summary>The sound can arrive after a move that was cut off.</summary>
    private void HoldSound(Node sound)
    {
        _audioFishMove = sound.Get<LSoundClip>();
        if (!isSwimming)
            StopSound();
    }

    private void StopSound()
    {
        _audioFishMove.Alive()?.StopSound();
        (_audioFishMove, isSwimming) = (null, false);
    }
}
