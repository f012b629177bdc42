namespace Veltrane.Game.Guides;

/// <summary>Has a guide's hand drawn last of all, over the cards and props that the guide lifts above the panels.</summary>
public sealed class OverLiftedCards : Component
{
    private const int AboveEveryCard = 30300;

    // The map lifts nothing, and there a curtain must cover the hand.
    protected override void OnEnable()
    {
        var isInLevel = UIManager.Instance.CurrentScene == UIManager.Instance.BattleScene;
        var canvas = Node.GetOrAdd<Canvas>();
        canvas.Camera = isInLevel ? CameraManager.Instance.GuideCamera : null;
        canvas.SortOrder = AboveEveryCard;
        canvas.OwnSorting = isInLevel;
    }
}
