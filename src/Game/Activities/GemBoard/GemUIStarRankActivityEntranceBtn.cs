using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.GemBoard;

/// <summary>The gem board's entrance. Back on the map, a level's gems fly to it from the player's marker.</summary>
public sealed class GemUIStarRankActivityEntranceBtn : LevelBoardEntrance
{
    private const float FlightSeconds = 0.5f;

    public override void InitData(int activityId)
    {
        base.InitData(activityId);
        UI["Trail"].Active = false;
        this.Listen(EGameEvet.MainMapShow, MainMapShow);
    }

    [Template(nameof(GemUIStarRankActivityEntranceBtn), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        BuildFor<GemUIStarRankActivityEntranceBtn>(Kit.SparkleBurst(70).Hidden().Part("Trail"));

    private void MainMapShow()
    {
        if (!Board.HasNews || MapPanel.Instance.Alive()?.GameMap is not { } map)
            return;
        Board.HasNews = false;
        // The column clips its buttons, so the gem flies in the home panel itself.
        var gem = Kit.Picture(GemRankActivitySystem.GemIcon, 72).Named("FlyingGem").AddChildren(Kit.Twinkles(70, 70));
        Node.Parent!.GetInParents<UiObject>()!.Node.AddChildren(gem);
        gem.SetLayerDeep(Node.Layer);
        gem.Position = map.PosIndexTip.Position with { Z = Node.Position.Z };
        gem.MoveTo(Node.Position, FlightSeconds)
            .Eased(Ease.InQuad)
            .OnComplete(() =>
            {
                gem.Destroy();
                UI["Trail"].Active = true;
                AudioManager.PlaySound("seStar");
            });
    }
}
