/*
 * Answers the battle's questions during an attempt and writes what happens into the attempt's
 * record. EnterLevel opens the record, SetLevelGameDataVariantData picks the faces, EnterBattling
 * starts the player after a short wait, and GameWin and TriggerSettlementUI close the record. In
 * between, small hooks count events. While a layout is being generated they also add the faces
 * drawn later to it, so that a replay can bring the same ones. EnterLevel must come first, since
 * the others work on the latest record.
 */
using Newtonsoft.Json;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Simulator;

// What the battle tells and asks during an attempt.
public sealed partial class StageSimulator
{
    /// <summary>The wait before the first move, in units of the time scale.</summary>
    private const float SettlingTime = 0.6f;

    /// <summary>
    /// Stays out of the records, because EnterBattling copies a template's id only outside the
    /// generating schema, and only that schema has replays.
    /// </summary>
    private const int ReplayTemplateId = -1;

    /// <summary>
    /// Set by EnterLevel for the level just entered, and null when the table has no row for it.
    /// </summary>
    private StageInfoSimulatorData? StageInfoSimulatorData;
    private RunCounter? runs;

    public bool ChoosesFaces => Schema != SimulationSchema.InitialDifficultyVerify;

    public bool BoughtCardsFit => Schema == SimulationSchema.Nomal;

    /// <summary>
    /// Made on first use and then kept for all attempts. It gets a function instead of a record, so
    /// it follows Current from one attempt to the next.
    /// </summary>
    private SimulatorPlayer Player => field ??= new(settings, () => Current);

    /// <summary>The record of the attempt under way, which may be a replay.</summary>
    private StageSimulationData? Current => StageSimulationDataS.Peek()?.WithReplays.Last();

    /// <summary>The layout that is being made, and which takes in every face that is drawn later.</summary>
    private LevelGameDataVariant? Layout => IsGenerating ? Current?.LevelGameDataVariant : null;

    /// <summary>
    /// Files the new record under the layout it replays, or else as an entry of its own. From then
    /// on Current points to it. The card counts are taken here, before play changes them.
    /// </summary>
    public void EnterLevel()
    {
        var level = GameDataCenter.LevelGameData!;
        var record = new StageSimulationData
        {
            StageId = GameDataCenter.GameStageLevelID,
            SimulationCount = CurStageSimulationCount,
            IsReplay = isReplaying,
            OperationDefaultCardCount = level.OpreationCardDatas.Count,
            DealCardDefaultCount = level.DealCardDatas.Count,
        };
        if (Schema != SimulationSchema.Nomal)
            record.InitDifficulty = GameDataCenter.StageInfoData?.hardInitID ?? 0;
        (isReplaying ? StageSimulationDataS[^1].VerifyDataList : StageSimulationDataS).Add(record);
        StageInfoSimulatorData = StageInfoSimulatorC.GetDataById(record.StageId);
        runs = new RunCounter(record);
        Player.StartWaiting();
    }

    /// <summary>
    /// Keeps only the templates of the wanted difficulties. In modern .NET, Dictionary.Remove
    /// leaves a running enumeration valid, so the lazy query can go on; adding an entry here would
    /// make it throw.
    /// </summary>
    public void ProcessLevelGameDataVariant(Dictionary<int, FLevelGameDataVariant> variants)
    {
        if (Schema != SimulationSchema.Verify || settings.SetTemplateDifficultyS.Count == 0)
            return;
        foreach (var (id, _) in variants.Where(row => !settings.SetTemplateDifficultyS.Contains(row.Value.difficulty)))
            variants.Remove(id);
    }

    /// <summary>
    /// Verify takes the template whose turn it is, and a replay takes the layout that JudgeLayout
    /// saved as text. That text is read anew each time, so no replay can pass its changes on to the
    /// next. Otherwise new faces are generated and kept in the record, where the later hooks add to
    /// them.
    /// </summary>
    public void SetLevelGameDataVariantData()
    {
        var record = StageSimulationDataS[^1];
        if (Schema == SimulationSchema.Verify)
            BattleCenter.SetLevelGameDataVariant(LevelGameDataVariantC.Data![CurTempleteSimulationID]);
        else if (isReplaying)
            BattleCenter.SetLevelGameDataVariant(
                new()
                {
                    id = ReplayTemplateId,
                    difficulty = record.Difficulty,
                    LevelGameData = JsonConvert.DeserializeObject<LevelGameDataVariant>(record.CardData)!,
                }
            );
        else
        {
            var generator = new SimulatorPokerGenerateManager(new(settings.Generator, StageInfoSimulatorData));
            record.LevelGameDataVariant = generator.Start();
            // Counts only the segments that hold at least one operation card.
            record.SetSegmentNum = generator
                .SimulatorPokerGenerateAreaList.SelectMany(area => area.SegmentDatas)
                .Count(segment => segment.OperationCardNum > 0);
        }
    }

    /// <summary>
    /// The flag keeps the player from making moves until the cards have settled, which takes 0.6 *
    /// 8 = 4.8 game seconds at the default scale. The delayed action holds on to this record, so
    /// the start is noted on the attempt that asked for it.
    /// </summary>
    public void EnterBattling()
    {
        if (Current is not { } record)
            return;
        if (Schema != SimulationSchema.Nomal && GameDataCenter.FLevelGameDataVariant is { } template)
            (record.TemplateId, record.TemplateDifficulty) = (template.id, template.difficulty);
        Player.IsReadyEnterBattle = true;
        BattleCenter.Delay(
            SettlingTime * Clock.Scale,
            () =>
            {
                record.StageSimulatorStart();
                Player.IsReadyEnterBattle = false;
                Player.StartWaiting();
            }
        );
    }

    public void OperationRemoveCard() => Player.NoteProgress();

    public void SetOperationCard(PokerTemplate card) => runs?.NoteFace(card);

    public void PayComboReward() => Current?.ContinuousStrikeNum += 1;

    /// <summary>
    /// Counts all the cards given, but adds only those with a face to the layout, and no entry at
    /// all when none has one.
    /// </summary>
    public void SetComboRewardCard(IReadOnlyList<CardTemplate> addCards)
    {
        Current?.ComboCardNum += addCards.Count;
        if (FacesOf(addCards) is [_, ..] faces)
            Layout?.CData.Add(faces);
    }

    public void SetSkillAddCardNum() => Current?.DealCardAddNum += 1;

    /// <summary>
    /// Stores the faces with the index of the card that brought them, which ties them to that card
    /// in the layout.
    /// </summary>
    public void SetAddCardPackageCard(CardTemplate context, IReadOnlyList<CardTemplate> addCards)
    {
        if (context.StageCardDataBase is { } package && FacesOf(addCards) is [_, ..] faces)
            Layout?.AData.Add(new() { i = package.CardIndexID, ADD = faces });
    }

    public void ChangeVariantOData(PokerTemplate card)
    {
        if (card.StageCardDataBase is { } record)
            Layout?.ChangeODataByData(
                new()
                {
                    i = record.CardIndexID,
                    S = card.PokerSuit,
                    O = card.PokerValue,
                },
                isAdd: true
            );
    }

    public void SetButterFlyImportanceCount() => Current?.ButterFlyImportanceCount += 1;

    /// <summary>
    /// Chains of 3 and 5 cards count as 5. Without a chain DefaultIfEmpty supplies a 0, where Max
    /// alone would throw.
    /// </summary>
    public void TriggerMasterCardApplyScene()
    {
        var chains = OperationCardProbability.GetHighCardList(BattleCenter.FieldOperation.GetShowCardList());
        Current?.CountJokerChance(chains.Select(chain => chain.Count).DefaultIfEmpty().Max());
    }

    public void GameWin()
    {
        runs?.Finish();
        Current?.StageSimulatorEnd();
    }

    public void TriggerSettlementUI() =>
        Current?.Settle(UIBattelPanel.StarCount, BattleStarScore.StarScoreDic, GameDataCenter.MaxBranch);

    /// <summary>
    /// Leaves out cards that are not poker cards or have no merge data. The callers take an empty
    /// list to mean that there is nothing to store.
    /// </summary>
    private static List<DPokerData> FacesOf(IEnumerable<CardTemplate> cards) =>
        [
            .. cards
                .OfType<PokerTemplate>()
                .Where(card => card.mergeCardData != null)
                .Select(card => new DPokerData { S = card.PokerSuit, O = card.PokerValue }),
        ];

    private void DealFlopStart(object? sender, EventArgs? args)
    {
        if (sender is not CardTemplate card)
            return;
        // Before the first EnterLevel there is no counter, and then the mirror type is not taken
        // from the player either, since ?. skips the arguments too.
        runs?.Draw(card.CreateType, card.cardType == ECardType_new.normalPoker, Player.TakeMirrorMergeType());
        if (BattleCenter.GetDealCardCount == 0)
            SimulatorPlayer.UseSkillAddCard();
    }

    /// <summary>
    /// Passes on the layer of the merged card, null if it has no stage data, and how many field
    /// cards lie uncovered at that moment.
    /// </summary>
    private void OperationMergeStart(object? sender, EventArgs? args)
    {
        if (sender is CardTemplate card)
            runs?.Merge(
                card.StageCardDataBase?.SortLayer,
                BattleCenter.GetFieldOperationCards().Count(other => !other.IsCovered)
            );
    }
}
