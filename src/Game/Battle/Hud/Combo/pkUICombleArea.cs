/*
 * Draws the combo strip as a plate with a fixed set of slots, of which SetCardCount shows as many
 * as the task needs. Merges light slots through Light, either one at a time with ShowComboAnim or
 * all again with ShowComboCount. The head start from a win streak fills the first slots, so merges
 * are placed after it. Tapping the strip opens CombleTipPanel.
 */
namespace Veltrane.Game.Battle;

/// <summary>The strip that shows how far the current combo task has come. It grows to the left of its prize.</summary>
public sealed class pkUICombleArea : Component
{
    /// <summary>More than the longest task.</summary>
    public const int Slots = 8;

    /// <summary>
    /// A strip of five slots is 5 * 38 + 80 = 270 wide, and its last slot lies at 31 + 4 * 38 =
    /// 183.
    /// </summary>
    private const float SlotWidth = 38;
    private const float RoomForPrize = 80;
    private const float FirstSlotX = 31;

    /// <summary>What the combo guides highlight.</summary>
    public Node GuideNode = null!;

    private Node bj = null!;

    /// <summary>
    /// Filled by Build in slot order, so a position in the list is also the slot's index.
    /// </summary>
    public List<pkUIComboCard> pkUIComboCards { get; } = [];

    /// <summary>
    /// From 0 to 2: four wins in a row give 1, five or more give 2.
    /// </summary>
    private static int InitialCombo => GameDataCenter.GetInitCombCount();

    public static Node Build()
    {
        var area = new pkUICombleArea();
        var strip = Kit.Plate("Kit/Pill", 5 * SlotWidth + RoomForPrize, 58, scale: 1.1f)
            .Named("ComboStrip")
            .Blocking()
            .With(new Button(area.OnOpenCombTip))
            .Pin(Edge.Right)
            .Into(out area.bj);
        // Every slot is made up front; SetCardCount later only switches them on or off.
        for (var i = 0; i < Slots; i++)
            strip.AddChildren(
                pkUIComboCard
                    .Build(i)
                    .At(Edge.Left, FirstSlotX + i * SlotWidth)
                    .Set<pkUIComboCard>(area.pkUIComboCards.Add)
            );
        strip.AddChildren(Kit.Layer(nameof(GuideNode)).Hidden().Into(out area.GuideNode));
        return new Node(nameof(pkUICombleArea), strip).With(area);
    }

    public void ResetCombCard() => pkUIComboCards.ForEach(card => card.ResetCard());

    public void SetCardCount(int count)
    {
        // Expects at most Slots: beyond that the plate would widen with no slot to fill it.
        pkUIComboCards.ForEach(card => card.Node.Active = card.CardIndex < count);
        bj.Size = bj.Size with { X = count * SlotWidth + RoomForPrize };
    }

    /// <summary>Lights the slot of one merge.</summary>
    public void ShowComboAnim(BattleCobmInfo? step)
    {
        // Merges count from 1 and slots from 0. With a head start of 2, the first merge lights
        // index 2.
        if (step is { count: >= 0 and <= Slots })
            Light(InitialCombo + step.count - 1, step.card);
    }

    /// <summary>Lights the first slots again from the latest merges, the oldest first.</summary>
    public void ShowComboCount(int count)
    {
        if (count >= Slots)
            return;
        // GetComboInfo counts back from the latest merge. With a head start of 1 and a count of 4,
        // slots 1, 2 and 3 take the merges 3, 2 and 1 back.
        for (var index = InitialCombo; index < count; index++)
            Light(index, BattleComboReward.GetComboInfo(count - index)?.card);
    }

    public void ShowInitComboCount(int count)
    {
        // A count of Slots or more marks nothing, as in ShowComboCount.
        foreach (var card in pkUIComboCards.Take(count < Slots ? count : 0))
            card.ComboGuideFinish();
    }

    public void HideComboAnim(int position) => pkUIComboCards.ElementAtOrDefault(position)?.HideDoubleHitAnim();

    /// <summary>Empties every slot after the first <paramref name="count"/>.</summary>
    public void ShowFullComboAnim(int count)
    {
        foreach (var card in pkUIComboCards.Skip(count))
            card.HideDoubleHitAnim();
    }

    public void OnOpenCombTip()
    {
        // Taps in any other game state are ignored, so the window can't open while the level is
        // busy elsewhere.
        if (GameMain.CurGameFsmState == EGameFsmState.Operation)
            OpenPanelMangr.OpenUIWindow(nameof(CombleTipPanel));
    }

    private void Light(int index, CardTemplate? merged)
    {
        // An index below zero or past the last slot is passed over without an error, so callers
        // need not check the range.
        if (pkUIComboCards.ElementAtOrDefault(index) is not { } card)
            return;
        card.SetFullImage(merged);
        card.ShowDoubleHitAnim();
    }
}
