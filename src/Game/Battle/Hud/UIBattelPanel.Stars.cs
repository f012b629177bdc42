namespace Veltrane.Game.Battle;

// The star rule and its slider, and the points that coins, stars and cards fly to.
public sealed partial class UIBattelPanel
{
    /// <summary>The seconds that the slider takes from empty to full.</summary>
    private const float endTimePro = 5;
    private const float SmallestGlowingStep = 0.08f;
    private const float PulseScale = 1.2f;
    private const float PulseSeconds = 0.2f;

    private static readonly Curve moveEase = new((0, 0), (1, 1, Ease.OutCubic));

    /// <summary>The star score of a full slider.</summary>
    public int maxBranch;

    private float starSliderFill;

    /// <summary>The last score received.</summary>
    private int brach;
    private float endTime;
    private Tween? starTweener;
    private Tween? starSliderTween;

    /// <summary>The stars of the level being played, or of the last one until the next is set up.</summary>
    public static int StarCount { get; private set; }

    public static Node? _coinTransform { get; private set; }

    public static Node? _RwardTransform { get; private set; }

    public static Vector3 GetCoinPos() => OnBoard(_coinTransform!);

    public static Vector2 GetCoinPosUIPos() => _coinTransform!.Position.XY();

    /// <summary>Where combo rewards appear.</summary>
    public static Vector2 GetCoinPosUIPosa() => _RwardTransform!.Position.XY();

    public static Vector3 GetCombCardPos(int index) => _pkUICombleArea!.pkUIComboCards[index].Node.Position;

    public Vector3 GetRewardPos() => OnBoard(RwardTransform);

    public Vector3 GetStarSliderPos() => OnBoard(starSlider.Node);

    public Vector3 GetstarSliderBattlePos() => GetStarSliderPos();

    /// <summary>Has <see cref="StarCount"/> run ahead of the slider to the whole score of a won level.</summary>
    public void CountAllStars() => StarCount = StarSlider.StarsAt(FillAt(BattleStarScore.CurStarScore));

    /// <summary>A short pulse, for a flying star that reaches the slider.</summary>
    public void PlayStarSliderAnim() =>
        starSliderTween ??= starSlider
            .Node.ScaleTo(PulseScale, PulseSeconds)
            .Loop(2, LoopMode.Yoyo)
            .OnComplete(() => (starSliderTween, starSlider.Node.LocalScale) = (null, Vector3.One));

    private static Vector3 OnBoard(Node element) => TolvikTools.UICameraWorldPosTo3DCameraWorldPos(element.Position);

    private float FillAt(int score) => Math.Min((float)score / maxBranch, 1);

    private void ResetStars()
    {
        var (cards, perCard) = (GameDataCenter.GetOperationCardCount, ConstConfig.mData.starStage);
        var factor = Stage.GetMaxStarScoreFactorial();
        StarCount = 0;
        GameDataCenter.MaxBranch = maxBranch = cards * perCard * factor / 100;
        DebugEx.Log(
            $"maxBranch积分=== {maxBranch}  GetOperationCardCount {cards}   starStage {perCard}   stageInfoData.GetMaxStarScoreFactorial() {factor}"
        );
        initStarSlder();
    }

    private void initStarSlder()
    {
        starTweener?.Kill();
        (starTweener, starSliderFill, brach) = (null, 0, 0);
        starSlider.Draw(0, glowing: false);
    }

    private void OnSetStarSlider(int score)
    {
        if (starTweener != null && brach >= maxBranch && score >= maxBranch)
            return;

        var value = FillAt(score);
        // A score that rises during a slide keeps that slide's pace.
        if (starTweener == null || score < brach)
            endTime = Math.Abs(value - starSliderFill) * endTimePro;
        var glowing = (float)(score - brach) / maxBranch > SmallestGlowingStep;
        brach = score;

        starTweener?.Kill();
        starTweener = Tween
            .Value(starSliderFill, value, endTime, fill => starSlider.Draw(starSliderFill = fill, glowing))
            .Eased(moveEase)
            .For(this)
            .OnComplete(() =>
            {
                starTweener = null;
                starSliderFill = value;
                starSlider.Draw(value, glowing: false);
            });

        StarCount = StarSlider.StarsAt(value);
        DebugEx.Log($"star count=== {StarCount}  branch {score}    maxBranch {maxBranch}   value {value}");
    }
}
