using Veltrane.Game.Battle;

namespace Veltrane.Dev.Autoplay;

/// <summary>Gives the top card to a prop that wants it: to a lock at once, and to a chest when nothing merges. Favours the cards
/// that open a banner or an area lock.</summary>
public sealed class PropHabit : PlayHabit
{
    private const int OpensTheWay = 12;

    /// <summary>The props that would take the top card now.</summary>
    public static IEnumerable<TakingProp> Hungry =>
        Cards
            .PropsOf<TakingProp>()
            .Where(prop =>
                prop is { HasLeft: false, IsCovered: false }
                && BattleFieldRecycle.CurCard is { } top
                && prop.Accepts(top)
            );

    public override IEnumerable<CardGameElementBase> FirstTaps() => Hungry.OfType<SceneShuZiSuoController>();

    public override IEnumerable<CardGameElementBase> LastTaps() => Hungry;

    public override int Urgency(PokerTemplate card) =>
        Cards.PropsOf<BannerController>().Exists(banner => banner.CanUnlockBanner(card))
        || Cards.PropsOf<SceneAreaLockController>().Exists(area => area.IsUnlock(card.mergeCardData))
            ? OpensTheWay
            : 0;
}
