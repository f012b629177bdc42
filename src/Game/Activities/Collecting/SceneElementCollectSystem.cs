using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>An activity whose token is carried by props, each of which reports to <see cref="SceneElementCollectSystem"/>.</summary>
public interface ISceneElementCollect : IElementCollect
{
    int? IElementCollect.CollectBetRow => null;

    /// <summary>The prop that a level hides under one of its deepest cards, if its file does not place any.</summary>
    ScenePropsType HiddenProp => ScenePropsType.Non;

    int IElementCollect.GetGameWinCollectNum() => SceneElementCollectSystem.Instance.CurLevelCollectNum;
}

/// <summary>Counts the props that a level collects. A prop may report whether or not an activity is bound.</summary>
public sealed class SceneElementCollectSystem : ElementCollectSystem<SceneElementCollectSystem, ISceneElementCollect>
{
    private const float SameDepth = 0.01f;

    private static readonly Vector3 Beneath = new(0, 0, 0.5f);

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

    // Whoever marks cards as well is paid for both together, so it hides a prop only where it has marked cards.
    protected override bool Admits(ISceneElementCollect collector) =>
        (
            collector is not ICardElementCollect
            || ReferenceEquals(collector, CardElementCollectSystem.Instance.CurCardElementCollect)
        ) && (collector.HiddenProp == ScenePropsType.Non || Hide(collector.HiddenProp));

    protected override void HandOver(ISceneElementCollect collector)
    {
        if (collector is not ICardElementCollect)
            base.HandOver(collector);
    }

    /// <summary>False where there is no place. On a tortoise's path or a board, the prop would count as one of its cards.</summary>
    private static bool Hide(ScenePropsType kind)
    {
        var cards = BattleCenter.GetFieldOperationCards().FindAll(card => card.IsDisplay);
        if (cards.Count == 0 || GameDataCenter.LevelGameData is not { ScenePropsData: [] })
            return false;

        var depth = cards.Max(card => card.StagePos.Z);
        var above = Rng.Pick(cards.FindAll(card => depth - card.StagePos.Z < SameDepth));
        ScenePropsManager.Instance.AddDynamicSceneProps(new() { ScenePropsId = kind, Pos = above.StagePos + Beneath });
        return true;
    }
}
