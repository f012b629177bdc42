using Veltrane.Game.Battle;

namespace Veltrane.Game.Guides;

/// <summary>The values of the guide machine's parameter that are not step ids.</summary>
public enum GuideFsmCondition
{
    GeneraUI = -2,
    Close = -1,
    Idel = 0,
}

/// <summary>The machine that walks a guide through its steps, and the record of which guide and step that is.</summary>
public sealed class GuideFsm : Component
{
    /// <summary>The <see cref="GuideLibraryData.showType"/> of a step that is a plain tip.</summary>
    public const int GeneralShowType = 2;

    private const string Template = "pkGuideFsm";
    private const string Parameter = "guideLibraryID";

    /// <summary>The steps that have a state of their own. Every other step is a plain tip.</summary>
    private static readonly Dictionary<int, Func<StateBehaviour>> StepStates = new()
    {
        [101] = () => new GuideFsm_Recycle(),
        [102] = () => new GuideFsm_Merge(),
        [103] = () => new GuideFsm_Merge(),
        [201] = () => new GuideFsm_DealCard(),
        [202] = () => new GuideFsm_Merge(),
        [401] = () => new GuideFsm_Seaweed(),
        [501] = () => new GuideFsm_Pirate(),
        [601] = () => new GuideFsm_CountdownTimeBomb(),
        [801] = () => new GuideFsm_StepBomb(),
        [901] = () => new GuideFsm_ChangeCard(),
        [2001] = () => new GuideFsm_StageMove(),
        [2101] = () => new GuideFsm_AreaLock(),
        [2201] = () => new GuideFsm_BigCard(),
        [2301] = () => new GuideFsm_SuitCommonCard(),
        [2401] = () => new GuideFsm_JokerMergeCard(),
        [2501] = () => new GuideFsm_AddPackage(),
    };

    private static bool isRequested;

    /// <summary>Null until the machine has been loaded.</summary>
    public static Animator? FSM { get; private set; }

    /// <summary>The running guide, or the last one that ran.</summary>
    public static GuideData? CurGuideData { get; private set; }

    public static GuideLibraryData? CurStepData { get; private set; }

    /// <summary>True from a guide's start until it has been saved.</summary>
    public static bool IsRun { get; private set; }

    /// <summary>Loads the machine, once.</summary>
    public static void Load()
    {
        if (isRequested)
            return;
        isRequested = true;
        PoolManager.Instance.GetPrefab(Template, null, PrefabType.Logic, _ => { });
    }

    /// <summary>Starts one of the guides of the board, unless another guide has the player's attention.</summary>
    public static void Start(EGuideID id)
    {
        if (!Simulation.IsEnable && !NoviceGuideManager.Instance.IsRun && !IsRun && Begin(id) is { } guide)
            ChangeCondition(guide.firstID);
    }

    public static void ChangeCondition(int guideLibraryID)
    {
        SetGuideLibraryData(guideLibraryID);
        var hasOwnState =
            guideLibraryID <= (int)GuideFsmCondition.Idel
            || CurStepData is { showType: not GeneralShowType } && StepStates.ContainsKey(guideLibraryID);
        Write(hasOwnState ? guideLibraryID : (int)GuideFsmCondition.GeneraUI);
    }

    public static void SetGuideLibraryData(int guideLibraryID)
    {
        if (guideLibraryID != (int)GuideFsmCondition.Close)
            CurStepData = GuideLibrary.GetDataByID(guideLibraryID);
    }

    public static bool CheckGuideIdFinish(EGuideID id) => CurrentPlayer.HasFinishedGuide((int)id);

    public static void AddCompleteGuideID()
    {
        IsRun = false;
        if (CurGuideData is { } guide)
            NoviceGuideManager.Instance.CompleteGuid((EGuideID)guide.id);
    }

    /// <summary>Makes a guide the running one; null if it has no row.</summary>
    internal static GuideData? Begin(EGuideID id)
    {
        CurGuideData = GuideInfoC.GetDataByID((int)id);
        IsRun = CurGuideData != null;
        if (IsRun)
            DebugEx.Log($"开启引导id：{(int)id}");
        else
            DebugEx.LogError($"引导数据出错,    id：{(int)id}");
        return CurGuideData;
    }

    /// <summary>Stops the running guide without saving it, unless it has been through its last step already.</summary>
    internal static void Interrupt()
    {
        if (!IsRun || FSM?.GetInt(Parameter) == (int)GuideFsmCondition.Close)
            return;
        IsRun = false;
        BattleCenter.BattleCardLayerReset();
        Write((int)GuideFsmCondition.Idel);
    }

    internal static void Write(int value) => FSM?.Set(Parameter, value);

    protected override void OnCreate() => FSM = Node.Require<Animator>();

    [Template(Template, PrefabType.Logic)]
    private static Node Build()
    {
        var machine = new StateMachine();
        machine.Add("Init", new GuideFsm_Init()).To("Idle", When.Fired(GuideFsm_Init.Ready));
        machine.Add("Idle", new GuideFsm_Idle());
        AddState((int)GuideFsmCondition.Close, new GuideFsm_Close());
        AddState((int)GuideFsmCondition.GeneraUI, new GuideFsm_GeneralUIWindow());
        foreach (var (step, state) in StepStates)
            AddState(step, state());
        return new Node().With(new Animator(machine), new GuideFsm());

        // Idle is not reached from any state, since an unwritten parameter is 0 too and Init has to wait.
        void AddState(int value, StateBehaviour behaviour)
        {
            var name = $"Step{value}";
            machine.Add(name, behaviour).To("Idle", When.Is(Parameter, (int)GuideFsmCondition.Idel));
            machine.FromAny(name, When.Is(Parameter, value));
        }
    }
}
