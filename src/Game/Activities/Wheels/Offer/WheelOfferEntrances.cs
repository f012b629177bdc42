using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Wheels;

/// <summary>The home screen's way into the <see cref="WheelOffer"/>.</summary>
public sealed class HomeBtn599 : Component
{
    private Label codition = null!;

    public static Node Build(Action open)
    {
        var button = new HomeBtn599();
        return HomeEntrance
            .Button("Wheels/EmblemSuper", "", open, Tone.Gold)
            .Named("Btn599")
            .Into(out button.codition)
            .With(button);
    }

    public void Init() => WheelOffer.Caption(codition);

    protected override void OnEnable()
    {
        this.Listen(Init, EGameEvet.Open599Model);
        Init();
    }
}

/// <summary>The shop's column for the <see cref="WheelOffer"/>.</summary>
public sealed class pkUiTurntableEnter : Component, IShopEntrance
{
    private Label codition = null!;
    private Button SpinBtn = null!;

    public void Init()
    {
        SpinBtn.Interactable = WheelOffer.IsOnShow;
        WheelOffer.Caption(codition);
    }

    protected override void OnEnable() => this.Listen(Init, EGameEvet.Open599Model);

    private static void Open599tPanel()
    {
        EventListenerManager.Trigger(EGameEvet.CloseShopPanel);
        OpenPanelMangr.OpenUIWindow(nameof(UITurntable599Panel));
    }

    [Template(nameof(pkUiTurntableEnter), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build()
    {
        var row = new pkUiTurntableEnter();
        return ShopColumn
            .Build(
                "WHEEL_SUPER_TITLE",
                Kit.Showpiece("Wheels/EmblemSuper", 210).At(0, 85),
                Kit.Body("WHEEL_SHOP_PITCH").Sized(240, 80).At(0, -75),
                Kit.Text("", TextLook.Heading).Sized(240, 44).At(0, -142).Into(out row.codition),
                Kit.Primary("WHEEL_SPIN", Open599tPanel).At(0, -218).Into(out row.SpinBtn)
            )
            .With(row);
    }
}
