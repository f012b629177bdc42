/*
 * Builds a dialog with a row of cards, one for each grade from 1 to 4. A card starts with the
 * pictures of grade 1 and no amount, and fills itself from its grade's table row whenever it is
 * enabled.
 */
using System.Text.RegularExpressions;

namespace Veltrane.Game.Activities;

/// <summary>Lists the grades and what each pays.</summary>
public sealed class RankingTip : BaseUiWindow
{
    private const int Grades = 4;

    [Template(nameof(RankingTip), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<RankingTip>(
            "RANK_GRADES_TITLE",
            Kit.Large with
            {
                Y = Kit.Medium.Y,
            },
            _ => [Kit.Row(Enumerable.Range(1, Grades).Select(RankingTipItem.Build))]
        );
}

/// <summary>One grade of the list.</summary>
public sealed class RankingTipItem(int RankingLevel) : Component
{
    private Image ImageLevelTip = null!,
        ImageLevelIcon = null!;
    private Label RewardTip = null!;

    public static Node Build(int grade)
    {
        var item = new RankingTipItem(grade);
        return Kit.Card(200, 270)
            .AddChildren(
                Kit.Picture("Ranking/grade1", 140).At(0, 50).Into(out item.ImageLevelIcon),
                Kit.Picture("Ranking/gradeStars1", 150, 40).At(0, -44).Into(out item.ImageLevelTip),
                Kit.Amount("Icons/Coin", style: TextLook.Number.Sized(21)).At(0, -92).Into(out item.RewardTip)
            )
            .With(item);
    }

    protected override void OnEnable()
    {
        // Without a table row the card keeps what it was built with.
        if (GradeCoinC.GetDataByID(RankingLevel) is not { } grade)
            return;
        ImageLevelTip.Show($"Ranking/{grade.wordIcon}");
        ImageLevelIcon.Show($"Ranking/{grade.pictureIcon}");
        // Only the digits are regrouped, so whatever stands between the bounds of the range
        // survives. Nine digits always fit an int; a longer run would be matched, and grouped, in
        // pieces.
        RewardTip.Text = Regex.Replace(grade.coinRange, @"\d{1,9}", bound => Kit.Grouped(int.Parse(bound.Value)));
    }
}
