namespace Veltrane.Game.Battle;

/// <summary>
/// Runs an award level: every playing card of the field carries a coin, which pays the streak's length times a base
/// award when the card merges.
/// </summary>
public sealed class AwardLevelManager : DravikSingletion<AwardLevelManager>
{
    private const float FlightInterval = 0.7f;
    private const float TextDelay = 0.2f;

    private static readonly Vector3 TextOffset = new(140, 0, 0);

    /// <summary>Each card's coin and the card's place in the field, by the card's id.</summary>
    private readonly Dictionary<string, (Node Icon, Vector3 Position)> allCoinIcons = [];

    private Tween? tweenAwardText;
    private bool isPlayAwardTextAnim = true;

    public bool Enable { get; private set; }

    public int GetBaseAward => ConstConfig.mData.award;

    /// <summary>The coins that this level's cards have paid.</summary>
    public int m_AllAward { get; private set; }

    public int GetAllAward() => m_AllAward;

    public void ClearData()
    {
        LevelBattle();
        m_AllAward = 0;
    }

    public void InitAwardIcon()
    {
        (m_AllAward, Enable) = (0, true);
        EventListenerManager.Register(EGameEvet.OperationMergeStart, GetCoinAward);
        GenerateAwardIcon(
            BattleCenter.GetFieldOperationCards().Where(card => card.cardType == ECardType_new.normalPoker)
        );
    }

    public void GenerateAwardIcon(IEnumerable<CardTemplate> cards)
    {
        allCoinIcons.Clear();
        foreach (var card in cards)
            AddIcon(card);
    }

    /// <summary>Gives a card's coin to the one that takes its place.</summary>
    public void PassIcon(CardTemplate from, CardTemplate to)
    {
        if (allCoinIcons.Remove(from.ID))
            AddIcon(to);
    }

    public void PlayAwardLevelStartEff() =>
        UIManager.Instance.PlayFullScreenEffect(
            AwardLevelArt.CoinRain,
            PrefabType.Effect,
            _ => AudioManager.PlaySound("award_gold")
        );

    /// <summary>On a player's first award level, explains the first coin on show.</summary>
    public void EnterBattling(List<CardTemplate> cards)
    {
        if (cards.Find(card => !card.IsHide) is { } shown)
            OpenGuide(shown, null);
    }

    public void OpenGuide(CardTemplate card, Action? callback)
    {
        if (!NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.AwardGuide))
            BoardGuide.PointAt(card, (int)EGuideID.AwardGuide, completed: callback);
    }

    public void TrySetAwardIconActive(string key, bool show)
    {
        if (Enable && allCoinIcons.TryGetValue(key, out var coin))
            coin.Icon.Active = show;
    }

    public void Undo(AwardLevelUndo record)
    {
        m_AllAward -= record.awardCoin;
        LevelCoins.TakeBack(record.awardCoin, Item_position.levelAward);
        TrySetAwardIconActive(record.key, true);
    }

    /// <summary>Ends the coin logic, when the level is won or lost.</summary>
    public void LevelBattle()
    {
        Enable = false;
        foreach (var coin in allCoinIcons.Values)
            PoolManager.Instance.RetrunPrefab(coin.Icon);
        allCoinIcons.Clear();
        EventListenerManager.Remove(EGameEvet.OperationMergeStart, GetCoinAward);
    }

    /// <summary>Flies coins from a point of the board to the HUD's counter.</summary>
    public void PlayAwardCoinAnim(int coinCount, int combo, Vector3 from)
    {
        isPlayAwardTextAnim = true;
        for (var i = 0; i < coinCount; i++)
            BattleCenter.Delay(i * FlightInterval, Open);

        void Open() =>
            UIManager.Instance.AddUI(
                nameof(UILevelAward),
                UIMatchType.TAuto,
                UiType.FullTop,
                (panel, _) => Start(panel.Require<UILevelAward>())
            );

        void Start(UILevelAward window)
        {
            var counter = BattleCenter.uiBattelPanel?.CoinBtnTrans.Position ?? from;
            window.Init(new UILevelAward.Flight(from, counter, combo));
            PlayAwardTextAnim(window.CoinRewardItem, combo);
        }
    }

    /// <summary>Shows the streak's multiplier beside the coins.</summary>
    public void PlayAwardTextAnim(Node from, int combo)
    {
        if (!isPlayAwardTextAnim || combo <= 1)
            return;
        isPlayAwardTextAnim = false;
        tweenAwardText?.Kill(complete: true);
        BattleCenter.Delay(
            TextDelay,
            () => PoolManager.Instance.GetPrefab(AwardLevelArt.Multiplier, from, PrefabType.Item, Show)
        );

        void Show(Node text)
        {
            var label = text.Require<Label>();
            (label.Text, label.Color) = ($"x{combo}", Color.White);
            (text.LocalPosition, text.LocalScale) = (TextOffset, Vector3.Zero);
            tweenAwardText = text.ScaleTo(1.5f, 0.8f)
                .Eased(Ease.OutBack)
                .OnComplete(() =>
                {
                    label.FadeTo(0, 0.3f);
                    text.ScaleTo(1.2f, 0.3f).OnComplete(() => PoolManager.Instance.RetrunPrefab(text));
                });
        }
    }

    private void AddIcon(CardTemplate card) =>
        card.GetPrefab(
            AwardLevelArt.Icon,
            card.EffectRoot,
            PrefabType.Item,
            icon =>
            {
                icon.Active = !card.IsHide;
                card.PutBadge(icon, new(0.24f, -0.46f, 0), cornerOfBig: new(0.4f, 0.62f, 0));
                allCoinIcons[card.ID] = (icon, card.StagePos);
            }
        );

    private void GetCoinAward(object? sender, EventArgs? args)
    {
        if (!Enable || sender is not CardTemplate card || !allCoinIcons.TryGetValue(card.ID, out var coin))
            return;

        var combo = BattleCombo.CurComboCount;
        PlayAwardCoinAnim(1, combo, coin.Position);
        coin.Icon.Active = false;

        var award = combo * GetBaseAward;
        m_AllAward += award;
        LevelCoins.Earn(award, Item_position.levelAward, announce: false);
        BattleUndoManager.Instance.PushFollowUndoListUndo(new AwardLevelUndo { key = card.ID, awardCoin = award });
    }
}

/// <summary>Takes back the coins of one merge on an award level.</summary>
public sealed class AwardLevelUndo : BaseBattleUndo
{
    /// <summary>The merged card's id.</summary>
    public required string key { get; init; }
    public int awardCoin { get; init; }

    public override void TriggerUndoStep()
    {
        base.TriggerUndoStep();
        AwardLevelManager.Instance.Undo(this);
    }
}
