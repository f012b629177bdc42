namespace Veltrane.Game.Home;

/// <summary>Sends a new fish across the screen at a fixed interval, and removes each when it has left.</summary>
public class FishLayer : Component
{
    /// <summary>The templates used are numbered from 1 to one below this.</summary>
    public int MaxFishCount { get; init; } = Fish.Kinds + 1;

    public float AddFishTime { get; init; } = 1.5f;

    public List<Node> Fishs { get; } = [];

    public void CreateFish()
    {
        var template = Fish.Template.Replace("{0}", $"{Rng.Range(1, MaxFishCount)}");
        // The loading panel is on screen before the registries have been read.
        if (UIManager.IsExitAsset(template))
            UIManager.Instance.AddUI(template, Node, null, UiType.Cell, (fish, _) => InitFish(fish));
    }

    public void RemoveAllFishObj()
    {
        Fishs.ForEach(Remove);
        Fishs.Clear();
    }

    public void OnDestroyFish()
    {
        CancelCalls();
        this.StopListening();
        RemoveAllFishObj();
    }

    /// <summary>A fish has arrived and is about to swim.</summary>
    protected virtual void Arrange(Node fish) { }

    protected override void OnEnable()
    {
        this.Listen(EGameEvet.RemoveFishObj, RemoveFishObj);
        CallEvery(0, AddFishTime, CreateFish);
    }

    protected override void OnDisable() => OnDestroyFish();

    private static void Remove(Node fish) => UIManager.Instance.RemoveUI(fish, true);

    private void InitFish(Node fish)
    {
        if (!IsLive)
        {
            Remove(fish);
            return;
        }
        Fishs.Add(fish);
        Arrange(fish);
        fish.Require<Fish>().Init();
    }

    private void RemoveFishObj(object? sender, EventArgs? args)
    {
        if (sender is Fish fish && Fishs.Remove(fish.Node))
            Remove(fish.Node);
    }
}

/// <summary>A layer whose fish swim in front of everything in its window.</summary>
public sealed class FishUILayer : FishLayer
{
    protected override void Arrange(Node fish) => fish.GetOrAdd<SetRenderSortOrder>().AutoSetSortOderByParentCanvas();
}
