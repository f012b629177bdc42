using Veltrane.Game.Battle;

namespace Veltrane.Dev.Checks;

/// <summary>What the activities that put their tokens on cards need of a map level.</summary>
public static class CollectorRules
{
    /// <summary>How many more plain, unlinked, faceless cards the highest bet would mark than the level shows at the deal.</summary>
    public static int MarkableCardsMissing(LevelGameData level) =>
        (int)LevelbetC.GetDataList().Max(bet => bet.card)
        - level.OpreationCardDatas.Count(card =>
            card
                is {
                    CardID: ECardType.Empty,
                    AdditionalEffectID: AdditionalEffectID.Non,
                    CardBackId: not ECardBackID.Jingxi,
                    connectCardIds: [],
                    TagID: ECardTagID.Non
                }
            && CharacterPropRules.BoardOf(card) == 0
        );
}
