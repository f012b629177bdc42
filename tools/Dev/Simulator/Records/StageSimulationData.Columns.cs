using Veltrane.Dev.Workbooks;

namespace Veltrane.Dev.Simulator;

// The workbook's columns, in order.
public sealed partial class StageSimulationData
{
    [ChineseName("关卡ID")]
    public int StageId;

    [ChineseName("模板ID")]
    public int TemplateId;

    [ChineseName("模拟次数")]
    public int SimulationCount;

    [ChineseName("模拟耗时")]
    public string SimulationDuration = "";

    [ChineseName("操作区默认牌数")]
    public int OperationDefaultCardCount;

    [ChineseName("发牌区默认牌数")]
    public int DealCardDefaultCount;

    /// <summary>The generated segments that have cards.</summary>
    [ChineseName("随机段数")]
    public int SetSegmentNum;

    /// <summary>The runs that were played.</summary>
    [ChineseName("实际段数")]
    public int SegmentNum;

    /// <summary>The merges between each two draws.</summary>
    [ChineseName("接龙顺序")]
    public string MergeCardStack = "";

    [ChineseName("接龙数据")]
    public string MergeCardData = "";

    /// <summary>Streak rewards.</summary>
    [ChineseName("连击次数")]
    public int ContinuousStrikeNum;

    [ChineseName("连击奖励牌数量")]
    public int ComboCardNum;

    [ChineseName("连击奖励牌接龙顺序")]
    public string ComboCardMergeCardStack = "";

    [ChineseName("镜像即时接龙长度")]
    public string MirrorSkillMergeCardStack = "";

    [ChineseName("镜像延时接龙长度")]
    public string MirrorCardMergeCardStack = "";

    [ChineseName("游戏结束发牌区剩余牌数")]
    public int DealGameOverSurplusNum;

    /// <summary>Draws after the first purchase of cards.</summary>
    [ChineseName("发牌区加牌消耗张数")]
    public int DealAddUseCardNum;

    /// <summary>Purchases of cards.</summary>
    [ChineseName("发牌区程序加牌次数")]
    public int DealCardAddNum;

    /// <summary>Runs after the first purchase.</summary>
    [ChineseName("加牌道具接牌次数")]
    public int DealCardMergeNum;

    [ChineseName("万能卡应用场景1")]
    public int MasterCardApplyScene1;

    [ChineseName("万能卡应用场景2")]
    public int MasterCardApplyScene2;

    [ChineseName("万能卡应用场景3")]
    public int MasterCardApplyScene3;

    [ChineseName("最大连张数")]
    public int MaxMergeCardNumber;

    [ChineseName("大于5连击次数")]
    public int Greater5DoubleHit;

    [ChineseName("不同层大于5连击次数")]
    public int DifferentLayersGreater5DoubleHit;

    /// <summary>The longest drought of five or more of the level's own cards.</summary>
    [ChineseName("翻5次牌未接龙最大值")]
    public int TurnFivePokerNoMerge;

    /// <summary>The draws before the first merge, if more than three.</summary>
    [ChineseName("开局翻4次未接龙")]
    public int TurnFourPokerNoMerge = -1;

    [ChineseName("牌局层级牌数分布")]
    public string LayerCardNumDistribute = "";

    /// <summary>The open cards after each merge.</summary>
    [ChineseName("牌局明牌数量顺序")]
    public string CardNumMingStack = "";

    [ChineseName("蝴蝶阻碍接龙的次数")]
    public int ButterFlyImportanceCount;

    [ChineseName("点数数量")]
    public string OrderCountStack = "";

    [ChineseName("积分分布")]
    public string StarScoreDistribute = "";

    [ChineseName("最终积分")]
    public int StarScore;

    [ChineseName("星级数")]
    public int StarNum;

    /// <summary>1 for a layout that has held up in its replays.</summary>
    [ChineseName("是否精修")]
    public int IsTruing;

    [ChineseName("模板初始难度")]
    public int InitDifficulty;

    [ChineseName("模板难度")]
    public int TemplateDifficulty;

    [ChineseName("难度")]
    public int Difficulty;

    /// <summary>The commonest grade of the attempt and its replays.</summary>
    [ChineseName("难度平均值")]
    public int AveDifficulty;

    /// <summary>The layout, as a template's JSON.</summary>
    [ChineseName("卡牌数据")]
    public string CardData = "";

    /// <summary>No rank came too often.</summary>
    public bool OrderCountValuable = true;
}
