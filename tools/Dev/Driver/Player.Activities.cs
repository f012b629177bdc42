using Newtonsoft.Json.Linq;
using Veltrane.Game.Activities;
using Veltrane.Game.Home;

namespace Veltrane.Dev.Driver;

// Timed activities. None runs for a player who has not asked for it, so that no script depends on the day.
public sealed partial class Player
{
    private static readonly TimeSpan UsualTimeLeft = new(days: 2, hours: 5, minutes: 30, seconds: 0);

    /// <summary>Before the login: lets the activities come and go as they do in the shipped game.</summary>
    public static void FollowRota() => GameSetting.Instance.EnableActivityRota = true;

    /// <summary>
    /// Starts the game with one activity running and its guides done, but for those left with <see cref="LeaveGuides"/>,
    /// and waits on the idle map. A later launch on the same profile finds the same run, and is given nothing more.
    /// </summary>
    /// <param name="level">The player's next level; by default just past the one that unlocks the activity.</param>
    /// <param name="tokens">The balance of the system's <see cref="BaseGameActivitySystem.TokenId"/>.</param>
    /// <param name="prepare">Changes the save or the tables, before the activity opens.</param>
    public T StartActivity<T>(
        EGameActivityId id,
        int? tokens = null,
        int? level = null,
        TimeSpan? timeLeft = null,
        Action? prepare = null
    )
        where T : BaseGameActivitySystem
    {
        var isNew = Schedule(id, timeLeft);
        var unlock = int.Parse(GameActivityC.Infos[(int)id].openParam);
        EventListenerManager.Register(EGameEvet.GameActivityOpen, SkipGuides);
        GoHome(level ?? unlock + 1, prepare: prepare);
        EventListenerManager.Remove(EGameEvet.GameActivityOpen, SkipGuides);

        var system = GameActivitySystemManager.GetSystem<T>(id) ?? throw new StalledException($"{id} has not opened.");
        if (isNew && tokens is { } count)
            PlayerItemManager.SetChangeItemCount(system.TokenId, count, overWrite: true, playSound: false);
        return system;

        // A new run has its guides play again.
        void SkipGuides(object? sender, EventArgs? args) => SkipTutorial();
    }

    /// <summary>Starts an activity as <see cref="StartActivity{T}"/> does, and taps its entrance.</summary>
    public T EnterActivity<T>(EGameActivityId id, int? tokens = null, int? level = null, Action? prepare = null)
        where T : BaseGameActivitySystem
    {
        var system = StartActivity<T>(id, tokens, level, prepare: prepare);
        TapEntrance(id);
        return system;
    }

    public void TapEntrance(EGameActivityId id)
    {
        WaitUntil(() => pkUIHomePanel.ActivityEntrance(id) != null, what: $"the entrance of {id}");
        var entrance = pkUIHomePanel.ActivityEntrance(id)!;
        entrance.GetInParents<EntranceColumn>()!.BringIntoView(entrance);
        Tap(entrance);
    }

    /// <summary>Moves every clock on at once, and waits until the calendar has noticed.</summary>
    public void PassTime(TimeSpan span)
    {
        Host.SkipTime(span);
        Wait(GameActivitySystemManager.UpdateInterval + 0.1f);
    }

    /// <summary>
    /// Before the login: gives an activity a window that opened an hour ago, as remote configuration would. The dates are
    /// kept in the profile, where a later launch finds them and this call leaves them alone.
    /// </summary>
    /// <returns>Whether the dates are new.</returns>
    public bool Schedule(EGameActivityId id, TimeSpan? timeLeft = null)
    {
        LoadSave();
        var path = Path.Combine(Host.ProfileFolder, LocalRemoteConfig.FileName);
        var config = File.Exists(path) ? JObject.Parse(File.ReadAllText(path)) : [];
        var calendar = config["GameActivity"] ??= new JObject();
        if (calendar[$"{(int)id}"] != null)
            return false;

        var now = Clock.UtcNow;
        calendar[$"{(int)id}"] = new JObject
        {
            ["openTime"] = $"{now.AddHours(-1):yyyy-MM-dd HH:mm:ss}",
            ["closeTime"] = $"{now + (timeLeft ?? UsualTimeLeft):yyyy-MM-dd HH:mm:ss}",
        };
        File.WriteAllText(path, config.ToString());
        return true;
    }
}
