namespace Veltrane.Game.Configuration;

/// <summary>The languages that have a column in the language table. The saved settings store these values.</summary>
public enum SystemLanguage
{
    Arabic = 1,
    Chinese = 6,
    Czech = 7,
    English = 10,
    French = 14,
    German = 15,
    Indonesian = 20,
    Italian = 21,
    Japanese = 22,
    Korean = 23,
    Portuguese = 28,
    Russian = 30,
    Spanish = 34,
    Thai = 36,
    Turkish = 37,
}
