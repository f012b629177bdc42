namespace Veltrane.Game.Activities;

/// <summary>A panel's handle on its play field, from one opening to its closing. The field's template is named after its class.</summary>
public abstract class DropGameCtrl<TGame>
    where TGame : DropGame
{
    private bool hasLeft;

    /// <summary>Null until it is built.</summary>
    public TGame? Game { get; private set; }

    /// <summary>What it hears on the bus while it is entered.</summary>
    protected abstract (EGameEvet, GameEventHandler)[] Handlers { get; }

    /// <param name="loadComplete">Runs once the field is built.</param>
    public void EnterGame(Node parent, Action<TGame> loadComplete)
    {
        EventListenerManager.Register(Handlers);
        PoolManager.Instance.GetPrefab<TGame>(typeof(TGame).Name, parent, PrefabType.Item, Arrive);

        void Arrive(TGame game)
        {
            if (hasLeft)
            {
                PoolManager.Instance.RetrunPrefab(game.Node);
                return;
            }
            Game = game;
            game.Init();
            loadComplete(game);
        }
    }

    public void LeaveGame()
    {
        hasLeft = true;
        EventListenerManager.Remove(Handlers);
        Save();
        PoolManager.Instance.RetrunPrefab(Game?.Node);
        Game = null;
    }

    protected void PauseGame(object? sender, EventArgs? args) => Game?.PauseGame(sender is true || Game.IsStopped);

    protected abstract void Save();
}
