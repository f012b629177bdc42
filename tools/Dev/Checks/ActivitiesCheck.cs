/*
 * Checks each row of the activity calendar against the tables, templates, texts, sprites and items
 * that it refers to, and collects what is wrong in Findings instead of stopping at the first. Run
 * first checks what the row alone can tell: its dates, its offer and its leaderboard. It then
 * registers the activity's system, because the theme, the windows and the items can only be read
 * from that. A row whose system doesn't start gets no further checks.
 */
using Newtonsoft.Json.Linq;
using Veltrane.Game.Activities;
using BoardKind = Veltrane.Server.Features.BoardKind;

namespace Veltrane.Dev.Checks;

/// <summary>Every calendar row has all that its activity needs. The game skips one that has not, in silence.</summary>
public sealed class ActivitiesCheck : IContentCheck
{
    public void Run(Findings findings)
    {
        foreach (var row in GameActivityC.GetDataList())
        {
            var where = $"activity {row.id}";
            CheckRow(findings, where, row);
            CheckOffer(findings, where, row);
            CheckBoard(findings, where, row);
            if (StartSystem(findings, where, row) is not { } system)
                continue;
            CheckTheme(findings, where, system.Theme);
            CheckWindows(findings, where, system);
            CheckItems(findings, where, system);
        }
    }

    private static void CheckRow(Findings findings, string where, FGameActivityData row)
    {
        findings.Require(row.IsDatedByRota, where, "it needs openTimeType 1 and no dates, which would expire");
        // The three values are compared as one: a plan of level 12 needs openType 1 and the
        // openParam "12", written as text.
        findings.Require(
            ActivityRotaC.GetDataByID(row.id) is { } plan
                && (row.type, row.openType, row.openParam) == (plan.type, 1, $"{plan.level}"),
            where,
            "its id, type and level (openType 1) must be those of a row of ActivityRota"
        );
        findings.RequireTemplate(where, row.activityPanelName);
        findings.RequireTemplate(where, row.entranceButtonName);
        findings.RequireText(where, row.endTips);
        // A guide id of 0 means that there is none.
        findings.Require(
            row.guidId == 0 || GuideInfoC.Infos.ContainsKey(row.guidId),
            where,
            $"there is no guide {row.guidId}"
        );
        // The keep time is held against the shortest pause times 24: a pause of 2 allows up to 48.
        findings.Require(
            row.endKeepTime <= RotaCheck.LeastPause * 24,
            where,
            "its keep period reaches into its next run"
        );
    }

    private static void CheckOffer(Findings findings, string where, FGameActivityData row)
    {
        // An id below 1 means that the activity has no offer, which is allowed.
        if (row.activityBuyId < 1)
            return;
        if (GameFestivalActivityC.Infos.GetValueOrDefault(row.activityBuyId) is not { } offer)
        {
            findings.Add(where, $"there is no offer {row.activityBuyId}");
            return;
        }
        findings.RequireTemplate(where, offer.uiFileName);
        // The count is tested too, because All is true for an empty list.
        findings.Require(
            offer.BuyItems.Count > 0
                && offer.BuyItems.All(pack => GameActivityItemInfoC.Infos.ContainsKey(pack.itemID)),
            where,
            "its offer's packs are missing"
        );
    }

    /// <summary>The game and the server each know the activity's leaderboard.</summary>
    private static void CheckBoard(Findings findings, string where, FGameActivityData row)
    {
        var board = BoardKind.Of(row.id);
        // Stays null when the row has no settings or they don't name a Threshold; the comparison
        // below then takes it as 0.
        var threshold = row.specialParam is { Length: > 0 } settings
            ? (int?)JObject.Parse(settings)["Threshold"]
            : null;
        // Both the board and its entry score must agree. An activity without a board passes if the
        // game knows none either and the threshold is absent or 0; a server entry of 100 against a
        // missing threshold is reported.
        findings.Require(
            (ERankingType?)board?.Id == Leaderboards.KindOf(row.id) && (board?.Entry ?? 0) == (threshold ?? 0),
            where,
            $"the server ranks it on board {board?.Id} from {board?.Entry} points on, the game from {threshold ?? 0}"
        );
    }

    /// <summary>
    /// Registers the system as a side effect. A FormatException becomes a finding, so that one
    /// badly written row doesn't end the whole check, and the lookup still follows; null tells Run
    /// to go on to the next row.
    /// </summary>
    private static BaseGameActivitySystem? StartSystem(Findings findings, string where, FGameActivityData row)
    {
        try
        {
            GameActivitySystemManager.RegisteSystem(row.id);
        }
        catch (FormatException fault)
        {
            findings.Add(where, fault.Message);
        }
        return GameActivitySystemManager.GetSystem(row.id);
    }

    /// <summary>
    /// The tone is part of a sprite's name, so each tone in use needs its own ribbon. Music is
    /// optional, the rest is not.
    /// </summary>
    private static void CheckTheme(Findings findings, string where, ActivityTheme theme)
    {
        findings.RequireText(where, theme.NameKey);
        findings.RequireText(where, theme.PitchKey);
        findings.RequireSprite(where, theme.Icon);
        findings.RequireSprite(where, theme.Poster);
        findings.RequireSprite(where, $"Kit/Ribbon{theme.Tone}");
        if (theme.Music != null)
            findings.RequireSound(where, theme.Music);
    }

    private static void CheckWindows(Findings findings, string where, BaseGameActivitySystem system)
    {
        // A missing reminder row is only a fault for a system whose AutoEjectWindow is true;
        // below, its window is then simply null.
        var reminder = ActivityOpenRemindC.GetDataList().Find(row => row.activityId == system.ActivityId);
        findings.Require(
            reminder != null || !system.AutoEjectWindow(),
            where,
            "it has no row in ActivityOpenRemind, so it would hold up the other activities' reminders"
        );
        QueueID?[] windows =
        [
            system.PanelWindow,
            system.LastDayWindow,
            system.DayWindow,
            (QueueID?)reminder?.activityShow,
        ];
        // OfType drops the nulls, so a window that an activity doesn't have isn't reported, while
        // one without a queue row is.
        foreach (var window in windows.OfType<QueueID>())
        {
            if (WindowQueueC.Infos.GetValueOrDefault((int)window) is { } queued)
                findings.RequireTemplate(where, queued.uiFileName);
            else
                findings.Add(where, $"there is no queue row {window}");
        }
    }

    private static void CheckItems(Findings findings, string where, BaseGameActivitySystem system)
    {
        // The id 0 stands for no item, which also covers an activity that collects nothing.
        foreach (var item in (int[])[system.TokenId, system.FActivityCollectData?.CollectItem.Id ?? 0])
            findings.Require(item == 0 || ItemInfoC.Infos.ContainsKey(item), where, $"there is no item {item}");
    }
}
