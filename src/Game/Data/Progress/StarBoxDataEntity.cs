/*
 * Keeps the star chest's level in the save, reads its star price from the stage table by that
 * level, and relays star-level events as star refreshes.
 */
namespace Veltrane.Game.Data;

/// <summary>Which star chest the home screen offers next.</summary>
public class StarBoxDataEntity() : BaseEntity<StarBoxDataEntity>(GameInterface.PlayerStarBoxData)
{
    public int BoxLevel
    {
        get;
        set => Update(ref field, value);
    } = 1;

    public void SetOpenOneBox() => BoxLevel++;

    public void GoToSpcialBoxLevel(int boxLevel) => BoxLevel = boxLevel;

    /// <summary>The stars that the current chest takes.</summary>
    public int GetNowLevelRequarStar()
    {
        // A level of 0 becomes 1 through the setter before the lookup, so this read can also
        // change the record.
        if (BoxLevel == 0)
            BoxLevel = 1;
        return StageStarNumberC.GetDataByID(BoxLevel).starNumber;
    }

    protected override void OnInit() => EventListenerManager.Register(EGameEvet.StarLevelReflash, RefreshStars);

    private static void RefreshStars(object? sender, EventArgs? args) =>
        EventListenerManager.Trigger(EGameEvet.StarReflash);
}
