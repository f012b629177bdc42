/*
 * Holds a symbol's icon and row, and flashes a highlight when asked. Init can be called again to
 * turn the same node into another symbol. RollingOverSelect asks the pool for the effect that
 * BuildHighlight supplies under the same name, and the two subclasses differ only in how large
 * that flash is.
 */
namespace Veltrane.Game.Activities;

/// <summary>One symbol on a reel.</summary>
public abstract class RollingItem(float highlightScale) : Component
{
    private const string Highlight = "EFF_UI_LaoHuJi_HuoDeJiangLi_ShanGuang_01";

    private Image m_Icon = null!;

    /// <summary>
    /// Null until the first Init.
    /// </summary>
    public ReelSymbolRow Row { get; private set; } = null!;

    public static Node Build<T>(float iconSize)
        where T : RollingItem, new()
    {
        // Created before its node, so that the picture can be stored in m_Icon while the box is
        // built. The star shows until Init sets the row's icon.
        var item = new T();
        return Kit.Box(iconSize, iconSize, Kit.Picture("Icons/Star", iconSize).Into(out item.m_Icon)).With(item);
    }

    public void Init(ReelSymbolRow row, string atlas)
    {
        Row = row;
        TolvikTools.SetSprite(m_Icon, atlas, row.icon);
    }

    /// <summary>Flashes behind the symbol that the reel has stopped on.</summary>
    public void RollingOverSelect() =>
        PoolManager.Instance.GetPrefab(
            Highlight,
            Node,
            PrefabType.Effect,
            effect =>
            {
                AudioManager.PlaySound("slot_spin_stop1");
                // Both kinds of symbol share this pooled effect at different scales, so scale,
                // layer and order are set on every use.
                effect.Scaled(highlightScale).MoveToBack();
                effect.SetLayerDeep(Node.Layer);
                var order = effect.GetOrAdd<SetRenderSortOrder>();
                order.CustomChangeSortOrder = -1;
                order.AutoSetSortOderByParentCanvas();
            }
        );

    /// <summary>
    /// A single particle that stays in place, turning and growing for 0.7 seconds.
    /// </summary>
    [Template(Highlight, PrefabType.Effect)]
    private static Node BuildHighlight() =>
        new Node(Highlight, Kit.SparkleBurst(50)).With(
            new ParticleEmitter("Kit/Rays")
            {
                Burst = 1,
                Speed = (0, 0),
                Life = (0.7f, 0.7f),
                Size = (130, 130),
                Spin = (60, 60),
                Growth = new Curve((0, 0.4f), (0.3f, 1), (1, 1.1f)),
                Colors = [Palette.Gold],
            }
        );
}

/// <summary>A symbol of the big slot machine.</summary>
public sealed class UISlotRankingActivityRollingItem() : RollingItem(highlightScale: 1.2f);

/// <summary>A symbol of a small machine inside another game.</summary>
public sealed class UIActivityRollingItem() : RollingItem(highlightScale: 2);
