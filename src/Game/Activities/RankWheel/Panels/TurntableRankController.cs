/*
 * Draws the sectors and lamps of the rank wheel and leaves the result of each spin to
 * TurntableRankActivitySystem. Init has to come first: it stores the system and builds the cells
 * from Sectors, in whose order SetDoubleItem and Emphasise later address them by position. Draw
 * clears the last winner and returns whether a spin may start.
 */
namespace Veltrane.Game.Activities.RankWheel;

/// <summary>The spinner of the rank wheel.</summary>
public sealed class TurntableRankController : WheelSpinner
{
    private const string Blue = "UITurntableAtlas/lightb",
        Red = "UITurntableAtlas/lightr",
        Yellow = "UITurntableAtlas/lighty";

    private static readonly string[] Colours = [Blue, Red, Yellow];

    /// <summary>
    /// Must stand below Colours, as static fields initialise in textual order. The colours repeat
    /// round the lamps: lamp 4 takes index 4 % 3 = 1, red.
    /// </summary>
    public static readonly WheelLook Look = new(
        "Carnival",
        "Violet",
        [LampRing.Even([.. Enumerable.Range(0, 16).Select(lamp => Colours[lamp % Colours.Length])], Colours)]
    );

    private TurntableRankActivitySystem activity = null!;

    public event Action? Refused;

    protected override IWheelSystem Rules => activity;

    protected override bool SpringsBack => true;

    protected override float RestAngle => 0;

    private IEnumerable<TurntableRewardItem> m_UITurntableItemList => Cells.Cast<TurntableRewardItem>();

    public void Init(TurntableRankActivitySystem system)
    {
        activity = system;
        Fill<TurntableRewardItem, FSpinRewardProData>(
            TurntableRankActivitySystem.Sectors,
            TurntableRewardItem.Build,
            (cell, sector) => cell.Init(activity.RewardsOf(sector))
        );
    }

    /// <summary>Shows what the sectors pay at a new bet.</summary>
    public void SetDoubleItem()
    {
        foreach (var (cell, sector) in m_UITurntableItemList.Zip(TurntableRankActivitySystem.Sectors))
            cell.UpdateDoubleItem(activity.RewardsOf(sector));
    }

    /// <summary>Enlarges the counts of one sector, and of no other.</summary>
    public void Emphasise(int winner)
    {
        foreach (var (index, cell) in m_UITurntableItemList.Index())
            cell.BigText(index == winner);
    }

    protected override bool Draw()
    {
        Emphasise(WheelDraw.Nothing);
        // False while the wheel moves, when no sector is drawn, or when tickets are short, in
        // which case the system has already shown its offer.
        return activity.SetTurntableSate();
    }

    protected override void OnRefused() => Refused?.Invoke();
}

/// <summary>A sector of the rank wheel: points, an item, both, or the octopus who keeps the prize.</summary>
public sealed class TurntableRewardItem : WheelCell
{
    private const float Swell = 1.2f;

    private SectorRewards content = null!;

    public static Node Build()
    {
        var cell = new TurntableRewardItem();
        return Kit.Box(0, 0, SectorRewards.Build().Into(out cell.content)).With(cell);
    }

    public void Init(List<GeneralItemData> rewards)
    {
        if (rewards is [])
            content.ShowBlank("RankWheel/zhangyu");
        else
            content.Show(rewards);
        // The cell may still carry a winner's enlarged counts, so a refill puts them back to plain
        // size and colour.
        BigText(false);
    }

    public void UpdateDoubleItem(List<GeneralItemData> rewards)
    {
        Init(rewards);
        foreach (var (icon, _) in content.Shown)
        {
            // A bet changed again during the pulse would otherwise leave two tweens on one icon.
            // The new one restarts from 1, rises to 1.2 and returns.
            icon.Node.KillTweens();
            icon.Node.Scaled(1).ScaleTo(Swell, 0.2f).Loop(2, LoopMode.Yoyo);
        }
    }

    public void BigText(bool isBig)
    {
        foreach (var (_, count) in content.Shown)
        {
            count.Node.Scaled(isBig ? 1.35f : 1);
            count.Gradient = isBig ? TextLook.Prize.Gradient : null;
        }
    }
}
