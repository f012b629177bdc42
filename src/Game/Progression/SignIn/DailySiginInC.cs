namespace Veltrane.Game.Progression.SignIn;

/// <summary>The days of the sign-in cycle.</summary>
[Form("dailyReward")]
public sealed class DailySiginInC : Table<DailySiginInC, FSignInData>
{
    protected override string MissMessage(int id) => $"DailySiginInC not find id: {id}";
}

/// <summary>The reward of one day.</summary>
public sealed class FSignInData
{
    public int dailyId;
    public List<SignInRewardData> Reward = [];
}
