namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>Keeps the coins on the pusher's board, on this device only.</summary>
public class PushCoinLocalActivityEntity() : DeviceEntity<PushCoinLocalActivityEntity>(GameInterface.PushCoinLocalData)
{
    public PushCoinLocalActivityData ActivityData = new();
}

/// <summary>The coins on the board. It is no member of <see cref="ActivityEntity"/>.</summary>
public class PushCoinLocalActivityData : BaseActivityData
{
    private const int Side = 6;
    private const int StackHeight = 4;
    private const float Spacing = 0.0397f;
    private const float Thickness = 0.0066f;

    private static readonly Vector3 FirstCoin = new(-0.1005f, 0.2552f, 0.4668f);

    /// <summary>A chevron across the front rows.</summary>
    private static readonly (int Column, int Row)[] Stacks = [(2, 0), (3, 0), (1, 1), (4, 1), (0, 2), (5, 2)];

    public List<PushCoinData> coinDatas = [];

    public void SaveData(List<PushCoinData> data)
    {
        coinDatas = data;
        PushCoinLocalActivityEntity.Current.SetChange();
    }

    /// <summary>The coins to start from. A device that has saved none, as after a reinstall, gets the opening layout.</summary>
    public List<PushCoinData> Layout()
    {
        if (coinDatas.Count == 0)
            RestData();
        return coinDatas;
    }

    public override void RestData()
    {
        base.RestData();
        var layout =
            from column in Enumerable.Range(0, Side)
            from row in Enumerable.Range(0, Side)
            from height in Enumerable.Range(0, Stacks.Contains((column, row)) ? StackHeight : 1)
            select new PushCoinData
            {
                pos = FirstCoin + new Vector3(column * Spacing, height * Thickness, -row * Spacing),
            };
        SaveData([.. layout]);
    }

    public override void AddActivityData(ActivityEntity entity) { }
}

/// <summary>One coin on the board.</summary>
public class PushCoinData
{
    public SavedVector3 pos;

    /// <summary>Euler angles in degrees.</summary>
    public SavedVector3 rotate;
}
