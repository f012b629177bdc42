using Newtonsoft.Json;

namespace Veltrane.Game.Data;

/// <summary>The account: its ids, the outside login bound to it, its payment times and its unlocked features.</summary>
public class UserDataEntity() : BaseEntity<UserDataEntity>(GameInterface.UserData)
{
    /// <summary>The digits of a millisecond stamp.</summary>
    public const int StampLength = 13;

    private const int HighestRankLevel = 4;

    // The saved format holds these five twice, as field and as property.
    public string? _lastLoginTime;
    public string? _firstLoginTime;
    public string? _pay_time;
    public string? _firstShowADTime;
    public bool _noNetworkInit;

    public string? Name
    {
        get;
        set => Update(ref field, value);
    }

    public string? AvatarUrl
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>When the account was created, as the login reply has it.</summary>
    public string? Rigtime
    {
        get;
        set => Update(ref field, value);
    }

    public string? LastLoginTime
    {
        get => _lastLoginTime;
        set => Update(ref _lastLoginTime, value);
    }

    /// <summary>The server's time at today's first login.</summary>
    public string? FirstLoginTime
    {
        get => _firstLoginTime;
        set => Assign(ref _firstLoginTime, value);
    }

    /// <summary>The local time of the first purchase, as "yyyy-MM-dd HH:mm:ss".</summary>
    public string? First_pay_time
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>UTC millisecond stamp of the latest purchase.</summary>
    public string? Pay_time
    {
        get => _pay_time;
        set => Update(ref _pay_time, value);
    }

    public string? FirstShowADTime
    {
        get => _firstShowADTime;
        set => Update(ref _firstShowADTime, value);
    }

    public bool NoNetworkInit
    {
        get => _noNetworkInit;
        set => Update(ref _noNetworkInit, value);
    }

    public int UserRankLevel
    {
        get;
        set => Assign(ref field, Math.Clamp(value, 1, HighestRankLevel));
    } = 1;

    /// <summary>The features unlocked so far. They never lock again.</summary>
    public List<FunctionOpenID> OpenModel
    {
        get;
        set => Replace(ref field, value);
    } = [];

    /// <summary>The day's counter of purchase revenue reports.</summary>
    public int TaichiId
    {
        get;
        set => Assign(ref field, value);
    } = 6;

    /// <summary>The day's counter of advert revenue reports.</summary>
    public int TaichiIaaId
    {
        get;
        set => Assign(ref field, value);
    } = 6;

    /// <summary>-1 until a login, or its offline fallback, gives one.</summary>
    public int UserId
    {
        get;
        set => Assign(ref field, value);
    } = -1;

    public bool IsFBAccount
    {
        get;
        set => Assign(ref field, value);
    }

    public string? FBUserId
    {
        get;
        set => Assign(ref field, value);
    }

    public int FBBindingUserId
    {
        get;
        set => Assign(ref field, value);
    }

    /// <summary>The token keeps its place in the saved format, but is never written there.</summary>
    [JsonProperty(nameof(FBToken))]
    private string SavedToken => "";

    /// <summary>The access token of the last outside login. It stays on this device.</summary>
    [JsonIgnore]
    public string? FBToken
    {
        get => Secrets.Get(nameof(FBToken));
        set => Secrets.Set(nameof(FBToken), value);
    }

    public string? FBUserName
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The home screen's entries that were opened today.</summary>
    public List<int> DayOpen
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public int AutoOpenPassTip
    {
        get;
        set => Update(ref field, value);
    }

    public LoginPlatformType LoginPlatformType
    {
        get;
        set => Assign(ref field, value);
    }

    public bool IsNewUser
    {
        get;
        set => Assign(ref field, value);
    }

    protected override void OnInit()
    {
        if (LoginManager.Instance.loginData?.data is { } login)
            Rigtime = login.create_time;
        // Older saves hold a stamp here.
        if (First_pay_time?.Length == StampLength)
            First_pay_time = NetTimeTool.ConvertToLocalDateTime(First_pay_time).ToString("yyyy-MM-dd HH:mm:ss");
    }
}
