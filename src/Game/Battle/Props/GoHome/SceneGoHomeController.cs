/*
 * Walks a tortoise along a chain of stretches until a card blocks it or it gets home. OnLoaded
 * pairs the path's points with their colliders; a removed card can then set off StartMove, and
 * NextPoint repeats itself at every stop until it ends in Halt or Celebrate. The way walked goes
 * into a SceneGohomeUndo, from which Undo retraces it. _pathIndex picks the stretch for range
 * checks and for facing alike, and IsBusy keeps a second walk from starting during the first.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>A tortoise that walks along its path as the cards on it go. The level is won when it is home.</summary>
[SceneProp(ScenePropsType.GoHome)]
public sealed class SceneGoHomeController : VisibleProp, IScenePropsGameOver
{
    private const string Stand = "default1";
    private const string Walk = "default2";
    private const string Cheer = "default3";
    private const string Fireworks = "EFF_UI_WuGui_YanHua";
    private const float Speed = 4;
    private const float UndoSpeed = 10;
    /// <summary>
    /// Kept between the tortoise and the centre of the nearest card, measured along the stretch.
    /// </summary>
    private const float SafeDistance = 2;
    private const float Tolerance = 0.01f;
    private const float CelebrationTime = 2;

    private readonly List<GoHomePathData> _pathDatas = [];
    private string _tortoiseTemplate = "";
    private string _homeTemplate = "";
    private string? _pathName;
    /// <summary>
    /// Runs from 0 and equals the number of stretches only once the tortoise is home; from then on
    /// _isHome stops the methods that would index with it.
    /// </summary>
    private int _pathIndex;
    private Node? _endGo;
    private Node? _moveSound;
    private bool _isWalking;
    private bool _isHome;

    public Node? Tortoise { get; private set; }

    protected override string? VisualTemplate => _pathName;

    protected override bool IsLiftedInGuide => false;

    protected override Vector2? GuideHole => new(120, 120);

    protected override Vector3 GuidePoint => Tortoise?.Position ?? Node.Position;

    public bool IsOver() => _isHome && !IsBusy;

    public override void ReadRow(ScenePropsData row) => (_tortoiseTemplate, _homeTemplate) = (row.Text(0), row.Text(1));

    public override void RemoveChild(CardGameElementBase element)
    {
        base.RemoveChild(element);

        // A walk that is under way looks ahead again wherever it stops.
        if (IsBusy || _isHome || Tortoise == null)
            return;
        // Set before the delay, so that further cards taken in the same wait don't each start a
        // walk.
        IsBusy = true;
        Delay(OperationStage.GetPushMoveTime(), StartMove);
    }

    public override void ResourceClear()
    {
        StopSteps();
        base.ResourceClear();
    }

    /// <summary>Walks back to where a move found it. A tortoise that is home stays there.</summary>
    public void Undo(SceneGohomeUndo record)
    {
        if (_isHome)
            return;
        IsBusy = true;
        Delay(OperationStage.GetMoveDissPeek() > Tolerance ? OperationStage.MoveTime : 0, () => Retrace(0));

        void Retrace(int leg)
        {
            if (leg == record.movePos.Count)
            {
                Halt();
                return;
            }
            // Must come before WalkTo, which faces the tortoise by this stretch. The facing
            // follows the path's direction, not the movement, so the tortoise goes back without
            // turning round.
            _pathIndex = record.pathIndex[leg];
            WalkTo(record.movePos[leg], UndoSpeed).OnComplete(() => Retrace(leg + 1));
        }
    }

    protected override bool ReadParameters(string[] fields)
    {
        _pathName = fields.FirstOrDefault();
        if (_pathName == null)
            DebugEx.LogError("没有配置乌龟回家的路径");
        else if (!TortoisePaths.All.ContainsKey(_pathName))
            DebugEx.LogError($"乌龟回家路径加载失败：{_pathName}");
        else
            return true;
        return false;
    }

    protected override void OnLoaded(Node visual)
    {
        var points = visual.Find("Orgin/Points")!.Children;
        // Collider i spans points i and i + 1, so there has to be one more point than there are
        // colliders: four points give three stretches.
        foreach (var (i, collider) in visual.Find("Orgin/Colliders")!.Children.Index())
            _pathDatas.Add(new(points[i].LocalPosition, points[i + 1].LocalPosition, collider.Require<CollisionBox>()));

        // Tortoise stays null until this callback has run, which is why RemoveChild and GuidePoint
        // test for it.
        LoadPart(
            _tortoiseTemplate,
            Node,
            tortoise =>
            {
                (Tortoise, tortoise.LocalPosition) = (tortoise, _pathDatas[0].StartPoint);
                FaceAhead();
                Play(Stand);
            }
        );
        LoadPart(
            _homeTemplate,
            Node,
            home => (_endGo, home.Active, home.LocalPosition) = (home, true, _pathDatas[^1].EndPoint)
        );
    }

    /// <summary>The farthest point of the present stretch that it may walk to, and whether a card stops it there.</summary>
    private (Vector3 Target, bool IsBlocked) CheckPath()
    {
        var path = _pathDatas[_pathIndex];
        var walked = path.Along(Tortoise!.LocalPosition);
        // Only cards still on this prop count. Subtracting Node.Position brings them into the
        // coordinates of the path's points.
        var ahead = CardGameElementRaycast
            .GetCheckedCards(CardGameElementRaycastData.Of(path.PathCollider))
            .Intersect(CardChilds)
            .Select(card => path.Along(card.Node.Position - Node.Position))
            .ToList();
        // With the nearest card 5 along the stretch, the target is 3 along. If the tortoise has
        // already walked 3.5, Max keeps it there, so a block never sends it backwards.
        return ahead.Count == 0
            ? (path.EndPoint, false)
            : (path.StartPoint + path.PathDir * Math.Max(ahead.Min() - SafeDistance, walked), true);
    }

    private bool IsAt(Vector3 point) => Vector3.Distance(point, Tortoise!.LocalPosition) < Tolerance;

    private void StartMove()
    {
        // There is nothing to walk, so it ends before a record is pushed.
        if (CheckPath() is (var target, true) && IsAt(target))
        {
            EndAnimation();
            return;
        }

        // One move can take several cards, and so start several walks; one record takes them all back.
        var undo = BattleUndoManager
            .Instance.Peek()
            ?.FollowUndoList.OfType<SceneGohomeUndo>()
            .FirstOrDefault(record => record.GoHomeController == this);
        if (undo == null)
        {
            undo = new SceneGohomeUndo { GoHomeController = this };
            BattleUndoManager.Instance.PushFollowUndoListUndo(undo);
        }
        StartSteps();
        NextPoint(undo);
    }

    private void NextPoint(SceneGohomeUndo undo)
    {
        var (target, isBlocked) = CheckPath();
        // Newest first, so Undo can read from the front. Passing a corner stores that point twice,
        // with the old and then the new index: from A over corner B to C the list ends as C/1,
        // B/1, B/0, A/0, and the retrace changes stretch at B.
        undo.movePos.Insert(0, Tortoise!.LocalPosition);
        undo.pathIndex.Insert(0, _pathIndex);
        // The path is checked afresh after each walk, so a card taken meanwhile lets the tortoise
        // go on. At an open end it moves to the next stretch, and past the last one it is home.
        if (!IsAt(target))
            WalkTo(target, Speed).OnComplete(() => NextPoint(undo));
        else if (isBlocked)
            Halt();
        else if (++_pathIndex < _pathDatas.Count)
            NextPoint(undo);
        else
            Celebrate();
    }

    private Tween WalkTo(Vector3 target, float speed)
    {
        FaceAhead();
        Play(Walk);
        // Time follows from distance, which keeps the pace even: 12.4 units take 3.1 at Speed and
        // 1.24 at UndoSpeed.
        var seconds = Vector3.Distance(Tortoise!.LocalPosition, target) / speed;
        return Tortoise.MoveLocalTo(target, seconds).Eased(Ease.Linear).For(this);
    }

    private void FaceAhead() =>
        Tortoise!.LocalAngles = new(0, 0, TortoisePaths.Heading(_pathDatas[_pathIndex].PathDir.XY()));

    private void Halt()
    {
        StopSteps();
        Play(Stand);
        EndAnimation();
    }

    private void Celebrate()
    {
        StopSteps();
        // From here Undo refuses to move it. IsOver answers true only when IsBusy has been dropped
        // too, not at the moment of arrival.
        _isHome = true;
        AudioManager.PlaySound("tortoise_celebrate");
        AudioManager.PlaySound("tortoise_bomb");
        _endGo?.Active = false;
        Tortoise!.LocalAngles = new(0, 0, 90);
        Play(Cheer);
        BoardEffects.Play(Fireworks, Tortoise.Position);
        Delay(CelebrationTime, EndAnimation);
    }

    private void Play(string clip) => Tortoise!.Require<ClipPlayer>().Play(clip);

    private void StartSteps()
    {
        _isWalking = true;
        AudioManager.PlaySound(
            "tortoise_move",
            isLoop: true,
            sound =>
            {
                // The sound may arrive after the walk has stopped, or when one is already held;
                // such a sound goes straight back to the pool, or it would loop on with nothing
                // here to stop it.
                if (_isWalking && _moveSound == null)
                    _moveSound = sound;
                else
                    PoolManager.Instance.RetrunPrefab(sound);
            }
        );
    }

    private void StopSteps()
    {
        PoolManager.Instance.RetrunPrefab(_moveSound);
        (_isWalking, _moveSound) = (false, null);
    }

    [Template("pkTortoise", PrefabType.Item)]
    private static Node BuildTortoise()
    {
        return new Node(
            "",
            Group(
                "Orgin",
                0,
                0,
                Piece("Front", "Props/TortoiseFoot", 16, 0, 3),
                Piece("Back", "Props/TortoiseFoot", -26, 0, 3),
                Piece("Head", "Props/TortoiseHead", 26, 0, 4, new(0, 0.5f)),
                Piece("Shell", "Props/TortoiseShell", -10, 0, 5)
            )
        ).With(
            new ClipPlayer(
                Paddling(new Clip(Stand, 3, loop: true), 3).Sway("Orgin/Head", -9, 9),
                Paddling(new Clip(Walk, 0.3f, loop: true), 16).Sway("Orgin/Head", -5, 5),
                Paddling(new Clip(Cheer, 0.5f, loop: true), 24).Pulse("Orgin", 1.35f)
            )
        );

        static Clip Paddling(Clip clip, float reach) =>
            clip.Sway("Orgin/Front", -reach, reach).Sway("Orgin/Back", reach, -reach);
    }

    [Template("pkTortoiseHome", PrefabType.Item)]
    private static Node BuildHome() =>
        new Node("", Piece("Orgin", "Props/TortoiseHome", 0, 24, 2)).With(
            new ClipPlayer(new Clip(Stand, 2.4f, loop: true).Pulse("Orgin", 1.04f))
        );

    [Template(Fireworks, PrefabType.Effect)]
    private static Node BuildFireworks() =>
        new Node().With(
            BoardEffects.Flash(380),
            BoardEffects.Sparkles(30, speed: 520),
            new ParticleEmitter("Icons/Star")
            {
                Burst = 18,
                Direction = (30, 150),
                Speed = (260, 560),
                Life = (1, 1.5f),
                Size = (20, 38),
                Spin = (-300, 300),
                Gravity = 600,
            }
        );

    /// <summary>One stretch of the path, seen from the prop's place, so that it holds when the field slides.</summary>
    private sealed record GoHomePathData(Vector3 StartPoint, Vector3 EndPoint, CollisionBox PathCollider)
    {
        /// <summary>
        /// Needs two different points, since a zero vector can't be normalized.
        /// </summary>
        public Vector3 PathDir => Vector3.Normalize(EndPoint - StartPoint);

        /// <summary>
        /// The signed distance from StartPoint, sideways offset ignored: on a stretch from (-6.2,
        /// 0.5) to the right, the point (-1.2, 1.5) gives 5, and one to the left of the start is
        /// negative.
        /// </summary>
        public float Along(Vector3 point) => Vector3.Dot(point - StartPoint, PathDir);
    }
}

/// <summary>The places that a tortoise passed because of one move, the last first, each with its stretch of the path.</summary>
public sealed class SceneGohomeUndo : BaseBattleUndo
{
    /// <summary>
    /// Runs in step with pathIndex: equal positions in the two lists belong together.
    /// </summary>
    public readonly List<Vector3> movePos = [];
    public readonly List<int> pathIndex = [];

    public required SceneGoHomeController GoHomeController { get; init; }

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        GoHomeController.Alive()?.Undo(this);
    }
}
