namespace Veltrane.Server.Features;

/// <summary>
/// The gifts that the game takes without a claim. It asks again in the same session once it has saved one. A later login
/// that asks has not had it, for the reply was lost or the game ended too soon.
/// </summary>
internal sealed class Handovers : IFeature
{
    public string Schema => "CREATE TABLE IF NOT EXISTS offered_gifts (gift TEXT PRIMARY KEY, session TEXT NOT NULL);";

    public void Map(Router routes) { }

    /// <summary>Whether this session has been offered the gift before. If not, it is now.</summary>
    public static bool IsSaved(Call call, string gift)
    {
        var session = Sessions.IdOf(call);
        if (call.Database.Execute("DELETE FROM offered_gifts WHERE gift = $1 AND session = $2", gift, session) > 0)
            return true;
        call.Database.Execute("INSERT OR REPLACE INTO offered_gifts VALUES ($1, $2)", gift, session);
        return false;
    }
}
