/*
 * Leads the player through the rules one page at a time. Build fills the fields, and the number of
 * nodes under pictures sets the number of pages. Opening, going back and going on all end in Show,
 * which stores the page in mCount and redraws everything that depends on it. Going on from the
 * last page closes the window, as does a tap on the backdrop.
 */
namespace Veltrane.Game.Home;

/// <summary>How to play, in pages of a picture and a sentence. A tap beside the window closes it.</summary>
public sealed class pkPlayerMethodPanel : UiWindow
{
    private Node pictures = null!;
    private Label mPresentationText = null!,
        mNextText = null!,
        pageNumber = null!;
    private Button mBackButton = null!;

    /// <summary>The page that is shown, from 1.</summary>
    public int mCount { get; private set; }

    /// <summary>
    /// Counted from the built pictures, so another row in Pictures adds a page by itself, which
    /// then also needs its own GAMETECH_INFO_ text.
    /// </summary>
    public int mNum => pictures.Children.Count;

    public override void OpenWindow(object?[] param) => Show(1);

    public void ClickBackButton() => Show(Math.Max(1, mCount - 1));

    public void ClickNextButton()
    {
        // With seven pictures, a tap on page 6 shows page 7, and a tap on page 7 closes the
        // window.
        if (mCount < mNum)
            Show(mCount + 1);
        else
            ClickOther();
    }

    public void ClickOther() => CloseUIWindow();

    private void Show(int page)
    {
        mCount = page;
        // Pages count from 1 and the children from 0, so page 3 shows the child with index 2 and
        // hides the others.
        foreach (var (index, picture) in pictures.Children.Index())
            picture.Active = index == page - 1;
        mPresentationText.SetKey($"GAMETECH_INFO_{page}");
        mNextText.SetKey(page == mNum ? "GAMETECH_BUTTON_START" : "GAMETECH_BUTTON_NEXT");
        mBackButton.Interactable = page > 1;
        pageNumber.Text = $"{page} / {mNum}";
    }

    [Template(nameof(pkPlayerMethodPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<pkPlayerMethodPanel>(panel =>
            [
                Kit.Backdrop(panel.ClickOther),
                Kit.Window(
                    "GAMETECH_TITLT",
                    Kit.Medium,
                    [
                        Kit.Well(630, 200).AddChildren(Pictures()).Into(out panel.pictures),
                        Kit.Body("").Sized(630, 72).Into(out panel.mPresentationText),
                        Kit.Value("", TextLook.Caption).Into(out panel.pageNumber),
                        Kit.Footer(
                            Kit.Secondary("GAMETECH_BUTTON_LAST", panel.ClickBackButton).Into(out panel.mBackButton),
                            Kit.Primary("GAMETECH_BUTTON_NEXT", panel.ClickNextButton).Into(out panel.mNextText)
                        ),
                    ],
                    ribbon: Tone.Blue
                ),
                Kit.Text("GAMETECH_BTN_CLICKBLANK", TextLook.Light.Sized(22)).Pin(Edge.Bottom, 0, 24),
            ]
        );

    /// <summary>
    /// The order is the page order: the first row appears with GAMETECH_INFO_1, the second with
    /// GAMETECH_INFO_2. Moving a row without its text would pair a picture with the wrong sentence.
    /// </summary>
    private static Node[] Pictures() =>
        [
            Kit.Row(Card("s6"), Arrow(), Card("h7"), Arrow().Turned(180), Card("c8")),
            Kit.Row(Card("d13"), Arrow(), Card("s1"), Arrow(), Card("h2")),
            Kit.Row(Card("BackShell"), Arrow(), Card("d9")),
            Kit.Row(6, Card("h3"), Card("s4"), Card("d5"), Arrow(), Kit.Picture("Icons/CoinsMedium", 120)),
            Kit.Row(Card("c10"), Arrow(), Card("Joker"), Arrow(), Card("h4")),
            Kit.Row(40, Item(commonRewardType.goBackItem), Item(commonRewardType.addCardItem)),
            Kit.Row(Kit.Picture("Icons/Star", 110), Kit.Picture("Icons/Star", 150), Kit.Picture("Icons/Star", 110)),
        ];

    private static Node Card(string face) => Kit.Picture($"Cards/{face}", 114, 160);

    private static Node Arrow() => Kit.Picture("Kit/GlyphPlay", 40).Tinted(Palette.Wood);

    /// <summary>
    /// The enum's number is part of the picture's name, so renumbering commonRewardType would
    /// change which picture is asked for.
    /// </summary>
    private static Node Item(commonRewardType item) => Kit.Picture($"{ItemIcon.Atlas}/iconItem_{(int)item}", 140);
}
