namespace Veltrane.Game.Battle;

/// <summary>Tells which card has reached the recycle pile, and how.</summary>
public sealed class MergeCardDataEx(MergeCardData? mergeCardData, ERecyclePushType pushType) : EventArgs
{
    public MergeCardData? MergeCardData { get; } = mergeCardData;
    public ERecyclePushType PushType { get; } = pushType;
}
