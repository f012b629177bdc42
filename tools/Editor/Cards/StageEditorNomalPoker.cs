/*
 * Edits a playing card whose rank, num, decides three things: whether the base class marks the
 * face with a question mark, which image it loads, and what PokerData the record gets.
 */
namespace Veltrane.Editor;

/// <summary>A playing card with a fixed suit, and a fixed or a random rank.</summary>
public sealed class StageEditorNomalPoker : StageEditorPokerBase
{
    private static readonly Color Doubled = new(1, 0.4f, 0.4f);

    public EPokerSuit pukeDecor = EPokerSuit.Clubs;

    /// <summary>
    /// The base default, Empty, would hide the face of a closed card.
    /// </summary>
    public StageEditorNomalPoker() => CardType = ECardType.Poker;

    /// <summary>The rank, or <see cref="PokerData.RandomOrder"/>.</summary>
    public int num
    {
        get;
        // Zero becomes an ace, and a rank above the king becomes a king.
        set => field = value == 0 ? Ranks.Ace : Math.Clamp(value, PokerData.RandomOrder, Ranks.King);
    } = Ranks.Ace;

    protected override bool IsDrawnInPlay => num == PokerData.RandomOrder;

    public override void SetSelectState(bool selected) => Tint = selected ? Doubled : Color.White;

    /// <summary>
    /// Seven of hearts gives h7.png.
    /// </summary>
    public override string LoadTextureDataInAsset() =>
        pukeDecor switch
        {
            EPokerSuit.Diamonds => "d",
            EPokerSuit.Spade or EPokerSuit.Black => "s",
            EPokerSuit.Hearts or EPokerSuit.Red => "h",
            _ => "c",
        } + $"{num}.png";

    protected override void Write(CreateCardDataBase record)
    {
        // The cast throws unless the record is an IFacedRecord.
        base.Write(record);
        (((IFacedRecord)record).PokerData, record.IsBig) = (new PokerData(pukeDecor, num), isBig);
    }
}
