/*
 * Connects the wheel table to the shared wheel logic: the spinner fills its slots from a row, and
 * on a draw asks the system to pick a sector from that same row.
 */
namespace Veltrane.Game.Activities.Linlink;

/// <summary>Decides the spin of a milestone's wheel.</summary>
public sealed class LinlinkTurntableSystem : WheelSystem<LinlinkTurntableSystem, FLinkSpinCData>
{
    /// <summary>
    /// Refuses while a spin is under way or when the id has no row; no sector is drawn in either
    /// case.
    /// </summary>
    public bool SetTurntableSate(int id) =>
        !IsMove && LinkSpinC.GetDataByID(id) is { } row && Decide(row, WheelDraw.Sector(row.SpinPro));
}

/// <summary>The spinner of a milestone's wheel.</summary>
public sealed class UILinlinkTurntableController : WheelSpinner
{
    private int _id;

    protected override IWheelSystem Rules => LinlinkTurntableSystem.Instance;

    public void Init(int id)
    {
        // Kept for Draw, so Init has to come before the first spin.
        _id = id;
        Fill<UITurntableItem, LinkSpinRewardProData>(
            LinkSpinC.GetDataByID(id)?.SpinPro,
            UITurntableItem.Build,
            (cell, entry) => cell.Init(entry)
        );
    }

    protected override bool Draw() => LinlinkTurntableSystem.Instance.SetTurntableSate(_id);
}
