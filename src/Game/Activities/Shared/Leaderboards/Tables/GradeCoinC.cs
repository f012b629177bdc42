namespace Veltrane.Game.Activities;

/// <summary>The grades, by the player's rank level.</summary>
[Form("gradeCoin")]
public sealed class GradeCoinC : Table<GradeCoinC, FGradeCoinData>
{
    protected override string MissMessage(int id) => $"FGradeCoinData not find id: {id}";
}

/// <summary>The title, badge and reward range of one grade.</summary>
public sealed class FGradeCoinData
{
    public int id;
    public string grade = "";
    public string wordIcon = "";
    public string pictureIcon = "";
    public string coinRange = "";
}
