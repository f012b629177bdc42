/*
 * Holds the figures of one attempt as public fields, with attributes that carry a Chinese name and
 * an English description. RunCounter fills in the runs and droughts during play,
 * StageSimulatorStart and StageSimulatorEnd take their figures from the cards on the table, and
 * Settle derives score and grade. Fields ending in Stack or Distribute are numbers joined by a
 * bar, in an order that matters to whoever reads them back.
 */
using System.ComponentModel;
using Veltrane.Dev.Workbooks;

namespace Veltrane.Dev.Simulator;

// The workbook's columns, in order.
public sealed partial class StageSimulationData
{
    [ChineseName("关卡ID"), Description("The level")]
    public int StageId;

    [ChineseName("模板ID"), Description("Its difficulty template")]
    public int TemplateId;

    [ChineseName("模拟次数"), Description("Which attempt at the level, from 0")]
    public int SimulationCount;

    [ChineseName("模拟耗时"), Description("How long it took")]
    public string SimulationDuration = "";

    [ChineseName("操作区默认牌数"), Description("Cards on the field at the start")]
    public int OperationDefaultCardCount;

    [ChineseName("发牌区默认牌数"), Description("Cards in the deal pile at the start")]
    public int DealCardDefaultCount;

    [ChineseName("随机段数"), Description("Generated segments that have cards")]
    public int SetSegmentNum;

    /// <summary>
    /// Counts only runs with at least one merge, so it can be lower than the number of entries in
    /// MergeCardStack.
    /// </summary>
    [ChineseName("实际段数"), Description("Runs that were played")]
    public int SegmentNum;

    /// <summary>
    /// A draw that led to no merge leaves a 0: "0|3|0|2" has two real runs, the longest of 3.
    /// </summary>
    [ChineseName("接龙顺序"), Description("Merges between each two draws")]
    public string MergeCardStack = "";

    [ChineseName("接龙数据"), Description("The faces, in the order of play")]
    public string MergeCardData = "";

    [ChineseName("连击次数"), Description("Streak rewards")]
    public int ContinuousStrikeNum;

    [ChineseName("连击奖励牌数量"), Description("Cards that streaks paid")]
    public int ComboCardNum;

    [ChineseName("连击奖励牌接龙顺序"), Description("Length of the run on each of those cards")]
    public string ComboCardMergeCardStack = "";

    [ChineseName("镜像即时接龙长度"), Description("Length of the run at a mirror not yet triggered")]
    public string MirrorSkillMergeCardStack = "";

    [ChineseName("镜像延时接龙长度"), Description("Length of the run at a triggered mirror")]
    public string MirrorCardMergeCardStack = "";

    [ChineseName("游戏结束发牌区剩余牌数"), Description("Cards left in the deal pile")]
    public int DealGameOverSurplusNum;

    [ChineseName("发牌区加牌消耗张数"), Description("Draws after the first purchase of cards")]
    public int DealAddUseCardNum;

    [ChineseName("发牌区程序加牌次数"), Description("Purchases of cards")]
    public int DealCardAddNum;

    /// <summary>
    /// With the leftover score and the grade depending on it, a change in how it is counted shifts
    /// StarScore and Difficulty too.
    /// </summary>
    [ChineseName("加牌道具接牌次数"), Description("Runs after the first purchase")]
    public int DealCardMergeNum;

    [ChineseName("万能卡应用场景1"), Description("Times when a joker would have started a chain of one card")]
    public int MasterCardApplyScene1;

    [ChineseName("万能卡应用场景2"), Description("The same, of two cards")]
    public int MasterCardApplyScene2;

    [ChineseName("万能卡应用场景3"), Description("The same, of three or more")]
    public int MasterCardApplyScene3;

    [ChineseName("最大连张数"), Description("The longest run")]
    public int MaxMergeCardNumber;

    /// <summary>
    /// Five itself counts, despite the Chinese name: runs of 4, 5 and 7 give 2.
    /// </summary>
    [ChineseName("大于5连击次数"), Description("Runs of five or more")]
    public int Greater5DoubleHit;

    [ChineseName("不同层大于5连击次数"), Description("Those of them that crossed layers")]
    public int DifferentLayersGreater5DoubleHit;

    /// <summary>
    /// Compared when a run starts, so a drought that lasts until the end of the attempt does not
    /// show here.
    /// </summary>
    [ChineseName("翻5次牌未接龙最大值"), Description("The longest drought of five or more of the level's own cards")]
    public int TurnFivePokerNoMerge;

    [ChineseName("开局翻4次未接龙"), Description("Draws before the first merge, if more than three")]
    public int TurnFourPokerNoMerge = -1;

    /// <summary>
    /// Counted at the start of the attempt, with the highest SortLayer first.
    /// </summary>
    [ChineseName("牌局层级牌数分布"), Description("Cards in each layer, from the top")]
    public string LayerCardNumDistribute = "";

    [ChineseName("牌局明牌数量顺序"), Description("Open cards after each merge")]
    public string CardNumMingStack = "";

    [ChineseName("蝴蝶阻碍接龙的次数"), Description("Merges that a butterfly prevented")]
    public int ButterFlyImportanceCount;

    /// <summary>
    /// Counted at the end over the field, the deal pile and the recycled cards, in the order of
    /// Ranks.All. Seven or more of one rank make OrderCountValuable false.
    /// </summary>
    [ChineseName("点数数量"), Description("Cards of each rank")]
    public string OrderCountStack = "";

    [ChineseName("积分分布"), Description("The score's parts: merges, rewards, cards left over, the win")]
    public string StarScoreDistribute = "";

    /// <summary>
    /// The sum of the four parts. With a deal card score and one to three runs after a purchase,
    /// that part is recomputed from maxBranch: for 100 it becomes 9, 21 or 7.
    /// </summary>
    [ChineseName("最终积分"), Description("The score")]
    public int StarScore;

    [ChineseName("星级数"), Description("Stars")]
    public int StarNum;

    [ChineseName("是否精修"), Description("1 for a refined layout")]
    public int IsTruing;

    [ChineseName("模板初始难度"), Description("The difficulty that the level starts with")]
    public int InitDifficulty;

    [ChineseName("模板难度"), Description("The template's difficulty")]
    public int TemplateDifficulty;

    [ChineseName("难度"), Description("The attempt's grade")]
    public int Difficulty;

    /// <summary>
    /// Stays 0 until TrySetTruing accepts the layout, which also sets IsTruing.
    /// </summary>
    [ChineseName("难度平均值"), Description("The commonest grade of the attempt and its replays")]
    public int AveDifficulty;

    [ChineseName("卡牌数据"), Description("The layout, as a template's JSON")]
    public string CardData = "";

    /// <summary>No rank came too often.</summary>
    public bool OrderCountValuable = true;
}
