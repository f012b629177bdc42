namespace Veltrane.Game.Battle;

/// <summary>The effects of one card, as a stack whose top is the current one.</summary>
public sealed class AdditionalEffectManager : ElementBehavior<CardTemplate>
{
    private readonly List<AdditionalEffectContollerBasic> _additionalEffectStack = [];

    /// <summary>The coins of the jackpots collected in this level, in order.</summary>
    public static List<int> JackPotCoinNumStack { get; } = [];

    /// <summary>The effects that have already chosen this card as their target.</summary>
    public List<int> AdditionalEffectBind { get; } = [];

    public static void StartGame() => JackPotCoinNumStack.Clear();

    public static void GameFailed() => JackPotCoinNumStack.Clear();

    public AdditionalEffectContollerBasic? GetCurAEContoller() => _additionalEffectStack.Peek();

    public void CreateAdditionEffect(AdditionalEffectID additionalEffectID)
    {
        if (GetCurAEContoller() is { IsEnable: true } live)
            DebugEx.LogError($"当前正在激活的附加效果 {live.Kind} 不能创建新的附加效果");
        else if (CreateAdditionalEffect(additionalEffectID) is { } effect)
            Start(effect, additionalEffectID);
    }

    /// <summary>Puts a controller that was made elsewhere on the card, as a new effect.</summary>
    public void Start(AdditionalEffectContollerBasic effect, AdditionalEffectID kind)
    {
        var root = Context.AdditionEffectRoot;
        root.AddChildren(new Node($"{kind}") { Layer = root.Layer }.With(effect));
        _additionalEffectStack.Push(effect);
        effect.Init(kind, this);
        DebugEx.Log($"ID:{Context.ID}新增附加效果:{kind}");
        if (!Context.IsHide)
            effect.ROperationCardFlop(true);
    }

    /// <summary>Removes the top effect, which must be the one given.</summary>
    public void RemoveContoller(AdditionalEffectContollerBasic? contollerBasic)
    {
        if (contollerBasic == null)
            return;
        if (contollerBasic == GetCurAEContoller())
            Withdraw(contollerBasic);
        else
            DebugEx.LogError("移除附加效果出错");
    }

    /// <summary>Removes an effect wherever it lies in the stack: another may have settled on it while it was leaving.</summary>
    public void Withdraw(AdditionalEffectContollerBasic effect)
    {
        if (!_additionalEffectStack.Remove(effect))
            return;
        DebugEx.Log($"ID:{Context.ID}移除附加效果:{effect.Kind}");
        Discard(effect);
        EventListenerManager.Trigger(EGameEvet.ObstaclesChanged);
    }

    public void PopController() => RemoveContoller(GetCurAEContoller());

    /// <summary>Moves the top effect to another card as it is.</summary>
    public bool ChangeContext(AdditionalEffectContollerBasic? contollerBasic, CardTemplate? newCard)
    {
        if (contollerBasic == null || newCard == null || contollerBasic != GetCurAEContoller())
            return false;
        _additionalEffectStack.Pop();
        newCard.Effects.PushAdditionalEffect(contollerBasic);
        return true;
    }

    public void PushAdditionalEffect(AdditionalEffectContollerBasic contollerBasic)
    {
        if (_additionalEffectStack.Contains(contollerBasic))
        {
            DebugEx.LogError($"出现错误，该卡牌{Context.ID} 重复添加附加效果{contollerBasic.GetType().Name}");
            return;
        }

        _additionalEffectStack.Push(contollerBasic);
        var node = contollerBasic.Node;
        node.SetParent(Context.AdditionEffectRoot, keepWorld: false);
        node.LocalPosition = node.LocalAngles = Vector3.Zero;
        node.SetLayerDeep(Context.AdditionEffectRoot.Layer);
        contollerBasic.ChangeAEManager(this);
    }

    public void Clear()
    {
        AdditionalEffectBind.Clear();
        _additionalEffectStack.ToList().ForEach(Discard);
        _additionalEffectStack.Clear();
    }

    /// <summary>Stops every effect, for a lost level; they stay on the stack until the card is cleared.</summary>
    public void Reset() => _additionalEffectStack.ToList().ForEach(effect => effect.Release());

    /// <summary>A jackpot is only there until the level has been won once.</summary>
    private static AdditionalEffectContollerBasic? CreateAdditionalEffect(AdditionalEffectID type) =>
        type == AdditionalEffectID.JackPot && GameDataCenter.StarsOfLevel > 0
            ? null
            : Kinds<AdditionalEffectContollerBasic, AdditionalEffectID>.Create(type);

    private static void Discard(AdditionalEffectContollerBasic effect)
    {
        effect.Release();
        effect.Node.Destroy();
    }
}
