/*
 * Answers questions about the player by reading the save entities afresh on each call, and falls
 * back to the base class's answer, or to false, where an entity is missing. Language, coins and
 * price region bypass that fallback and come straight from their own sources.
 */
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Flow;

/// <summary>Tells the tables, texts and sounds about the player, from the save as far as it is loaded.</summary>
public sealed class SavedPlayerFacts : PlayerFacts
{
    public override SystemLanguage Language => SetDataEntity.TextLanguage;
    public override bool IsSoundOn => Saved<SetDataEntity>()?.SoundState ?? base.IsSoundOn;
    public override bool IsMusicOn => Saved<SetDataEntity>()?.BgmState ?? base.IsMusicOn;
    public override int BetLevel => Saved<PlayerDataEntity>()?.BattleDouble ?? base.BetLevel;
    public override int MapLevel => Saved<MapDataEntity>()?.LevelID ?? base.MapLevel;
    public override int Coins => PlayerItemManager.GetCoinCout();
    /// <summary>
    /// A missing entity gives null, and null == 1 is false, so this needs no base value.
    /// </summary>
    public override bool UsesNewPassTable => Saved<PlayerDataEntity>()?.IsNewPassTabel == 1;
    public override int CollectionType => Saved<MasterCollectionEntity>()?.CollectionType ?? base.CollectionType;
    public override string PriceRegion => PurchaseManager.Instance.IapCurrency;

    public override bool HasFinishedGuide(int guideId) =>
        Saved<PlayerGuideDataEntity>()?.CheckGuideIdFinish(guideId) == true;

    private static T? Saved<T>()
        where T : BaseEntity => SaveDataManager.Instance.GetData<T>();
}
