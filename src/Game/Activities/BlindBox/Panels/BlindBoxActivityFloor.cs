/*
 * Builds one cabinet that is refilled for each floor. Build makes the fixed nodes, and InitFloor
 * must run before the tiles or slider mean anything: it resets the prize and lights and creates
 * the floor's tiles. SetSlider then counts from those tiles, so the progress shown follows the
 * reveal and not the save. OnUpdate drives the lamps by the marquee state, while IconFly and
 * IconFlyShowBigReward both animate the same prize node.
 */
namespace Veltrane.Game.Activities.BlindBox;

/// <summary>
/// The cabinet of one floor: two shelves of dolls under the sign of its grand prize. It reads the save only when it is
/// filled, and from then on shows what the panel's show has got to.
/// </summary>
public sealed class BlindBoxActivityFloor : Component
{
    /// <summary>
    /// Light splits the lamps into two halves of eleven, ten for a long side and one for an end, so
    /// the number and that layout must change together.
    /// </summary>
    private const int Lights = 22;
    private const float IdleInterval = 0.7f;
    private const float BlinkInterval = 0.5f;
    private const string ShowOff = "EFF_UI_MangHe_JiangLiZhanShi_01";
    private const float ShowOffSeconds = 2;
    private const float PrizeFlightSeconds = 1.5f;
    private const float CabinetX = -208;

    /// <summary>
    /// These are indexed by floor number minus one. FirstShelf is how many dolls stand on the upper
    /// shelf; the rest go to the lower one.
    /// </summary>
    private static readonly int[] FirstShelf = [2, 3, 3, 4, 4],
        FirstSpacing = [100, 100, 100, 0, 0],
        SecondSpacing = [100, 100, 0, 0, 0];
    /// <summary>
    /// There are four carpets for five floors, so InitFloor hides both carpet images on the fifth.
    /// </summary>
    private static readonly string[] Carpets = ["qing", "lan", "zi", "fen"];
    private static readonly Vector3 tweenObjPointStart = new(CabinetX - 128, 270, 0),
        tweenObjPoint = new(CabinetX, -40, 0);

    private readonly List<Image> BigRewardDeng = [];
    private Node Floor1 = null!;
    private Node Floor2 = null!;
    private Image Ditan1 = null!;
    private Image Ditan2 = null!;
    private Label Title = null!;
    private Label seriesName = null!;
    private ProgressBar Slider = null!;
    private Node complete = null!;
    private Node tweenObj = null!;
    private Marquee marquee;
    /// <summary>
    /// The last step drawn, which lets OnUpdate leave the images alone until the step changes.
    /// </summary>
    private int litStep;

    public enum Marquee
    {
        Chase = 0,
        Blink = 2,
    }

    public int FloorID { get; private set; }

    public List<NewBlindBoxCollectItem> NewBlindBoxCollectItems { get; } = [];

    public Node shangparent { get; private set; } = null!;

    public static Node Build()
    {
        var floor = new BlindBoxActivityFloor();
        var cabinet = Kit.Picture("BlindBoxPanel/cabinet")
            .At(CabinetX, -70)
            .AddChildren(
                Kit.Picture("BlindBoxPanel/qing1").At(0, 34).Into(out floor.Ditan1),
                Kit.Picture("BlindBoxPanel/qing2").At(0, -174).Into(out floor.Ditan2),
                Kit.Row().At(0, 118).Into(out floor.Floor1),
                Kit.Row().At(0, -90).Into(out floor.Floor2),
                Kit.Text("", TextLook.Title.On(Tone.Gold).Sized(28))
                    .Sized(290, 40)
                    .At(-180, -229)
                    .Into(out floor.seriesName),
                Kit.Progress(320, Tone.Green, 36).At(150, -229).Into(out floor.Slider),
                Kit.Stamped(Kit.Picture("Kit/Tick", 70).At(316, -224)).Into(out floor.complete)
            );
        floor.shangparent = Kit.Picture("BlindBoxPanel/sign")
            .At(CabinetX, 262)
            .AddChildren([
                .. Enumerable.Range(0, Lights).Select(floor.Light),
                Kit.Value("", TextLook.Prize.Sized(50)).Sized(250, 62).At(52, 0).Into(out floor.Title),
            ]);
        // The name is needed: the clip from ShowingOff finds the node by "Prize".
        var prize = Kit.Box(0, 0, Kit.Glow(200), Kit.Picture("Icons/CoinsLarge", 120), Kit.Twinkles(130, 110))
            .Named("Prize")
            .Into(out floor.tweenObj);
        // AutoPlay is off so that the clip runs only when IconFly plays it.
        return Kit.Layer("Floor", cabinet, floor.shangparent, prize.At(tweenObjPointStart.X, tweenObjPointStart.Y))
            .With(new ClipPlayer(ShowingOff()) { AutoPlay = false }, floor);
    }

    /// <summary>
    /// The floor number must be from 1 to 5, since it indexes the shelf tables.
    /// </summary>
    public void InitFloor(int floorId, BlindBoxActivitySystem activity)
    {
        (FloorID, Node.Active, marquee) = (floorId, true, Marquee.Chase);
        // A flight from IconFlyShowBigReward may still be running and would go on moving the prize
        // after the reset below, so it is stopped first.
        tweenObj.KillTweens();
        (tweenObj.LocalPosition, tweenObj.LocalScale) = (tweenObjPointStart, Vector3.One);
        Title.Text = Kit.Grouped(activity.GrandPrizeCoins(floorId));
        seriesName.SetKey($"BLINDBOX_SERIES{floorId}");

        var index = floorId - 1;
        Floor1.Require<RowLayout>().Spacing = FirstSpacing[index];
        Floor2.Require<RowLayout>().Spacing = SecondSpacing[index];
        Ditan1.Node.Active = Ditan2.Node.Active = index < Carpets.Length;
        if (index < Carpets.Length)
        {
            Ditan1.Show($"BlindBoxPanel/{Carpets[index]}1");
            Ditan2.Show($"BlindBoxPanel/{Carpets[index]}2");
        }

        // The old tiles go before new ones are added, so that the rows, the slider and
        // GetBlindBoxDoll deal with this floor's dolls alone.
        NewBlindBoxCollectItems.ForEach(tile => tile.Node.DestroyNow());
        NewBlindBoxCollectItems.Clear();
        foreach (var (place, doll) in BlindBoxActivitySystem.DollsOf(floorId).Index())
        {
            // On floor 2 the upper shelf takes places 0 to 2, and later places go below.
            var tile = (place < FirstShelf[index] ? Floor1 : Floor2)
                .AddChild(() => NewBlindBoxCollectItem.Build(place))
                .Require<NewBlindBoxCollectItem>();
            // A doll the player lacks is passed with a null grade, an owned one with the grade of
            // its first drawing.
            tile.InitShow(doll, BlindBoxActivitySystem.Owns(doll) ? activity.GradeOf(floorId, doll) : null);
            NewBlindBoxCollectItems.Add(tile);
        }
        SetSlider();
    }

    public void SetSlider()
    {
        var owned = NewBlindBoxCollectItems.Count(tile => tile.IsOwned);
        Slider.Show(owned, NewBlindBoxCollectItems.Count);
        complete.Active = owned == NewBlindBoxCollectItems.Count;
    }

    /// <summary>
    /// Null when no tile of the floor shown has that item.
    /// </summary>
    public NewBlindBoxCollectItem? GetBlindBoxDoll(int itemId) =>
        NewBlindBoxCollectItems.Find(tile => tile.collectId == itemId);

    /// <summary>Takes away the chests that have handed over their rewards.</summary>
    public void CloseItemBoxes() => NewBlindBoxCollectItems.ForEach(tile => tile.UpdateBox());

    public void ChangePaoMaDengState(Marquee state) => marquee = state;

    /// <summary>Shows the grand prize off to a player who is new on the floor.</summary>
    public Wait IconFly()
    {
        AudioManager.PlaySound("rewardShown");
        Node.Require<ClipPlayer>().Play(ShowOff);
        // The wait equals the clip's length, so a routine that yields it resumes when the prize is
        // home again.
        return Wait.Seconds(ShowOffSeconds);
    }

    public Tween IconFlyShowBigReward()
    {
        AudioManager.PlaySound("big_reward");
        // Growth and flight last equally long, so waiting for the returned move covers both. The
        // prize stays large and in the middle until InitFloor resets it.
        tweenObj.ScaleTo(2.6f, PrizeFlightSeconds);
        return tweenObj.MoveLocalTo(tweenObjPoint, PrizeFlightSeconds);
    }

    protected override void OnUpdate()
    {
        // Steps come from the clock, not from counting frames: at 3.6 seconds Chase is at step 5
        // (3.6 / 0.7) and Blink at step 7 (3.6 / 0.5).
        var step = (int)(Clock.Time / (marquee == Marquee.Blink ? BlinkInterval : IdleInterval));
        if (step == litStep)
            return;
        litStep = step;
        // Chase adds the lamp's index, so neighbours differ and the pattern shifts by one lamp a
        // step: at step 5 lamp 0 shows deng2 and lamp 1 deng1. Blink leaves the index out, so the
        // lamps change together.
        foreach (var (index, light) in BigRewardDeng.Index())
            light.Show(
                (step + (marquee == Marquee.Blink ? 0 : index)) % 2 == 1 ? "BlindBoxPanel/deng2" : "BlindBoxPanel/deng1"
            );
    }

    private static Clip ShowingOff()
    {
        // Out by 0.6 seconds, held until 1.4 and home at 2. X, Y and scale share these times, so
        // the prize grows and shrinks as it travels.
        CurveKey[] ThereAndBack(float home, float away) =>
            [(0, home), (0.6f, away, Ease.OutBack), (1.4f, away), (ShowOffSeconds, home, Ease.InOutSine)];
        return new Clip(ShowOff, ShowOffSeconds)
            .X("Prize", ThereAndBack(tweenObjPointStart.X, tweenObjPoint.X))
            .Y("Prize", ThereAndBack(tweenObjPointStart.Y, tweenObjPoint.Y))
            .Scale("Prize", ThereAndBack(1, 2.4f));
    }

    /// <summary>Clockwise round the sign: ten along each long side, and one at each end.</summary>
    private Node Light(int index)
    {
        // The second half mirrors the first through the sign's centre, which carries the order on
        // round the edge. Index 13 gives half 1, step 2: (-97.8, 46) becomes (97.8, -46). Step 10
        // is the lamp at the end, at X 204 or -204.
        var (half, step) = Math.DivRem(index, Lights / 2);
        var place = (step < 10 ? new Vector2(-176 + 39.1f * step, 46) : new Vector2(204, 0)) * (half == 0 ? 1 : -1);
        // Lamps join the list in index order, and the chase in OnUpdate relies on list order being
        // the order round the sign.
        return Kit.Picture("BlindBoxPanel/deng1").At(place.X, place.Y).Set<Image>(BigRewardDeng.Add);
    }
}
