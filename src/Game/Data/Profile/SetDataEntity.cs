namespace Veltrane.Game.Data;

/// <summary>The settings of this device: sound, music, the accepted terms and the language.</summary>
public class SetDataEntity() : DeviceEntity<SetDataEntity>(GameInterface.SetData)
{
    private static readonly (SystemLanguage Language, string Code)[] Offered =
    [
        (SystemLanguage.English, "en"),
        (SystemLanguage.German, "de"),
        (SystemLanguage.French, "fr"),
        (SystemLanguage.Russian, "ru"),
        (SystemLanguage.Italian, "it"),
        (SystemLanguage.Portuguese, "pt"),
        (SystemLanguage.Spanish, "es"),
        (SystemLanguage.Chinese, "zh"),
        (SystemLanguage.Korean, "ko"),
        (SystemLanguage.Japanese, "ja"),
    ];

    /// <summary>The languages that the player can choose, in the order in which they are offered.</summary>
    public static IReadOnlyList<SystemLanguage> LanguageArray { get; } = [.. Offered.Select(entry => entry.Language)];

    /// <summary>The language of all texts: the chosen one, or the device's while none is chosen or loaded.</summary>
    public static SystemLanguage TextLanguage =>
        SaveDataManager.Instance.GetData<SetDataEntity>() is { ChooseLanguage: not 0 and var chosen }
            ? chosen
            : DeviceLanguage;

    private static SystemLanguage DeviceLanguage =>
        Offered.FirstOrDefault(entry => World.Host.Locale.StartsWith(entry.Code), Offered[0]).Language;

    public bool SoundState
    {
        get;
        set => Update(ref field, value);
    } = true;

    public bool BgmState
    {
        get;
        set => Update(ref field, value);
    } = true;

    public bool QualityState
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>The terms of service were accepted.</summary>
    public bool ServiceState
    {
        get;
        set => Update(ref field, value);
    }

    /// <summary>0 until the first login or the player chooses; texts follow <see cref="TextLanguage"/>.</summary>
    public SystemLanguage ChooseLanguage
    {
        get;
        set
        {
            if (Update(ref field, value) && IsInit)
                EventListenerManager.Trigger(EGameEvet.LanguageChangeAction);
        }
    }

    public void SaveLanguage(SystemLanguage chooseLanguage) => ChooseLanguage = chooseLanguage;

    /// <summary>Settles on the device's language, unless the player has chosen one before the first login.</summary>
    public void SetDefaultLanuage() => ChooseLanguage = ChooseLanguage == 0 ? DeviceLanguage : ChooseLanguage;

    public void SaveBGMSoundState(bool state)
    {
        BgmState = state;
        AudioManager._inst?.SetAudioBG(state);
        SetChange();
    }

    protected override void OnInit()
    {
        // Announced here and not while decoding, when listeners would still read the record that this one replaces.
        if (ChooseLanguage != 0)
            EventListenerManager.Trigger(EGameEvet.LanguageChangeAction);
    }
}
