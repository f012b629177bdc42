using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>The HUD's count of what one collection has gathered in this level.</summary>
public abstract class CollectCounter<TSystem, TCollector> : CollectMedal
    where TSystem : ElementCollectSystem<TSystem, TCollector>, new()
    where TCollector : class, IElementCollect
{
    private ParticleEmitter ShanGuangEff = null!;

    private static TSystem Collection => DravikSingletion<TSystem>.Instance;

    public Node Build() => Face(92).AddChildren(Kit.SparkleBurst(46).Hidden().Into(out ShanGuangEff));

    /// <summary>Shows the activity that has just been bound.</summary>
    public void Init()
    {
        ResetData();
        Collection.SetUI(Node);
        Collection.RRefreshUI += RefreshNum;
        Collection.RMinusNum += RefreshNum;
        Collection.RAddNum += RAddNum;
        ShanGuangEff.Node.Active = false;
        ShowToken(Collection.CurCardElementCollect!);
        RefreshNum();
        Node.Scaled(0).ScaleTo(1, 0.35f).Eased(Ease.OutBack);
    }

    protected override void OnDisable() => ResetData();

    private void ResetData()
    {
        Collection.RRefreshUI -= RefreshNum;
        Collection.RMinusNum -= RefreshNum;
        Collection.RAddNum -= RAddNum;
    }

    private void RefreshNum() => Shown = Collection.CurLevelCollectNum;

    private void RAddNum()
    {
        RefreshNum();
        Bounce();
        ShanGuangEff.Node.Active = true;
        ShanGuangEff.Play();
        // A guide that opened over a level that is already decided would only be cut short.
        if (BattleCenter.CurBattling && Collection.CurCardElementCollect?.GetCollectConfig() is { guidId: > 0 } row)
            NoviceGuideManager.Instance.OpenNoviceGuideView((EGuideID)row.guidId).OnBeforeStepStart(_ => Explain());
    }

    private GuideMergeEventData Explain() =>
        new()
        {
            GaoLiangGameObject = Node,
            InfoParams = [StrUtil.GetText(ItemInfoC.GetDataByID(Collection.ConsumeId)?.nameKey ?? "")],
        };
}

/// <summary>Counts the tokens of marked cards.</summary>
public sealed class UICollectActivityIcon : CollectCounter<CardElementCollectSystem, ICardElementCollect>;

/// <summary>Counts the tokens of streak rewards.</summary>
public sealed class UIDiceCollectActivityIcon : CollectCounter<WinsElementCollectSystem, IWinsElementCollect>;
