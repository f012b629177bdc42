/*
 * Builds the card of a news mail, with its wording taken either from the mail itself or from the
 * theme of the activity that it names. The base class lays out the card and calls Forget when the
 * mail's time has run out.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Game.Social;

/// <summary>A mail with news. The news of an activity carries that activity's own name, picture and words.</summary>
public sealed class MailBoxNewItem(MailBoxNewInfo _mailBoxNewInfo)
    : MailBoxItem(_mailBoxNewInfo.startTime, _mailBoxNewInfo.endTime)
{
    public override Node Build(float width)
    {
        var activity = _mailBoxNewInfo.activity_id;
        if (GameActivitySystemManager.ThemeOf(activity) is not { } theme)
            return Letter(width, "Mail/News", _mailBoxNewInfo.title, _mailBoxNewInfo.decs);

        var text = StrUtil.GetText(theme.PitchKey);
        // An activity that opens at level 30 gets the level notice before its pitch while the
        // player is at level 12, but not from level 30 on.
        if (ActivityRotaC.GetDataByID(activity) is { } row && row.level > MapDataEntity.Current.LevelID)
            text = $"{StrUtil.GetText("MAIL_FROM_LEVEL", $"{row.level}")} {text}";
        return Letter(width, theme.Icon, theme.NameKey, text);
    }

    protected override void Forget() => PlayerDataEntity.Current.MailBoxNewInfos.Remove(_mailBoxNewInfo);
}
