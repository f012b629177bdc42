/*
 * Gathers the figures of one level's simulated runs and turns them into a row of workbook columns.
 * Creating the object reads the level's fixed figures from GameDataCenter and starts the clock;
 * the runs are then added to Runs, and SerializeData finally fills the columns from them. Most
 * figures come as a pair, a text with the value of every run and a number with their average.
 */
using Veltrane.Dev.Workbooks;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Simulator;

public sealed partial class StageSimulator_Old
{
    /// <summary>
    /// One level's row in the workbook; a text lists the runs, joined by "|". The columns of probability rows and segments
    /// stay empty, as the battle does not report those.
    /// </summary>
    public sealed class StageSimulationData(int stageId)
    {
        [ChineseName("关卡ID")]
        public int StageId = stageId;

        [ChineseName("模拟次数")]
        public int SimulationCount;

        /// <summary>
        /// Time from the creation of this object to SerializeData, so it includes whatever happens
        /// between the runs.
        /// </summary>
        [ChineseName("模拟耗时")]
        public string SimulationDuration = "";

        /// <summary>
        /// Read when the object is created, so the level must be loaded by then; a null
        /// LevelGameData throws here.
        /// </summary>
        [ChineseName("操作区默认牌数")]
        public int OperationDefaultCardCount = GameDataCenter.LevelGameData!.OpreationCardDatas.Count;

        [ChineseName("发牌区默认牌数")]
        public int DealCardDefaultCount = GameDataCenter.LevelGameData!.DealCardDatas.Count;

        /// <summary>
        /// The stage's own chance times the battle module's factor, fixed at creation; a later
        /// change to either does not reach the row.
        /// </summary>
        [ChineseName("发牌区接龙概率")]
        public float DealCardJieLongGaiLv =
            GameDataCenter.StageInfoData!.solitairePro * ConstConfig.GetBattleMoudlePro();

        [ChineseName("操作区接龙概率")]
        public float OperationCardJieLongGaiLv =
            GameDataCenter.StageInfoData!.turnPro * ConstConfig.GetBattleMoudlePro();

        [ChineseName("发牌区程序加牌数")]
        public string DealCardAddNum = "";

        [ChineseName("发牌区程序加牌数(平均)")]
        public float DealCardAddAverageNum;

        [ChineseName("游戏结束发牌区剩余牌数")]
        public string DealGameOverSurplusNum = "";

        [ChineseName("游戏结束发牌区剩余牌数(平均)")]
        public float DealGameOverSurplusAverageNum;

        /// <summary>
        /// Cards the pile started with, plus those added, less those left: 24 + 5 - 3 gives 26.
        /// </summary>
        [ChineseName("发牌区实际使用牌数")]
        public string DealUseNum = "";

        [ChineseName("发牌区实际使用牌数(平均)")]
        public float DealUseAverageNum;

        [ChineseName("发牌区共使用加牌数")]
        public string DealCardAllAddNum = "";

        [ChineseName("发牌区共使用加牌数(平均)")]
        public float DealCardAllAddAverageNum;

        [ChineseName("连击次数")]
        public string ContinuousStrikeNum = "";

        [ChineseName("连击次数(平均)")]
        public float ContinuousStrikeAverageNum;

        [ChineseName("星级数")]
        public string StarNum = "";

        [ChineseName("星级数(平均)")]
        public float StarAverageNum;

        /// <summary>
        /// A run whose pile never ran out counts as 0 here, and so lowers the average just as a
        /// cleared field does.
        /// </summary>
        [ChineseName("发牌区默认牌数使用完时操作区剩余牌数")]
        public string OperationCardNumInDealCardDefaultOver = "";

        [ChineseName("发牌区默认牌数使用完时操作区剩余牌数(平均)")]
        public float OperationCardNumInDealCardDefaultOverAverageNum;

        [ChineseName("概率配置触发记录")]
        public string GaiLvTrigger = "";

        [ChineseName("（加牌卡）概率配置触发记录")]
        public string AddGaiLvTrigger = "";

        [ChineseName("死局数")]
        public string StandOffNum = "";

        [ChineseName("死局数(平均)")]
        public float StandOffAverageNum;

        [ChineseName("设置段数")]
        public string SetSegmentNum = "";

        /// <summary>
        /// SerializeData does not set this, so it stays 0 rather than blank, as does the average
        /// below.
        /// </summary>
        [ChineseName("设置段数(平均)")]
        public float SetSegmentNumAverageNum;

        [ChineseName("实际段数")]
        public string SegmentNum = "";

        [ChineseName("实际段数(平均)")]
        public float SegmentNumAverageNum;

        private readonly DateTime startedAt = DateTime.Now;

        internal List<Run> Runs { get; } = [];

        /// <summary>
        /// Call it after the last run, with at least one in the list, because the average of an
        /// empty list throws. It recomputes the columns from Runs, so a second call adds nothing
        /// twice.
        /// </summary>
        public void SerializeData()
        {
            (SimulationCount, SimulationDuration) = (Runs.Count, TolvikTools.Format(DateTime.Now - startedAt));
            (DealCardAddNum, DealCardAddAverageNum) = Column(run => run.CardsAdded);
            (DealGameOverSurplusNum, DealGameOverSurplusAverageNum) = Column(run => run.CardsLeft);
            (DealUseNum, DealUseAverageNum) = Column(run => DealCardDefaultCount + run.CardsAdded - run.CardsLeft);
            (DealCardAllAddNum, DealCardAllAddAverageNum) = Column(run =>
                DealCardDefaultCount + run.CardsAdded - run.CardsLeft
            );
            (ContinuousStrikeNum, ContinuousStrikeAverageNum) = Column(run => run.Streaks);
            (StarNum, StarAverageNum) = Column(run => run.Stars);
            (OperationCardNumInDealCardDefaultOver, OperationCardNumInDealCardDefaultOverAverageNum) = Column(run =>
                run.FieldWhenPileRanOut ?? 0
            );
            (StandOffNum, StandOffAverageNum) = Column(run => run.StandOffs);
        }

        /// <summary>
        /// Runs of 0, 5 and 4 give "0|5|4" and 3. The order of Runs is kept, so the same position
        /// in two columns belongs to the same run.
        /// </summary>
        private (string, float) Column(Func<Run, int> figure) =>
            (string.Join('|', Runs.Select(figure)), (float)Runs.Average(figure));

        /// <summary>
        /// The raw counts of one run; every column text and average is derived from these.
        /// </summary>
        internal sealed class Run
        {
            public int CardsAdded { get; set; }
            public int CardsLeft { get; set; }
            public int Streaks { get; set; }
            public int Stars { get; set; }
            public int StandOffs { get; set; }
            /// <summary>
            /// Null until the pile runs out, which keeps that case apart from a field with 0 cards
            /// until the column is written.
            /// </summary>
            public int? FieldWhenPileRanOut { get; set; }
        }
    }
}
