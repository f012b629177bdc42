namespace Veltrane.Game.Map;

/// <summary>The player's marker: a pin with their picture.</summary>
public sealed class LevelIndexTip(CanvasGroup Group) : Component
{
    private const int LastLevelWithoutProfile = 30;
    private const string ProfilePanel = "UserInfoPanel";

    private static bool HasProfile =>
        MapLevelController.mapData.LevelID > LastLevelWithoutProfile && UIManager.IsExitAsset(ProfilePanel);

    public void Init()
    {
        Tween.KillAll(Group);
        Group.Alpha = 1;
    }

    /// <param name="sender">False hides the marker; true fades it in.</param>
    public void PlayShowAlpha(object? sender, EventArgs? args)
    {
        Group.Alpha = 0;
        if (sender is true)
            Group.FadeTo(1, 0.5f);
    }

    /// <summary>Shows the player that the marker leads to their profile; false when that guide is not due.</summary>
    public bool OpenProfileGuide() =>
        HasProfile
        && NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.UserInfo)
            .OnBeforeStepStart(_ => new GuideMergeEventData
            {
                GaoLiangGameObject = Node.Child("Canvas/Btn"),
                IsTargetFree = true,
            }) != null;

    /// <summary>The pin, turned about the picture, which stays upright.</summary>
    internal static Node Pin(float turn = 0) =>
        Kit.Box(
            76,
            76,
            Kit.Box(0, 0, Kit.Picture("Map/Pin").At(0, -10)).Turned(turn),
            Kit.Picture(HeadPicture.Fallback, 56).Named("Head").With(new HeadPicture())
        );

    internal static Node Build()
    {
        var group = new CanvasGroup();
        return Kit.Box(0, 0, Kit.Box(0, 0, Kit.Tappable(Pin(), OpenUserInfo).Named("Btn").At(0, 88)).Named("Canvas"))
            .Named("PosIndexTip")
            .With(MapOrder.Canvas(MapOrder.Marker), group, new LevelIndexTip(group));
    }

    private static void OpenUserInfo()
    {
        if (HasProfile)
            OpenPanelMangr.OpenUIWindow(ProfilePanel);
    }
}
