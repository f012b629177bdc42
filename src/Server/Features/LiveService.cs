namespace Veltrane.Server.Features;

/// <summary>What the game asks for after each login. This server has no mail or reward to give, and says so.</summary>
internal sealed class LiveService : IFeature
{
    private const int LongestToken = 4096;

    public string Schema =>
        "CREATE TABLE IF NOT EXISTS push_tokens (user_id INTEGER PRIMARY KEY, token TEXT NOT NULL);";

    public void Map(Router routes)
    {
        routes.Map("GET", "st/activity", _ => Array.Empty<object>());
        routes.Map("GET", "st/reward", _ => Array.Empty<object>());
        routes.Map("GET", "st/user/feedback/reward", _ => null);
        routes.Map("GET", "st/facebook/activity", _ => null);
        routes.Map("POST", "st/user/registrationtoken", KeepPushToken);
    }

    private static object? KeepPushToken(Call call)
    {
        if (call.Body<PushToken>().RegistrationToken is not { Length: > 0 and <= LongestToken } token)
            throw new Refusal("registration_token is missing or too long.");
        call.Database.Execute("INSERT OR REPLACE INTO push_tokens VALUES ($1, $2)", call.UserId, token);
        return null;
    }

    private sealed record PushToken(string? RegistrationToken);
}
