/*
 * Builds one step of a star box's scale and switches its glow and tick together. Build hands the
 * label and both parts to the component. Init must come before OpenLevelBox, because it turns the
 * two parts off again as well as writing the threshold.
 */
namespace Veltrane.Game.Map;

/// <summary>One step on a star box's scale: its star threshold, lit once that is reached.</summary>
public sealed class StarLevelBox(Label StarCount, params Node[] hideObjs) : Component
{
    /// <summary>
    /// The pictures count from 1 and the levels from 0, so level 0 shows baoxiang_1.
    /// </summary>
    public static Node Build(int boxLevel) =>
        Kit.Box(
                110,
                130,
                Kit.Picture($"MapBox/baoxianglight_{boxLevel + 1}", 150).At(0, 18).Into(out Node glow),
                Kit.Picture($"MapBox/baoxiang_{boxLevel + 1}", 96).At(0, 18),
                Kit.Picture("Kit/Tick", 38).At(36, 48).Into(out Node tick),
                Kit.Amount("Icons/Star", style: TextLook.Outlined).At(0, -46).Into(out Label count)
            )
            .With(new StarLevelBox(count, glow, tick));

    public void Init(FBoxInfo boxInfo, int boxLevel)
    {
        Light(false);
        StarCount.Text = Kit.Grouped(boxInfo.LevelStarCount[boxLevel].levelStarCount);
    }

    public void OpenLevelBox() => Light(true);

    private void Light(bool lit) => Array.ForEach(hideObjs, part => part.Active = lit);
}
