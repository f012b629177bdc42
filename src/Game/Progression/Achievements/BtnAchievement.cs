/*
 * Builds the home button that opens AchievementPanel and keeps its badge at the number of
 * achievements with a step to claim. While enabled, it counts again on each of two refresh events.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Progression.Achievements;

/// <summary>The achievements' button on the home screen, with the number that can be claimed.</summary>
public sealed class BtnAchievement : Component
{
    private CountBadge RedPosintNode = null!;

    public static Node Build()
    {
        var button = new BtnAchievement();
        return HomeEntrance
            .Button("Achievement/entrance", "HOME_MEDALS", OpenTaskPanel, Tone.Coral)
            .With(button)
            .AddChildren(Kit.Badge().At(Edge.TopRight, -22, -16).Into(out button.RedPosintNode));
    }

    public static void OpenTaskPanel() => OpenPanelMangr.OpenUIWindow(nameof(AchievementPanel));

    public void SetFinishTaskTip() => RedPosintNode.Count = AchievementMangr.GetRewardCount();

    protected override void OnEnable()
    {
        this.Listen(SetFinishTaskTip, EGameEvet.RefreshUIAchievement, EGameEvet.RefreshUIByDataChange);
        // Progress may have changed while the button was disabled, so the count is taken at once.
        SetFinishTaskTip();
    }
}
