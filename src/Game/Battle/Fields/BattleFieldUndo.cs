namespace Veltrane.Game.Battle;

/// <summary>Keeps what effects and props took out of play, for their undo and to be cleared with the level.</summary>
public sealed class BattleFieldUndo() : BattleFieldBase(EBattleFieldType.Undo)
{
    public static List<SceneElement> SceneElements { get; } = [];

    public List<SceneElement> GetCards() => SceneElements;

    public override void ExitGame()
    {
        foreach (var element in SceneElements.Where(element => element.IsAlive()).ToList())
            element.ResourceClear();
        SceneElements.Clear();
    }
}
