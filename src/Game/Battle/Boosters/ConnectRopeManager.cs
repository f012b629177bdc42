namespace Veltrane.Game.Battle.Boosters;

/// <summary>The ropes between cards that merge together.</summary>
// Pending: boosters (ropes)
public sealed class ConnectRopeManager : DravikSingletion<ConnectRopeManager>
{
    public void AddConnectRope(CardTemplate poker1, CardTemplate poker2) { }

    public ConnectRope? GetRope(CardTemplate poker1) => null;

    public void ClearAllRope() { }
}

/// <summary>The rope of one pair.</summary>
// Pending: boosters (ropes)
public sealed class ConnectRope : Component
{
    public void DoMerge(bool needHidePoint) { }

    public void UndoMerge() { }
}
