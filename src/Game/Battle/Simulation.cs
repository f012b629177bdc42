namespace Veltrane.Game.Battle;

/// <summary>Where the stage simulator, a tool that is not shipped, plugs into a level.</summary>
public static class Simulation
{
    public static IStageSimulator? Current { get; set; }

    public static bool IsEnable => Current != null;
}

/// <summary>What a level tells the stage simulator, in the order of an attempt, and the little that it asks.</summary>
public interface IStageSimulator
{
    /// <summary>The level takes no difficulty template, and calls <see cref="SetLevelGameDataVariantData"/> instead.</summary>
    bool ChoosesFaces { get; }

    /// <summary>Every bought card is to fit an open one.</summary>
    bool BoughtCardsFit { get; }

    /// <summary>A level's templates have been read; it may strike some out.</summary>
    void ProcessLevelGameDataVariant(Dictionary<int, FLevelGameDataVariant> variants);

    /// <summary>The level is loaded and about to be dealt.</summary>
    void EnterLevel();

    /// <summary>The cards lie in place and are about to turn.</summary>
    void SetLevelGameDataVariantData();

    void EnterBattling();

    void OperationRemoveCard();

    /// <summary>A card of the field goes onto the recycle pile.</summary>
    void SetOperationCard(PokerTemplate card);

    void PayComboReward();

    void SetComboRewardCard(IReadOnlyList<CardTemplate> addCards);

    /// <summary>Cards have been bought.</summary>
    void SetSkillAddCardNum();

    void SetAddCardPackageCard(CardTemplate context, IReadOnlyList<CardTemplate> addCards);

    /// <summary>A key or a lock has got its face.</summary>
    void ChangeVariantOData(PokerTemplate card);

    /// <summary>A butterfly has settled in the way of a run.</summary>
    void SetButterFlyImportanceCount();

    /// <summary>A long streak task lacks one card, which a joker could be.</summary>
    void TriggerMasterCardApplyScene();

    void GameWin();

    /// <summary>The leftover cards have paid out. No result is shown or kept.</summary>
    void TriggerSettlementUI();

    /// <summary>The board is empty; the simulator decides what comes next.</summary>
    void ReourceClear();
}
