namespace Veltrane.Game.Progression.Collections;

/// <summary>A tier as a stamp with its reward, over its number. Once reached, it is postmarked.</summary>
public sealed class MasterCollectionRewardItem : Component
{
    public const float NumberY = -104;

    private Image icon = null!;
    private Label textCount = null!,
        textIndex = null!;
    private Node finishTip = null!,
        finishTip1 = null!;

    public static Node Build()
    {
        var cell = new MasterCollectionRewardItem();
        return new Node(
            nameof(MasterCollectionRewardItem),
            Kit.Picture("MasterCollection/stamp").At(0, 32),
            Kit.Picture("Icons/Gift", 92).At(0, 52).Into(out cell.icon),
            Kit.Value("", TextLook.Outlined).Sized(116, 36).At(0, -20).Into(out cell.textCount),
            Kit.Picture("MasterCollection/postmark")
                .At(14, 66)
                .AddChildren(Kit.Picture("Kit/Tick", 64).At(20, 0))
                .Into(out cell.finishTip),
            Kit.Picture("Kit/RoundPurple", 54).At(0, NumberY),
            Kit.Picture("Kit/RoundGold", 54).At(0, NumberY).Into(out cell.finishTip1),
            Kit.Value("", TextLook.Outlined).At(0, NumberY + 3).Into(out cell.textIndex)
        ).With(cell);
    }

    /// <param name="index">The tier's number, from 1.</param>
    public void Init(int index, FMasterCollectionData tier, bool isReached)
    {
        (textIndex.Text, textCount.Text) = ($"{index}", "x0");
        finishTip.Active = finishTip1.Active = isReached;
        if (tier.Rewards is not [var first, ..])
            return;
        ItemIcon.Show(icon, first.Id);
        textCount.Text = first.Id == (int)commonRewardType.coin ? Kit.Grouped(first.Num) : $"x{first.Num}";
    }
}
