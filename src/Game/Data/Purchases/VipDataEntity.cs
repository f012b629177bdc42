namespace Veltrane.Game.Data;

/// <summary>The VIP level, and what has been shown, claimed and bought of each level.</summary>
public class VipDataEntity() : BaseEntity<VipDataEntity>(GameInterface.Vip)
{
    public const int HighestLevel = 10;

    public int VipLevel
    {
        get => Math.Min(field, HighestLevel);
        set
        {
            if (value >= 0 && Update(ref field, value))
                VipUpLevel = 1;
        }
    }

    /// <summary>1 while a change of level waits to be shown by the VIP panel.</summary>
    public int VipUpLevel
    {
        get;
        set
        {
            if (Update(ref field, value))
                EventListenerManager.Trigger(EGameEvet.VipUpLevel);
        }
    }

    /// <summary>Only holds its place in the saved format.</summary>
    public int LoginCount => 0;

    public List<int> GetRewardIds
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<int> GetBuyIds
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The points that the VIP panel last showed, from which its bar moves on.</summary>
    public float VipCondition
    {
        get;
        set => Update(ref field, value);
    }

    protected override void OnInit()
    {
        if (ConstConfig.mData.isOpenVipModel == 0)
            VipLevel = 0;
    }
}
