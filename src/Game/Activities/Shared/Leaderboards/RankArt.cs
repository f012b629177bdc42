namespace Veltrane.Game.Activities;

/// <summary>The names, faces, medals and chests by which every list and league shows its people and their ranks.</summary>
public static class RankArt
{
    public const int Medals = 3;
    public const string NoFace = "Ranking/img_leader_head";

    private const int DigitsInName = 5;

    private static readonly string[] Chests = ["star", "box3", "box2", "box1"];

    /// <summary>A face in a ring, which <see cref="Show"/> fills.</summary>
    public static Node Avatar(float size, out Image face) =>
        Kit.Box(size, size, Kit.Picture(NoFace, size * 0.92f).Into(out face), Kit.Picture("Ranking/ring", size))
            .Named("Avatar");

    public static void Show(RankUserInfo entry, bool isOwn, Image face, Label name)
    {
        if (isOwn)
            ShowPlayer(face, name);
        else if (entry.is_robot != 0)
            ShowRobot(entry.robot_id, face, name);
        else
        {
            face.Show(NoFace);
            (name.RichText, name.Text) = (false, NameOf(entry.name, entry.user_id));
        }
    }

    /// <summary>Another player's own name, which must be shown as plain text, or else one made of their id.</summary>
    public static string NameOf(string name, int userId) =>
        name != "" ? name : "Player" + string.Concat($"{userId}".TakeLast(DigitsInName));

    public static void ShowPlayer(Image face, Label name)
    {
        face.Show(NoFace);
        (name.RichText, name.Text) = (false, UserManager.Instance.GetUserName());
        UserManager.Instance.GetUserHeadImage(picture => face.Sprite = picture ?? face.Sprite);
    }

    public static void ShowRobot(int avatar, Image face, Label name)
    {
        var robot = FakeHeadImageC.GetDataByID(avatar);
        var sprite = $"Texture/Avatars/lw_{robot.id}";
        face.Show(ShippedAssets.Exists(AssetPaths.Art(sprite)) ? sprite : NoFace);
        name.Text = robot.name;
    }

    public static string MedalOf(int rank) => $"Ranking/img_leader_number{Math.Clamp(rank, 1, Medals)}";

    /// <summary>The stem of the chest's two sprites in art/Chests.</summary>
    public static string ChestOf(int rank) => Chests[Math.Clamp(rank, 1, Chests.Length) - 1];
}
