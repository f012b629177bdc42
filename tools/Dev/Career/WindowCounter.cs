using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.PiggyBank;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Battle;
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Career;

/// <summary>
/// Counts the windows that open by themselves: all that the home queue brings, and any other that opens over no
/// window, outside a level's play, without a tap that asked for it. One that passes by itself, such as the collected cards'
/// flight, is counted apart as a show.
/// </summary>
internal sealed class WindowCounter(DiaryDay day)
{
    /// <summary>A window that comes this soon after a tap is its answer.</summary>
    private const float AnswerSeconds = 4;

    /// <summary>The place that the home queue gives to its sales.</summary>
    private const int OfferSort = 70;

    private readonly HashSet<UiObject> _open = [];
    private float _askedAt = float.MinValue;
    private bool _isQueueOpening;
    private int _guide;
    private readonly List<string> _row = [];

    public event Action<UiObject>? Opened;

    public static string NameOf(UiObject window) => Path.GetFileNameWithoutExtension(window.mFullPrefabName);

    /// <summary>Whether the window is there to sell something.</summary>
    public static bool IsOffer(UiObject window) =>
        window.Node.GetInChildren<OfferBoard>() != null
        || window.Get<UiWindow>() is BaseActivityPanel or ShopPanel or StorageCoinActivityPanel
        || window.Node.GetInChildren<WheelView>() is not (null or UINormalTurntable)
        || WindowQueueC.GetDataList().Exists(row => row.uiSort == OfferSort && row.uiFileName == NameOf(window));

    public void NoteRequest() => _askedAt = Clock.RealTime;

    /// <summary>The player has had the free map or a level, which ends a row of windows.</summary>
    public void NoteBreak()
    {
        if (_row.Count > 0)
            day.Rows.Add(string.Join(", ", _row));
        _row.Clear();
        _isQueueOpening = false;
    }

    /// <summary>To be called at every step.</summary>
    public void Look()
    {
        if (GuideFsm.IsRun && GuideFsm.CurGuideData is { } guide && guide.id != _guide)
        {
            _guide = guide.id;
            if (!BattleCenter.CurBattling)
                NoteAtLevel($"guide {(EGuideID)guide.id}");
        }
        _isQueueOpening |= WindowsTaskManager.Instance.Opening is { IsInsert: false };
        var windows = UIManager.Instance.CurrentScene.TopPanels;
        for (var depth = 0; depth < windows.Count; depth++)
        {
            var window = windows[depth];
            if (!_open.Add(window))
                continue;
            window.Removed += () => _open.Remove(window);
            Opened?.Invoke(window);
            if (depth == 0)
                Judge(window);
        }
    }

    private void NoteAtLevel(string name)
    {
        if (!day.ByLevel.TryGetValue(MapDataEntity.Current.LevelID, out var names))
            day.ByLevel[MapDataEntity.Current.LevelID] = names = [];
        names.Add(name);
    }

    private void Judge(UiObject window)
    {
        var isAsked = !_isQueueOpening && Clock.RealTime - _askedAt < AnswerSeconds;
        _isQueueOpening = false;
        if (isAsked || BattleCenter.CurBattling || IsPartOfALevel(window))
            return;
        var name = NameOf(window);
        if (window.Node.GetAllInChildren<IClickHandler>(includeInactive: true).TrueForAll(it => it is TapToSkip))
        {
            day.Shows[name] = day.Shows.GetValueOrDefault(name) + 1;
            return;
        }
        day.Windows[name] = day.Windows.GetValueOrDefault(name) + 1;
        day.Offers += IsOffer(window) ? 1 : 0;
        _row.Add(name);
        NoteAtLevel(name);
        day.MostInARow = Math.Max(day.MostInARow, _row.Count);
    }

    /// <summary>The start panel, the result, and the way back to an adventure's own map.</summary>
    private static bool IsPartOfALevel(UiObject window) =>
        window.Get<LevelStartPanel>() != null
        || window.Get<pkUIBattleResultPanel>() != null
        || (
            GameDataCenter.ActiveMode.Host is BaseGameActivitySystem adventure
            && adventure.FGameActivityData.activityPanelName == NameOf(window)
        );
}
