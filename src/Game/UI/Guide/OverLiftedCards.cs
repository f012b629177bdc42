namespace Veltrane.Game.UI;

/// <summary>Has a guide's hand drawn last of all, over the cards and props that the guide lifts above the panels.</summary>
public sealed class OverLiftedCards : Component
{
    private const int AboveEveryCard = 30300;

    protected override void OnStart()
    {
        var canvas = Node.GetOrAdd<Canvas>();
        (canvas.Camera, canvas.OwnSorting, canvas.SortOrder) = (
            CameraManager.Instance.GuideCamera,
            true,
            AboveEveryCard
        );
    }
}
