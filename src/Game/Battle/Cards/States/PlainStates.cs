namespace Veltrane.Game.Battle;

/// <summary>A card fresh from the pool. It counts as idle, but tells nobody.</summary>
[CardState(ECardAnimationType.Init)]
public sealed class CardFsm_init : CardState
{
    protected override ECardAnimationType Recorded => ECardAnimationType.Idel;
}

/// <summary>Flying into the field or the deal pile.</summary>
[CardState(ECardAnimationType.Run)]
public sealed class CardFsm_Run : CardState;

/// <summary>A bought joker on its way to the recycle pile.</summary>
[CardState(ECardAnimationType.BuyJoker)]
public sealed class CardFsm_buyJoker : CardState;

/// <summary>A booster's card on its way into the field.</summary>
[CardState(ECardAnimationType.ReplaceJokerFly)]
public sealed class CardFsm_ReplaceJokerFly : CardState;

/// <summary>Face down, and not yet where it belongs.</summary>
[CardState(ECardAnimationType.ReadyHideIdle)]
public sealed class CardFsm_ReadyHideIdle : CardState;

/// <summary>A state that is only a clip, and perhaps a sound.</summary>
public abstract class ClipState(Clip clip) : CardState
{
    public override Clip Clip => clip;

    public override bool EndsWithClip => true;
}

/// <summary>Turning face up in the field.</summary>
[CardState(ECardAnimationType.OperationFlop)]
public sealed class CardFsm_OperationFlop() : ClipState(CardClips.TurnUp);

/// <summary>Turning face up in the deal pile.</summary>
[CardState(ECardAnimationType.DealFlop2)]
public sealed class CardFsm_DealShow() : ClipState(CardClips.TurnUp);

/// <summary>Turning face down, covered again by an undo.</summary>
[CardState(ECardAnimationType.OperationHide)]
public sealed class CardFsm_operationHide() : ClipState(CardClips.TurnDown);

/// <summary>A streak's reward card twirls into the deal pile.</summary>
[CardState(ECardAnimationType.Jielongjiangli_Fapai)]
public sealed class CardFsm_Jielongjiangli_Fapai() : ClipState(CardClips.Flourish);

/// <summary>The tapped card does not fit.</summary>
[CardState(ECardAnimationType.OperationMerge_off)]
public sealed class CardFsm_operatinMergeOff() : ClipState(CardClips.Shake)
{
    protected override void Enter() => AudioManager.PlaySound("pkaudio_seCardClick");
}

/// <summary>The player drew, although this card would have fitted.</summary>
[CardState(ECardAnimationType.MergeHint)]
public sealed class CardFsm_mergeHint() : ClipState(CardClips.Hint)
{
    protected override void Enter() => AudioManager.PlaySound("pkaudio_seMissSolitaire");
}
