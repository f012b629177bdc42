namespace Veltrane.Server.Features;

/// <summary>Lets a tester start afresh. Only a development server has the route, and only for the sender's own data.</summary>
internal sealed class DataDeletion : IFeature
{
    public string Schema => "";

    public void Map(Router routes)
    {
        if (routes.IsDevelopment)
            routes.Map("GET", "st/data/delete", Delete);
    }

    private static object? Delete(Call call)
    {
        if (call.Query("user_id") != $"{call.UserId}")
            throw new Refusal("That is another player's data.");
        call.Database.Execute("DELETE FROM saves WHERE user_id = $1", call.UserId);
        call.Database.Execute("DELETE FROM scores WHERE user_id = $1", call.UserId);
        call.Database.Execute("DELETE FROM coupons WHERE user_id = $1", call.UserId);
        call.Database.Execute("DELETE FROM sent_coupons WHERE user_id = $1", call.UserId);
        return null;
    }
}
