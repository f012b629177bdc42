/*
 * Shows the wheel offer in two places, the home screen and the shop. Both entrances take their
 * emblem and caption from WheelOffer and refill them in Init on each Open599Model event. The
 * offer's watcher raises that event about once a second, which keeps the remaining time current.
 * The home button also fills itself when enabled, while the shop column relies on a call to Init
 * or on the next event.
 */
using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Wheels;

/// <summary>The home screen's way into the <see cref="WheelOffer"/>.</summary>
public sealed class HomeBtn599 : Component
{
    private Image emblem = null!;
    private Label codition = null!;

    public static Node Build(Action open)
    {
        var button = new HomeBtn599();
        var entrance = HomeEntrance
            .Button(PaidWheelTier.Super.Emblem, "", open, Tone.Gold)
            .Named("Btn599")
            .Into(out button.codition)
            .With(button);
        // The emblem is looked up by its path because the entrance builder hands out only the
        // label. The path must match the tree that HomeEntrance builds.
        button.emblem = entrance.Child("Face/Icon").Require<Image>();
        return entrance;
    }

    public void Init()
    {
        emblem.Show(WheelOffer.Tier.Emblem);
        WheelOffer.Caption(codition);
    }

    /// <summary>
    /// Init runs at once as well, so that the button does not show its empty caption until the next
    /// event.
    /// </summary>
    protected override void OnEnable()
    {
        this.Listen(Init, EGameEvet.Open599Model);
        Init();
    }
}

/// <summary>The shop's column for the <see cref="WheelOffer"/>.</summary>
public sealed class pkUiTurntableEnter : Component, IShopEntrance
{
    private Image emblem = null!;
    private Label wheelName = null!;
    private Label codition = null!;
    private Button SpinBtn = null!;
    private Label spinText = null!;

    public void Init()
    {
        SpinBtn.Interactable = WheelOffer.IsOnShow;
        emblem.Show(WheelOffer.Tier.Emblem);
        wheelName.SetKey(WheelOffer.Tier.TitleKey);
        // Price is empty while spins are left or no price is known; TrimEnd then removes the space
        // left after the word.
        spinText.Text = $"{StrUtil.GetText("WHEEL_SPIN")} {WheelOffer.Price}".TrimEnd();
        WheelOffer.Caption(codition);
    }

    protected override void OnEnable() => this.Listen(Init, EGameEvet.Open599Model);

    /// <summary>
    /// No tier is passed on: the window picks its wheel from the same saved flag as
    /// WheelOffer.Tier, so it matches the emblem shown here.
    /// </summary>
    private static void Open599tPanel()
    {
        EventListenerManager.Trigger(EGameEvet.CloseShopPanel);
        OpenPanelMangr.OpenUIWindow(nameof(UITurntable599Panel));
    }

    [Template(nameof(pkUiTurntableEnter), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var row = new pkUiTurntableEnter();
        var column = ShopColumn
            .Build(
                PaidWheelTier.Super.TitleKey,
                Kit.Rays(336).At(0, 85),
                Kit.Picture(PaidWheelTier.Super.Emblem, 210).At(0, 85).Into(out row.emblem),
                Kit.Twinkles(210, 210).At(0, 85),
                Kit.Body("WHEEL_SHOP_PITCH").Sized(240, 80).At(0, -75),
                Kit.Text("", TextLook.Heading).Sized(240, 44).At(0, -142).Into(out row.codition),
                Kit.Primary("", Open599tPanel, new Vector2(220, 76))
                    .Wide(230)
                    .Named("WHEEL_SPIN")
                    .At(Edge.Bottom, 0, 59)
                    .Into(out row.SpinBtn)
                    .Into(out row.spinText)
            )
            .With(row);
        // ShopColumn makes the title itself, so its label is fetched afterwards. Init needs it,
        // because the title changes with the tier.
        row.wheelName = column.Child("Name").Require<Label>();
        return column;
    }
}
