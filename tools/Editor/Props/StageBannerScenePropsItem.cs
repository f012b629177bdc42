/*
 * Fits the banner's picture to the width and suits parsed from the prop's parameters. UpdateShow
 * resizes the collision box and cloth, moves the left roll, then replaces the suit cards of the
 * last call with new ones. It reads the parameters through Fields, not from its argument, and
 * leaves everything as it was if the picture is missing or the parameters do not parse.
 */
namespace Veltrane.Editor;

/// <summary>A banner, unrolled to its width and with its suits in their order.</summary>
public sealed class StageBannerScenePropsItem : StageScenePropsItem
{
    private const string Marker = "EFF_UI_YaPai_Card";
    private const float ClothHeight = 1.46f;
    private const float FirstInset = 0.7f;

    private readonly List<Node> cards = [];

    public List<HuaName> shunxu { get; private set; } = [];

    public override void UpdateShow(StageScenePropsData record)
    {
        if (propsItemGo is not { } banner || BannerController.Parse(Fields) is not var (width, suits))
            return;
        shunxu = suits;

        var (scroll, box, area) = (
            banner.Child("point"),
            banner.Require<CollisionBox>(),
            BannerController.AreaOf(width)
        );
        (box.Center, box.Size) = (area.Centre.WithZ(), area.Size.WithZ(box.Size.Z));
        scroll.Child("BG").Require<SpriteRenderer>().Size = new(width, ClothHeight);
        scroll.Child("GunZhou_L").LocalPosition = new(-width, 0, 0);
        banner.Child("Clouds").Active = scroll.Child("EFF_UI_YaPai_01").Active = false;

        cards.ForEach(card => card.DestroyNow());
        cards.Clear();
        // Shares the width beyond the least among the gaps, so the last of several cards ends at
        // FirstInset - LeastWidth whatever the width. Max keeps a single suit from dividing by
        // zero. With width 5 the first card lies at 0.7 - 5 = -4.3.
        var spacing = (width - BannerController.LeastWidth) / Math.Max(1, shunxu.Count - 1);
        foreach (var (index, suit) in shunxu.Index())
        {
            if (StageEditorTool.AddItem(scroll, Marker, Order, Messages.PropNotLoaded) is not { } card)
                return;
            card.LocalPosition = new(FirstInset - width + spacing * index, 0, 0);
            card.Child("Card").Require<SpriteRenderer>().Sprite = Sprite.Named($"YaPai/{suit}");
            cards.Add(card);
        }
    }
}
