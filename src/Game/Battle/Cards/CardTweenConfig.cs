namespace Veltrane.Game.Battle;

/// <summary>The timings and eases of the cards' moves, from <c>content/settings/CardTweenConfig.json</c>.</summary>
public sealed class CardTweenConfig : ScriptableSingleton<CardTweenConfig>
{
    public CardOperationFieldConfig CardOperationFieldConfig = new();
    public CardOperationMergeConfig CardOperationMergeConfig = new();
    public CardStepBombConfig CardStepBombConfig = new();
    public CardComboRewardFlyConfig CardComboRewardFlyConfig = new();
    public CardJiangBingRenFlyConfig CardJiangBingRenFlyConfig = new();
    public BannerFlyConfig BannerFlyConfig = new();
    public AddCardPackageTweenConfig AddCardPackageTweenConfig = new();

    /// <summary>The authored curve where it is switched on, else the named ease.</summary>
    internal static Curve Choose(bool isCustom, CurveKey[] keys, Ease ease) =>
        isCustom ? new Curve(keys) : new Curve((0, 0, ease), (1, 1, ease));
}

/// <summary>Dealing the field.</summary>
public sealed class CardOperationFieldConfig
{
    public float EnterTime = 2;
    public float FlyTime = 0.5f;
    public Ease Ease = Ease.OutQuad;
    public bool IsCutom;
    public CurveKey[] AnimationCurve = [];
    public float StageMoveEnterTime = 1.5f;

    public Curve Easing => CardTweenConfig.Choose(IsCutom, AnimationCurve, Ease);
}

/// <summary>The arc of a merge. Gravity must be strong enough that the top row still has to rise first.</summary>
public sealed class CardOperationMergeConfig
{
    public float FlyTime = 0.6f;
    public float Gravity = -60;
    public Ease FlyXMoveEase = Ease.OutSine;
    public bool IsCutomXMoveCurve;
    public CurveKey[] FlyCutomXMoveAnimationCurve = [];
    public Ease FlyUpRotateEase = Ease.OutSine;
    public bool IsCutomFlyUpRotateCurve;
    public CurveKey[] FlyUpRotateAnimationCurve = [];
    public Ease FlyDownRotateEase = Ease.OutSine;
    public bool IsCutomFlyDownRotateCurve;
    public CurveKey[] FlyDownRotateAnimationCurve = [];

    public Curve Across => CardTweenConfig.Choose(IsCutomXMoveCurve, FlyCutomXMoveAnimationCurve, FlyXMoveEase);

    public Curve RisingSpin =>
        CardTweenConfig.Choose(IsCutomFlyUpRotateCurve, FlyUpRotateAnimationCurve, FlyUpRotateEase);

    public Curve FallingSpin =>
        CardTweenConfig.Choose(IsCutomFlyDownRotateCurve, FlyDownRotateAnimationCurve, FlyDownRotateEase);
}

/// <summary>The flight of a recycle card that an effect takes away.</summary>
public sealed class CardStepBombConfig
{
    public float FlyUpSpeed = 0.5f;
    public Ease FlyUpEase = Ease.OutSine;
    public bool IsCutomFlyUpCurve;
    public CurveKey[] FlyUpAnimationCurve = [];
    public float FlyDownSpeed = 0.5f;
    public Ease FlyDownEase = Ease.OutSine;
    public bool IsCutomFlyDownCurve;
    public CurveKey[] FlyDownAnimationCurve = [];

    public Curve Rising => CardTweenConfig.Choose(IsCutomFlyUpCurve, FlyUpAnimationCurve, FlyUpEase);

    public Curve Falling => CardTweenConfig.Choose(IsCutomFlyDownCurve, FlyDownAnimationCurve, FlyDownEase);
}

/// <summary>The flight of a streak's reward cards: a factor on all its times.</summary>
public sealed class CardComboRewardFlyConfig
{
    public float AccelerationRatio = 1;
}

/// <summary>Collectables falling off the cards of a lost level.</summary>
public sealed class CardJiangBingRenFlyConfig
{
    public float DownFlySpeed = 1;
    public float DownFlyInterval = 1;
}

/// <summary>The banner's shake.</summary>
public sealed class BannerFlyConfig
{
    public CurveKey[] shakeEase =
    [
        (0, 0),
        (0.1f, 1),
        (0.2f, 0),
        (0.3f, 1),
        (0.4f, 0),
        (0.55f, 0.5f),
        (0.7f, 0),
        (1, 0),
    ];
}

/// <summary>The card package's swell.</summary>
public sealed class AddCardPackageTweenConfig
{
    public CurveKey[] ChangeScale = [];
}
