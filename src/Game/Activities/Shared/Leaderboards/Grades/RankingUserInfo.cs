/*
 * Shows the player's rank on the star board with the picture of their grade. The template leaves
 * the number blank and the picture at grade 1, and OpenWindow fills in both from local data.
 */
namespace Veltrane.Game.Activities;

/// <summary>The player's grade, with their rank on the star board.</summary>
public sealed class RankingUserInfo : UiWindow
{
    private Label RankLevel = null!;
    private Image RankIcon = null!;

    public override void OpenWindow(object?[] param)
    {
        RankLevel.Text = $"{RankingController.RankData.RankData.self_rankinglist.ranking}";
        // The picture follows the user's stored grade level, not the rank above; without a table
        // row it stays unchanged.
        if (GradeCoinC.GetDataByID(UserDataEntity.Current.UserRankLevel) is { } grade)
            RankIcon.Show($"Ranking/{grade.pictureIcon}");
    }

    [Template(nameof(RankingUserInfo), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<RankingUserInfo>(
            "RANK_OWN_TITLE",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Ranking/grade1", 150).Into(out panel.RankIcon),
                    Kit.Value("", TextLook.Prize).Into(out panel.RankLevel),
                ]
        );
}
