namespace Veltrane.Game.Battle;

/// <summary>
/// Where an element belongs. Its two lists keep every link made since the links were last cleared, which is what an
/// undo restores.
/// </summary>
public sealed class CardTemplateData
{
    public BattleFieldBase? Field { get; set; }

    public PokerTransformData? Transform { get; set; }

    public List<CardGameElementBase> CardChilds { get; } = [];

    public List<CardGameElementBase> CardParents { get; } = [];
}

/// <summary>The reasons for which an element does not count as visible.</summary>
[Flags]
public enum EVisibleState
{
    Visible = 0,
    Connect = 1,
    Move = 2,
}
