using System.Globalization;

namespace Veltrane.Game.Configuration;

/// <summary>The global tunables, read from a key and value sheet and open to the remote override.</summary>
[Form("constConfigInfo", IsFirst = true)]
public static class ConstConfig
{
    /// <summary>Above every sensible value, and small enough for any date that is worked out from one.</summary>
    private const double LargestRemoteValue = 1_000_000;

    /// <summary>The constants in force; all zero until the sheet has loaded.</summary>
    public static ConstConfigData mData { get; private set; } = new();

    public static bool IsLoaded { get; private set; }

    public static Type Read(string formName, Action<bool, Type>? loadCallBack)
    {
        ReadForm.Instance.ReadConstForm<ConstConfigData>(
            formName,
            sheet =>
            {
                Apply(sheet);
                FireBaseConfigManager.Instance.AddOrginData(formName, SetRemoteData, sheet);
                loadCallBack?.Invoke(true, typeof(ConstConfig));
            }
        );
        return typeof(ConstConfig);
    }

    public static bool SetRemoteData(string newJson)
    {
        var constants = RemoteJson.Parse<ConstConfigData>(newJson);
        foreach (var constant in CellParser.FieldsOf(typeof(ConstConfigData)))
        {
            if (
                constant.GetValue(constants) is { } value and not string
                && !(Math.Abs(Convert.ToDouble(value, CultureInfo.InvariantCulture)) <= LargestRemoteValue)
            )
                throw new FormatException($"{constant.Name} cannot be {value}.");
        }
        Apply(constants);
        return true;
    }

    /// <summary>The factor on card probabilities at the player's bet level.</summary>
    public static float GetBattleMoudlePro() =>
        CurrentPlayer.BetLevel switch
        {
            3 => mData.battleDoubleCardPro3,
            2 => mData.battleDoubleCardPro2,
            _ => 1,
        };

    /// <summary>Whether reward lists leave an item out: VIP points, while the VIP model is off.</summary>
    public static bool IsHideVipReward(int itemId) =>
        itemId == (int)commonRewardType.vipValue && mData.isOpenVipModel != 1;

    private static void Apply(ConstConfigData constants)
    {
        mData = constants;
        IsLoaded = true;
        if (CameraManager.Exists)
            CameraManager.Instance.SetCameraByConfig();
    }
}
