namespace Veltrane.Game.UI;

/// <summary>Flies a reward to its counter, as a string of coins or a heart, and then removes itself.</summary>
public sealed class pkUIResMoveEffectPanel : Component
{
    private const int Coins = 7;
    private const float LingerSeconds = 0.2f;

    private Node[] coins = [];
    private Node heart = null!;

    /// <param name="poss">The path, from its start, in the world.</param>
    public void Info(commonRewardType rewardType, float moveTime, Vector3[] poss, PathShape path)
    {
        var isLife = rewardType == commonRewardType.life;
        var flyers = isLife ? [heart] : coins;
        // The last coin arrives while the panel lingers.
        foreach (var (i, flyer) in flyers.Index())
            Fly(flyer, poss, path, moveTime, delay: LingerSeconds * i / flyers.Length);

        Tween.Delay(
            moveTime + LingerSeconds,
            () =>
            {
                if (rewardType == commonRewardType.coin && path != PathShape.Linear)
                    CountUp();
                UIManager.Instance.RemoveUI(Node);
            }
        );
    }

    private static void Fly(Node flyer, Vector3[] poss, PathShape path, float seconds, float delay)
    {
        flyer.KillTweens();
        (flyer.Position, flyer.Active) = (poss[0], true);
        flyer.Scaled(0).ScaleTo(1, LingerSeconds).After(delay);
        flyer
            .MoveAlong(poss[1..], seconds, path)
            .Eased(Ease.InOutSine)
            .After(delay)
            .OnComplete(() => flyer.Active = false);
    }

    /// <summary>The counter goes on from what it shows, which may have risen since the coins took off.</summary>
    private static void CountUp()
    {
        AudioManager.PlaySound("uiCoinGet");
        EventListenerManager.Trigger(EGameEvet.CoinReflash);
    }

    [Template(nameof(pkUIResMoveEffectPanel), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        Kit.Panel<pkUIResMoveEffectPanel>(
            panel =>
                [
                    .. panel.coins = [.. Enumerable.Range(0, Coins).Select(_ => Flyer("Icons/Coin"))],
                    panel.heart = Flyer("Icons/Heart"),
                ],
            PanelMotion.None
        );

    private static Node Flyer(string icon) => new Node("Flyer", Kit.Glow(90), Kit.Picture(icon, 46)).Hidden();
}
