/*
 * Shows one doll in one of two states, chosen by its grade: null gives a dark, still shadow, and a
 * grade gives a lit, rocking doll. InitShow sets up the tile for a floor. When a new doll flies
 * in, Land switches the state, then AnimatorShow brings the chest forward, so the chest must
 * outlast the change to owned.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.BlindBox;

/// <summary>A doll's place on a shelf: a shadow beside a little chest, until the doll itself sits there in its light.</summary>
public sealed class NewBlindBoxCollectItem : Component
{
    private const float ChestScale = 0.3f;
    private const float ChestSeconds = 1;
    private const int OrdersAboveShelf = 4;

    private static readonly Color Shadow = Color.Hex(0x000000, 0.45f);
    /// <summary>
    /// Indexed by grade minus 1, so grade 1 is turquoise and grade 3 gold.
    /// </summary>
    private static readonly Color[] GradeLights = [Palette.Turquoise, Color.Hex(0xe86bff), Palette.Gold];

    private Image box = null!;
    private Image light = null!;
    private Node sparks = null!;
    private Sway rocking = null!;

    public Image Icon { get; private set; } = null!;

    /// <summary>The doll's item.</summary>
    public int collectId { get; private set; }

    /// <summary>
    /// The light doubles as the record of ownership, so this holds good only after UpdateShow has
    /// run.
    /// </summary>
    public bool IsOwned => light.Node.Active;

    public static Node Build(int place)
    {
        // Each place gets its own value, such as 1.2 for place 4, so that the dolls do not all
        // sway alike.
        var tile = new NewBlindBoxCollectItem { rocking = new Sway(new(3, Tilt: 2.5f), place * 0.3f) };
        return Kit.Box(
                142,
                170,
                Kit.Glow(250).Into(out tile.light),
                Kit.Picture("BlindBoxPanel/bear", 168)
                    .Named("icon")
                    .With(tile.rocking)
                    .Set<Image>(doll => tile.Icon = doll),
                Kit.SparkleBurst().Hidden().Into(out tile.sparks),
                Kit.Picture("Chests/box1closed", 190).Named("box").At(46, -62).Scaled(ChestScale).Into(out tile.box)
            )
            .With(tile);
    }

    /// <param name="grade">Null for a doll that the player lacks.</param>
    public void InitShow(FBlindBoxSpinDollData doll, DollGrade? grade)
    {
        collectId = doll.itemInfoId;
        Icon.Show($"BlindBoxPanel/{doll.pic}");
        // Must come before UpdateBox, which reads IsOwned from the light that is set here.
        UpdateShow(grade);
        UpdateBox();
    }

    public void Land(DollGrade grade)
    {
        AudioManager.PlaySound("giftbox_collected");
        UpdateShow(grade);
        sparks.Active = true;
    }

    /// <summary>
    /// Hides the chest of an owned doll. Land does not call this, as the chest still has to open.
    /// </summary>
    public void UpdateBox() => box.Node.Active = !IsOwned;

    /// <summary>Brings the chest forward and opens it.</summary>
    public Tween AnimatorShow(Node boxPoint)
    {
        var order = Node.GetInParents<Canvas>()!.EffectiveSortOrder + OrdersAboveShelf;
        // A canvas with its own sorting lifts the chest above the shelf's, so the neighbouring
        // tiles do not cover it as it grows from 0.3 to full size.
        box.Node.With(new Canvas { OwnSorting = true, SortOrder = order });
        box.Node.ScaleTo(1, ChestSeconds);
        return box.Node.MoveTo(boxPoint.Position, ChestSeconds).OnComplete(() => box.Show("Chests/box1opened"));
    }

    private void UpdateShow(DollGrade? grade)
    {
        light.Node.Active = rocking.Enabled = grade != null;
        Icon.Color = grade == null ? Shadow : Color.White;
        // Grade 2 takes index 1. The clamp gives a grade beyond the list the nearest colour
        // instead of an exception.
        if (grade != null)
            light.Color = GradeLights[Math.Clamp((int)grade - 1, 0, GradeLights.Length - 1)];
    }
}
