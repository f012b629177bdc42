using Veltrane.Game.Battle;

namespace Veltrane.Dev.Autoplay;

/// <summary>Opens a lock as soon as it has a key, and uses a mirror when nothing else merges.</summary>
public sealed class RevealingHabit : PlayHabit
{
    public override IEnumerable<CardGameElementBase> FirstTaps() =>
        BattleCenter.HaveKeyOrLock(AdditionalEffectID.LockCard)
        && BattleCenter.HaveKeyOrLockCard(AdditionalEffectID.KeyCard) is { } key
            ? [key]
            : [];

    public override IEnumerable<CardGameElementBase> LastTaps() =>
        BattleCenter
            .FieldOperation.GetShowCardList()
            .Where(card => card.CurEffect is MirrorCardAdditionalEffectContoller { IsTrigger: false });
}
