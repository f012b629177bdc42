namespace Veltrane.Game.Net;

/// <summary>The reply to a login.</summary>
public class PlayerLogin_ResData : HttpResDataBase
{
    public Data? data { get; set; }

    /// <summary>The account. Its times are millisecond stamps of thirteen digits.</summary>
    public class Data
    {
        public int user_id;
        public string? create_time;
        public string? login_time;

        // The player's segment.
        public string? rfm_country;
        public string? rfm;
        public RfmConfig? rfm_config;

        /// <summary>This login created the account.</summary>
        public bool isRegister;
    }
}
