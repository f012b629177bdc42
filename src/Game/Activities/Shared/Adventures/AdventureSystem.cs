using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities;

/// <summary>An activity whose panel leads into levels of its own.</summary>
public interface IAdventure : ILevelHost
{
    /// <summary>Makes its game mode the current one, with itself as the host.</summary>
    void EnterMode();

    /// <summary>Gives the game back to the map's levels.</summary>
    void LeaveMode();
}

/// <summary>
/// The system of an <see cref="IAdventure"/>. Its game mode lasts from the opening of its panel to the closing, and so
/// outlasts each level, which is how the player is brought back to the panel.
/// </summary>
public abstract class AdventureSystem<TRecord, TParam>
    : BaseGameActivitySystem<TRecord, TParam>,
        IAdventure,
        ILevelResultListener
    where TRecord : BaseActivityData, new()
    where TParam : class
{
    public abstract string LevelBackground { get; }

    public abstract int StageNumber { get; }

    public virtual int LevelNumber => StageNumber;

    public virtual int StageStars => 0;

    public virtual int? LivesLeft => null;

    public virtual bool AllowsRetry => true;

    protected abstract EGameMode Mode { get; }

    /// <summary>Whether a player who comes home from one of its levels finds its panel open.</summary>
    protected virtual bool ReopensPanel => IsOnShow;

    private bool IsHosting => GameDataCenter.CurGameMode?.Host == this;

    public override void Init(int activityId)
    {
        base.Init(activityId);
        EventListenerManager.Register(EGameEvet.GameToHome, OnArrivalHome);
    }

    public override bool IsHaveRed() => false;

    public void EnterMode()
    {
        GameDataCenter.GameMode = Mode;
        GameDataCenter.ActiveMode.Host = this;
    }

    public void LeaveMode()
    {
        if (IsHosting)
            MapLevelController.Instance.ChooseShownLevel();
    }

    public override void HomeEntranceShow()
    {
        if (IsHosting && ReopensPanel)
            OpenPanelMangr.OpenActivityPane(FGameActivityData.activityPanelName, ActivityId);
    }

    void ILevelResultListener.OnLevelResult(LevelResult result)
    {
        if (IsHosting && Record != null)
            OnOwnResult(result);
    }

    /// <summary>
    /// The result screen of one of its levels opens. What is recorded here survives a retry and a quit. A level that has
    /// outlasted the run still counts, so ask <see cref="BaseGameActivitySystem.IsOnShow"/>.
    /// </summary>
    protected abstract void OnOwnResult(LevelResult result);

    private void OnArrivalHome(object? sender, EventArgs? args)
    {
        if (!ReopensPanel)
            LeaveMode();
    }
}
