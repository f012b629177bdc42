namespace Veltrane.Game.Activities;

/// <summary>An activity whose token is carried by props, each of which reports to <see cref="SceneElementCollectSystem"/>.</summary>
public interface ISceneElementCollect : IElementCollect
{
    int? IElementCollect.CollectBetRow => null;

    int IElementCollect.GetGameWinCollectNum() => SceneElementCollectSystem.Instance.CurLevelCollectNum;
}

/// <summary>Counts the props that a level collects. A prop may report whether or not an activity is bound.</summary>
public sealed class SceneElementCollectSystem : ElementCollectSystem<SceneElementCollectSystem, ISceneElementCollect>
{
    public void AddNum()
    {
        if (IsMatching && CurCardElementCollect!.GetCollectConfig() != null)
            CurLevelCollectNum++;
    }

    public void ReduceNum()
    {
        if (IsMatching && CurLevelCollectNum > 0)
            CurLevelCollectNum--;
    }
}
