namespace Veltrane.Game.Core;

/// <summary>The cameras of the board, sized so that squarer screens see more of it.</summary>
public sealed class CameraManager : Singleton<CameraManager>
{
    public const float DesignScreenRadio = 1.7786f;

    private const float WideScreenSize = 4.4f;
    private const float SquareScreenSize = 5.8f;
    private const float ThresholdBeforeTables = 0.95f;

    /// <summary>The size of the UI canvas.</summary>
    public static Vector2 Screen { get; private set; } = Engine.Hosting.Screen.DesignSize;

    /// <summary>The canvas's width over its height.</summary>
    public static float ScreenRadio => Screen.X / Screen.Y;

    /// <summary>The screen in pixels.</summary>
    public static Vector2 ScreenSize => Engine.Hosting.Screen.Size;

    /// <summary>Whether the screen is so much squarer than the design that layouts fit its width, as on a tablet.</summary>
    public static bool IsSquareScreen => TolvikTools.GetWindowScaleRatio() < SquareThreshold;

    /// <summary>The width over the height below which a screen counts as square.</summary>
    public static float SquareScreenRadio => DesignScreenRadio * SquareThreshold;

    private static float SquareThreshold =>
        ConstConfig.IsLoaded ? ConstConfig.mData.ipadUIRadio : ThresholdBeforeTables;

    public required Camera BattleCamera { get; init; }

    public required Camera UICamera { get; init; }

    /// <summary>Draws the cards that the tutorial lifts above its mask.</summary>
    public required Camera GuideCamera { get; init; }

    public static void SetViewSize(float width, float height)
    {
        Screen = new Vector2(width, height);
        DebugEx.Log($"SetViewSize {Screen}, ratio {ScreenRadio} (design {DesignScreenRadio}), screen {ScreenSize}");
        Instance.SetCameraByConfig();
    }

    /// <summary>The UI camera is sized alike, so that a world position is the same point of the screen for all three.</summary>
    public void SetCameraByConfig() =>
        BattleCamera.Size = GuideCamera.Size = UICamera.Size = IsSquareScreen ? SquareScreenSize : WideScreenSize;
}
