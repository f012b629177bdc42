/*
 * Holds the board's fixed points and works out where a card of a given index lies in a pile. Build
 * lays out named anchors, OnCreate looks them up and keeps them in static properties, and OnStart
 * fits the piles to the camera's view and then stores the positions that depend on it. Positions
 * are therefore valid only after OnStart, while the nodes can be used from OnCreate on.
 * OperationStage measures its slides against the two borders.
 */
namespace Veltrane.Game.Battle;

/// <summary>The places of the board: where the piles lie and where cards come from.</summary>
public sealed class BirthManager : Singleton<BirthManager>
{
    /// <summary>
    /// Cards past this index share the last place, so a large pile does not grow without end.
    /// </summary>
    private const int LastDealSlot = 20;
    private const int LastStackSlot = 15;

    /// <summary>From the bottom of the screen to the middle of the piles.</summary>
    private const float PileHeight = 1.15f;

    /// <summary>
    /// World position of the first deal slot, read in OnStart once the pile has its final height.
    /// </summary>
    private static Vector3 _dealPos;

    public float Deal_x { get; init; } = 0.16f;

    public float Deal_z { get; init; } = 1;

    public float Common_z { get; init; } = 0.1f;

    public static Node LeftBorder { get; private set; } = null!;

    public static Node RightBorder { get; private set; } = null!;

    public static Node ScenePropsRoot { get; private set; } = null!;

    public static Node RecycleFieldRoot { get; private set; } = null!;

    public static Node DealEnterA { get; private set; } = null!;

    public static Node StorageTank { get; private set; } = null!;

    /// <summary>The parent of the level's pooled objects.</summary>
    public static Node OriginalObj { get; private set; } = null!;

    public static Node JokerEnterPos { get; private set; } = null!;

    /// <summary>
    /// Two units above the top edge of the screen, in the middle.
    /// </summary>
    public static Vector3 OperationEnterPos { get; private set; }

    public static Vector3 ScreenCenterPos { get; private set; }

    public static Vector3 SkillBeginPos { get; private set; }

    public static Vector3 SkillEndPos { get; private set; }

    /// <summary>
    /// Each further card lies 0.16 to the left and 1 deeper in z. Index 3 is offset by -0.48 and 3;
    /// index 25 counts as 20 and is offset by -3.2 and 20.
    /// </summary>
    public static Vector3 GetDealFieldPos(int index) =>
        _dealPos + new Vector3(-Instance.Deal_x, 0, Instance.Deal_z) * Math.Min(index, LastDealSlot);

    public static Vector3 GetRecycleFieldPos(int index) => Stacked(RecycleFieldRoot, index);

    public static Vector3 GetStorageTankFieldPos(int index) => Stacked(StorageTank, index);

    /// <summary>
    /// Starts at the joker button while the battle panel has one, converted from the UI camera's
    /// space to the board's; otherwise at the fixed anchor.
    /// </summary>
    public static Vector3 GetJokerBirthPos() =>
        BattleCenter.uiBattelPanel?.m_BtSkillJoker is { } button
            ? TolvikTools.UICameraWorldPosTo3DCameraWorldPos(button.Node.Position)
            : JokerEnterPos.Position;

    /// <summary>The place on the board of a point of the screen, which runs from 0, 0 at the lower left to 1, 1.</summary>
    public static Vector3 ViewportPoint(float x, float y, float z = 0) =>
        CameraManager.Instance.BattleCamera.ViewportToWorld(new(x, y, 0)) with
        {
            Z = z,
        };

    public static void HideBorder() => LeftBorder.Active = RightBorder.Active = false;

    /// <summary>
    /// At most one border shows, the one towards which the field moves. Other move types hide both,
    /// and without level data nothing changes.
    /// </summary>
    public static void ShowBorder()
    {
        if (GameDataCenter.LevelGameData is not { } level)
            return;
        LeftBorder.Active = level.MoveType == LevelMoveType.MoveLeft;
        RightBorder.Active = level.MoveType == LevelMoveType.MoveRight;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // These paths must match the names and nesting in Build.
        LeftBorder = Node.Child("StageBorder/StageLeft");
        RightBorder = Node.Child("StageBorder/StageRight");
        ScenePropsRoot = Node.Child("ScenePropsRoot");
        RecycleFieldRoot = Node.Child("RecycleField");
        DealEnterA = Node.Child("Deal/DealEnterA");
        StorageTank = Node.Child("StorageNode/StorageTank");
        OriginalObj = Node.Child("Original");
        JokerEnterPos = Node.Child("JokerEnterPos");
        Node.Add(new BoxPicker(CameraManager.Instance.BattleCamera, CardGameElementRaycast.BoardLayers));
        StorageTank.Active = false;
        HideBorder();
    }

    // The pool places an object only after creating it.
    protected override void OnStart()
    {
        var camera = CameraManager.Instance.BattleCamera;
        // With the camera centred on y 0, the bottom of the screen is at minus this value, so a
        // top of 5 puts the piles at 1.15 - 5 = -3.85.
        var top = camera.ViewportToWorld(new(0.5f, 1, 0)).Y;
        foreach (var pile in (string[])["Deal", "RecycleField", "StorageNode", "JokerEnterPos"])
            Node.Child(pile).SetPositionY(PileHeight - top, world: true);

        // Has to follow the loop above, since DealField moves along with its parent Deal.
        _dealPos = Node.Child("Deal/DealField").Position;
        ScreenCenterPos = camera.ViewportToWorld(new(0.5f, 0.5f, 0)) with { Z = 0 };
        OperationEnterPos = ScreenCenterPos with { Y = top + 2 };
        SkillBeginPos = Node.Child("SkillPos/BeginPos").Position;
        SkillEndPos = Node.Child("SkillPos/EndPos").Position;
    }

    /// <summary>
    /// The pile grows towards negative z, the opposite way to the deal pile. Index 10 lies 1 from
    /// the anchor, and any index from 15 on lies 1.5 from it.
    /// </summary>
    private static Vector3 Stacked(Node anchor, int index) =>
        anchor.Position - Vector3.UnitZ * Instance.Common_z * Math.Min(index, LastStackSlot);

    /// <summary>
    /// For the piles only x counts here, because OnStart replaces their height. The borders at -6.6
    /// and 6.6 are the limits used by the sliding field, and their buoys stand 0.87 further out.
    /// </summary>
    [Template("pkBirthManager", PrefabType.Logic)]
    private static Node Build() =>
        new Node(
            "",
            new Node("Original"),
            new Node("ScenePropsRoot"),
            new Node(
                "StageBorder",
                Anchor("StageLeft", -6.6f).AddChildren(OperationStage.Buoy(-1)),
                Anchor("StageRight", 6.6f).AddChildren(OperationStage.Buoy(1))
            ),
            new Node("Deal", Anchor("DealField", -1.25f), Anchor("DealEnterA", -10)),
            Anchor("RecycleField", 0.68f),
            Anchor("StorageNode", 3.9f).AddChildren(new Node("StorageTank", StorageTankCollider.Build())),
            Anchor("JokerEnterPos", 6.7f),
            new Node("SkillPos", Anchor("BeginPos", 0, 7), Anchor("EndPos", 0, 0.4f))
        ).With(new BirthManager());

    private static Node Anchor(string name, float x, float y = 0) => new(name) { LocalPosition = new(x, y, 0) };
}
