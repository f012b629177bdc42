/*
 * Takes a level from its data to the opening flop. LoadLevelGameData, NextLevel and GameRetry all
 * go through ReadLevel, which either starts the level or abandons it. StartGame resets the fields,
 * scores and counters and then asks the state machine for the deal. DealCard flies the cards in,
 * and InitFlyDealCardFinsh waits for the scene props, gives the cards their faces and asks for the
 * flop. ReadLevelGameDataVariant must have chosen the template before that, as the faces come from
 * it.
 */
namespace Veltrane.Game.Battle;

// Reading the level and dealing it.
public sealed partial class BattleCenter
{
    private const string HudName = "pkUIFightPanel";
    private const int MaxRankShift = 12;

    /// <summary>The deal pile starts this long before the field has landed.</summary>
    private const float DealOverlap = 1;

    /// <summary>
    /// The first load has to add the battle panel, so StartGame waits until that panel exists and
    /// has been set up. If the panel is refused, the level is abandoned just as after a failed
    /// read.
    /// </summary>
    public static void LoadLevelGameData(int level) =>
        ReadLevel(
            level,
            nameof(LoadLevelGameData),
            () =>
                UIManager.Instance.AddUI(
                    HudName,
                    panel =>
                    {
                        uiBattelPanel = panel.Require<UIBattelPanel>();
                        uiBattelPanel.Init();
                        StartGame();
                    },
                    refused: AbandonLevel
                )
        );

    public static void NextLevel(int level) => ReadLevel(level, nameof(NextLevel), Restart);

    public static void GameRetry() => ReadLevel(_curLevel, nameof(GameRetry), Restart);

    /// <summary>Apologises for a level that can't be loaded, and leaves the player on the map.</summary>
    public static void AbandonLevel()
    {
        // Reached from a failed read as well as from a refused panel, so uiBattelPanel may still
        // be null below.
        UIManager.Instance.HideScreenMask();
        UIManager.Instance.RemoveUI(uiBattelPanel?.Node, isLoadind: false);
        GameDataCenter.StareSkillList.Clear();
        EntryDeposit.Return();
        Ask(EGameFsmCondition.LobbyFinish);
        LevelLoadNotice.Show();
    }

    public static void StartGame()
    {
        // The previous attempt is ended before its state is overwritten by the resets that follow.
        EndAttempt();
        (_isDecided, StageEnd) = (false, new());

        // Only now is it known whether the level has boards, which bring a background of their own.
        BattleScene.Instance.Init(loadOver: null);
        FieldOperation.StartGame();
        FieldStorageTank.StartGame();
        FieldRecycle.StartGame();
        BirthManager.ShowBorder();
        GameDataCenter.WinDealCoin = 0;
        GameDataCenter.ClearData();
        BattleUndoManager.Instance.StartGame();
        AdsManager.EnterLevel();
        SpecialCardProbability.EnterLevel();
        CardProbability.EnterLevel();
        BattleStarScore.Init();
        BattleRewardCoin.Init();
        BattleComboReward.Init();
        AdditionalEffectManager.StartGame();
        AwardLevelManager.Instance.ClearData();

        // Shares the entry time out among the field's cards: 20 cards and a time of 1 give 0.05
        // each. Max keeps an empty field from dividing by zero.
        FieldOperationTimer =
            CardTweenConfig.Instance.CardOperationFieldConfig.EnterTime / Math.Max(Level.OpreationCardDatas.Count, 1);
        BattleNormalPokerRepository.Init(Level.FixedFaces(big: false));
        BattleBigPokerRepository.Init(Level.FixedFaces(big: true));
        Simulation.Current?.EnterLevel();
        Ask(EGameFsmCondition.DealCard);
    }

    /// <summary>Chooses the level's difficulty template, and answers whether there is one.</summary>
    public static void ReadLevelGameDataVariant(Action<bool> readCallBack) =>
        LevelGameDataVariantC.Read(
            Simulation.Current is { ChoosesFaces: true } ? null : Level.LevelID,
            isRead =>
            {
                // A failed read stores null, so no template of an earlier level lingers.
                var variant = GameDataCenter.FLevelGameDataVariant = isRead
                    ? LevelGameDataVariantC.GetLevelGameDataVariant()
                    : null;
                GameDataCenter.IsUseStagePokerData = variant != null;
                // The shift stays 0 without a template and in a simulation.
                GameDataCenter.FLevelGameDataVariantCardChangeOrder =
                    variant != null && !Simulation.IsEnable ? Rng.Range(1, MaxRankShift + 1) : 0;
                readCallBack(variant != null);
            }
        );

    public static void DealCard()
    {
        var timing = CardTweenConfig.Instance.CardOperationFieldConfig;
        var fieldLanded = IsMovingLevel ? timing.StageMoveEnterTime : timing.EnterTime + timing.FlyTime;
        FieldOperation.InitFlyCards(Level.OpreationCardDatas);
        // A field that lands after 2.5 starts the pile at 1.5; one that lands within the overlap
        // starts it at once, as Max rules out a negative delay.
        Delay(Math.Max(fieldLanded - DealOverlap, 0), () => FieldDeal.InitFlyCards(Level.DealCardDatas));
    }

    public static void InitFlyDealCardFinsh()
    {
        if (IsAwardLevel)
            AwardLevelManager.Instance.PlayAwardLevelStartEff();
        // ShowSceneProps returns how long to wait, and the cards get their faces only after that.
        Delay(
            ScenePropsManager.Instance.ShowSceneProps(),
            () =>
            {
                FieldOperation.CardsRelation();
                // A simulator that chooses faces goes first, even where a template has been
                // loaded.
                if (Simulation.Current is { ChoosesFaces: true } simulator)
                    simulator.SetLevelGameDataVariantData();
                else if (GameDataCenter.IsUseStagePokerData)
                    SetLevelGameDataVariant(GameDataCenter.FLevelGameDataVariant);
                uiBattelPanel?.PropCounters.InitSceneProps();
                Ask(EGameFsmCondition.OpeningFlop);
                FieldOperation.InitAllConnectRope();
            }
        );
    }

    /// <summary>Tells each card which face the template has in store for it.</summary>
    public static void SetLevelGameDataVariant(FLevelGameDataVariant? fLevelGameDataVariant)
    {
        // Without template data the cards keep the faces they have.
        if (fLevelGameDataVariant?.LevelGameData is not { } faces)
        {
            DebugEx.Log($"该关卡：{GameDataCenter.StageInfoData?.id} 没有牌局模板数据");
            return;
        }

        uiBattelPanel?.SetStageSimuText(
            $"关卡id:{Level.LevelID} 模板ID:{fLevelGameDataVariant.id} 模板难度:{fLevelGameDataVariant.difficulty}"
        );
        GameDataCenter.FLevelGameDataVariant = fLevelGameDataVariant;
        GameDataCenter.IsUseStagePokerData = true;
        foreach (var card in FieldOperation.GetCards().OfType<PokerTemplate>())
        {
            // Field cards are matched by their index, so the order of the template's entries
            // doesn't matter here.
            if (faces.OData.Find(entry => entry.i == card.StageCardDataBase?.CardIndexID) is { } face)
                card.CardData = Shifted(face.S, face.O);
        }
        // Pile cards are matched by position, and Zip stops at the shorter list. A pile card that
        // is no poker card still uses up its face, which keeps the later ones in step.
        foreach (var (card, face) in FieldDeal.GetCards().Zip(faces.DData))
            (card as PokerTemplate)?.CardData = Shifted(face.S, face.O);

        // Field and pile both pass through here, so their ranks are changed by the same rule.
        static PokerData Shifted(EPokerSuit suit, int rank) =>
            new(suit, LevelGameDataVariantC.GetCardChangeOrder(rank));
    }

    private static void ReadLevel(int level, string entry, Action loaded)
    {
        // Stored before the read, so that GameRetry asks for this level even if the read fails.
        _curLevel = level;
        GameDataCenter.ReadLevel(isRead =>
        {
            if (isRead)
            {
                loaded();
                return;
            }
            DebugEx.LogError($"BattleCenter {entry} 加载关卡{level} 失败");
            AbandonLevel();
        });
    }

    /// <summary>
    /// Unlike the first load, the panel is already there, so it is set up again after StartGame has
    /// reset what it may show.
    /// </summary>
    private static void Restart()
    {
        StartGame();
        uiBattelPanel?.Init();
    }
}
