namespace Veltrane.Game.Activities;

/// <summary>The one large die of a track game, which tumbles into the middle of the screen and then makes way.</summary>
public sealed class UiDiceEffect : Component
{
    private const float ThrowSeconds = 0.95f;
    private const float SecondsToRead = 0.45f;
    private const float LeaveSeconds = 0.25f;

    private static readonly Vector2 ThrownFrom = new(480, -300);

    private Die die = null!;
    private Node glow = null!;

    public int Face => die.ShownFace;

    public static Node Build()
    {
        var effect = new UiDiceEffect();
        return Kit.Box(0, 0, Kit.Rays(380).Into(out effect.glow), Die.Purple(120).Into(out effect.die))
            .Named("pkUiEffectUseDice")
            .Floating()
            .Hidden()
            .With(effect);
    }

    /// <summary>The steps of a throw that shows <paramref name="number"/>.</summary>
    public IEnumerable<Wait> Init(int number)
    {
        Node.KillTweens();
        (Node.Active, Node.LocalScale, glow.Active) = (true, Vector3.One, false);
        AudioManager.PlaySound("pkAudioDice");
        yield return die.Throw(number, ThrownFrom, ThrowSeconds).Ended();
        glow.Active = true;
        yield return Wait.Seconds(SecondsToRead);
        DebugEx.Log("骰子动画结束！");
        Node.ScaleTo(0, LeaveSeconds).Eased(Ease.InBack).OnComplete(() => Node.Active = false);
    }
}
