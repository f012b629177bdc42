using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>What lies on what in a level file.</summary>
public static class LevelGeometry
{
    public static float DepthOf(OCardData card) => card.CurTransform._position.Z;

    public static bool Touches(CardOutline? outline, OCardData card) => outline?.Overlap(CardOutline.Of(card)) > 0;

    public static bool Covers(OCardData card, OCardData below) =>
        DepthOf(card) < DepthOf(below) && Touches(CardOutline.Of(card), below);

    /// <summary>The cards that can't be played while something lies at this place: under it, directly or through others.</summary>
    public static HashSet<OCardData> Beneath(LevelGameData level, CardOutline? outline, float depth)
    {
        HashSet<OCardData> found = [];
        foreach (var card in level.OpreationCardDatas.Where(card => DepthOf(card) > depth).OrderBy(DepthOf))
        {
            if (Touches(outline, card) || found.Any(above => Covers(above, card)))
                found.Add(card);
        }
        return found;
    }
}
