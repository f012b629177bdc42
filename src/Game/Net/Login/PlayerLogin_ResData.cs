namespace Veltrane.Game.Net.Login;

/// <summary>The reply to a login.</summary>
public class PlayerLogin_ResData : HttpResDataBase
{
    public Data? data { get; set; }

    // Pending: net (the other members)
    public class Data
    {
        public int user_id;
        public string? create_time;
    }
}
