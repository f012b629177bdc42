namespace Veltrane.Game.Battle;

/// <summary>One object in the column of an area lock.</summary>
public class AreaLockItemBase : Component
{
    /// <summary>Its place from the top, where the cap is 0.</summary>
    public int Index { get; set; }
}

/// <summary>A padlock of the column, which asks for a rank or for a suit.</summary>
public sealed class AreaLockItemG(SpriteRenderer lockSprite) : AreaLockItemBase
{
    public AreaUnlockType UnlockType { get; private set; }

    public EPokerSuit CurPokerSuit => SceneAreaLockController.GetPokerSuit(UnlockType);

    public int CurPokerValue => UnlockType <= AreaUnlockType.K ? (int)UnlockType : 0;

    public void Init(AreaUnlockType type)
    {
        UnlockType = type;
        TolvikTools.SetSprite(lockSprite, "AreaLock", $"{type}_lock");
    }

    /// <summary>A joker has no rank, like a suit's padlock, and so opens any of those.</summary>
    public EAreaLockType Match(MergeCardData card) =>
        card.CardValue == CurPokerValue && card.MergeCardType != EMergeCardType.CommonCard ? EAreaLockType.Number
        : card.CardSuit == CurPokerSuit ? EAreaLockType.Suit
        : EAreaLockType.Non;
}
