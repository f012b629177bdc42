/*
 * Turns the combo rewards of a battle into a token count for the bound activity. Init registers
 * two handlers: a paid reward adds its amount and launches a token to the counter, and an undo
 * subtracts the amount again. The base class drives the level through Begin, HandOver and
 * ShowLoss. SetInitPosAndObj has to supply the flight's points and parent before a reward is paid.
 * The count rises at once, but RAddNum goes out only when the token lands.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>Adds an activity's tokens to every streak reward of a level, and takes them back with its undo.</summary>
public sealed class WinsElementCollectSystem : ElementCollectSystem<WinsElementCollectSystem, IWinsElementCollect>
{
    public const string UsualFlight = "CollectFlyingToken";
    public const string UsualBurst = "CollectArrival";

    private const float FlightTime = 1;

    private Vector3 InitPos,
        TwoPos;
    private Node? EffObj;

    public override void Init()
    {
        // The handlers are not tied to a level, so each checks IsMatching before it counts.
        EventListenerManager.Register(EGameEvet.BattleUI_payComboReward, OperationMerge);
        EventListenerManager.Register(EGameEvet.BattleUIComboRewardUndo, UndoOperationField);
    }

    /// <summary>Where the tokens start from, what holds them on their way, and the point that they pass.</summary>
    public void SetInitPosAndObj(Vector3 pos, Node obj, Vector3 pos1) => (InitPos, EffObj, TwoPos) = (pos, obj, pos1);

    /// <summary>The tokens that come with the reward for a streak of this length, at the current bet.</summary>
    public int AmountFor(int? cardNumber)
    {
        var amounts = CurCardElementCollect?.GetCollectConfig()?.CollectNumEveryGame;
        // The row's three numbers serve lengths 4, 5 and 6. With 1, 2 and 4 in the row and a bet
        // value of 3, a streak of 5 gives 6; any other length, or a missing row, gives 0.
        var amount = cardNumber switch
        {
            4 => amounts?.Id,
            5 => amounts?.Num,
            6 => amounts?.Count,
            _ => null,
        };
        return (amount ?? 0) * (int)LevelbetC.GetLetTypeValue(ELetType.Ecombo);
    }

    protected override void Begin(IWinsElementCollect collector, Action initOver)
    {
        initOver();
        EventListenerManager.Trigger(EGameEvet.InitRollDiceCollectUI);
    }

    protected override void ShowLoss()
    {
        // What a streak of 4 is worth at the battle's multiplier, used as the size of one falling
        // token. It is null without a row, and the check below stops that and a zero divisor.
        var worth =
            PlayerDataEntity.Current.BattleDouble * CurCardElementCollect!.GetCollectConfig()?.CollectNumEveryGame.Id;
        if (worth is not > 0)
            return;
        // Rounded up, so a small count still drops one token: 25 collected at a worth of 10 spills
        // 3. GameFailed calls this before it clears the count.
        BoardToken.Spill(
            ConsumeId,
            (int)MathF.Ceiling((float)CurLevelCollectNum / worth.Value),
            GetFlyPosition(),
            CardTweenConfig.Instance.CardJiangBingRenFlyConfig.DownFlyInterval
        );
    }

    private int AmountOfTask(int taskId) => AmountFor(SolitaireTaskRewardC.GetDataByID(taskId)?.cardNumber);

    private void OperationMerge(object? sender, EventArgs? args)
    {
        // An activity that closes during the level earns nothing more, though its earlier count
        // stays.
        if (!IsMatching || args is not ComboReward reward || !CurCardElementCollect!.Activity.CheckActivityOpen())
            return;

        var amount = AmountOfTask(reward.SolitaireTaskRewardID);
        // Counted before the counter is looked up, so a missing HUD costs only the animation.
        CurLevelCollectNum += amount;
        if (amount > 0 && UiCollectActivityIcon.Alive() is { } counter)
            Fly(CurCardElementCollect, counter);
    }

    private void UndoOperationField(object? sender, EventArgs? args)
    {
        if (!IsMatching || args is not EventInt task)
            return;
        // Worked out from the task id again and held at zero: taking 5 from 3 leaves 0.
        CurLevelCollectNum = Math.Max(CurLevelCollectNum - AmountOfTask(task.Value), 0);
        RMinusNum.Dispatch();
    }

    private void Fly(IWinsElementCollect collector, Node counter)
    {
        PoolManager.Instance.GetPrefab(collector.GetCollectEffect(), EffObj, PrefabType.Item, Launch);

        void Launch(Node token)
        {
            // A template without a part named "icon" flies with its own picture.
            if (token.FindDeep("icon")?.Get<Image>() is { } icon)
                ItemIcon.Show(icon, ConsumeId);
            token.Position = InitPos;
            token
                .MoveAlong([TwoPos, counter.Position], FlightTime)
                .Eased(Ease.InOutCubic)
                .OnComplete(() => Arrive(token));
        }

        void Arrive(Node token)
        {
            AudioManager.PlaySound("GetGInger");
            RAddNum.Dispatch();
            PoolManager.Instance.RetrunPrefab(token);
            counter.PlayEffect(collector.GetCollectEffectBomo());
        }
    }

    /// <summary>
    /// The clip lasts as long as the flight, so the icon swells on the way and has shrunk to 0.7 on
    /// arrival.
    /// </summary>
    [Template(UsualFlight, PrefabType.Item)]
    private static Node BuildFlight() =>
        new Node("", Kit.Glow(170), Kit.Picture("Icons/Gift", 92).Named("icon")).With(
            BoardEffects.Wake(),
            new ClipPlayer(new Clip("Swell", FlightTime).Scale("icon", (0, 0.4f), (0.45f, 1.4f), (FlightTime, 0.7f)))
        );

    [Template(UsualBurst, PrefabType.Effect)]
    private static Node BuildBurst() => Kit.SparkleBurst(70);
}
