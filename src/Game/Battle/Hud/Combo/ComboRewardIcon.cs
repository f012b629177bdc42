/*
 * Shows a combo task's prize and animates it as tasks follow one another. The component sits on an
 * outer node that stays put, while tweens act on the picture inside it, so rest is always x = 0 at
 * restScale. Show sets the picture and tokens; SlideFrom, SlideIn, Vanish and Settle all pass
 * through Put, which clears running tweens first.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Game.Battle;

/// <summary>The prize of a combo task, beside the strip. Its picture moves; its own node marks where that rests.</summary>
public sealed class ComboRewardIcon : Component
{
    private const float SlideDelay = 0.2f;
    private const float SlideSeconds = 0.5f;
    private const float QueueDistance = 200;

    /// <summary>
    /// Set by Build through its out arguments, so an icon must be made there.
    /// </summary>
    private Image picture = null!;
    private StreakTokenBadge tokens = null!;
    private float restScale;

    private Node Body => picture.Node;

    public static Node Build(string name, float scale)
    {
        var icon = new ComboRewardIcon { restScale = scale };
        var body = Kit.Picture("Theme/combo_coins1", 56)
            .Scaled(scale)
            .Into(out icon.picture)
            .AddChildren(StreakTokenBadge.Build().Scaled(0.8f).At(0, -35).Into(out icon.tokens));
        return new Node(name, body).With(icon);
    }

    public static string SpriteOf(SolitaireTaskRewardData task, int bet)
    {
        // Theme id 0 stands for no theme and leads to the task's own sprite names below.
        var themeId = task.isTheme == 1 ? LevelThemeConfigC.GetThemeId(GameDataCenter.GameStageLevelID) : 0;
        if (themeId > 0 && GameThemeC.GetDataByID(themeId) is { } theme)
        {
            var isThreeCards = task is { type: (int)UIBattelPanel.TaskRewardType.Card, Reward: [{ count: 3 }, ..] };
            // The bet is the suffix of the sprite name, so a theme needs one sprite for each bet.
            return $"{(isThreeCards ? theme.comb3RewardIcon : theme.combRewardIcon)}{bet}";
        }
        // Any bet other than 2 or 3 takes the plain name.
        return (GameDataCenter.GameMode == EGameMode.ChallengeNormal, bet) switch
        {
            (true, 2) => task.challengeUiName2,
            (true, 3) => task.challengeUiName3,
            (true, _) => task.challengeUiName,
            (false, 2) => task.nomalUiName2,
            (false, 3) => task.nomalUiName3,
            (false, _) => task.nomalUiName,
        };
    }

    public void Show(SolitaireTaskRewardData task, int bet)
    {
        TolvikTools.SetSprite(picture, "Theme", SpriteOf(task, bet));
        tokens.Show(task.cardNumber);
    }

    /// <summary>Moves up from the place of the icon that waited behind it, with its picture.</summary>
    public void SlideFrom(ComboRewardIcon next)
    {
        // Copies what the next icon shows at this moment, so call this before that icon gets its
        // new task.
        picture.Sprite = next.picture.Sprite;
        // With this icon at x 10 and the next at 90, the picture starts at 80. Both need the same
        // parent for the difference to hold.
        Slide(next.Node.LocalPosition.X - Node.LocalPosition.X, next.restScale);
    }

    public void SlideIn() => Slide(QueueDistance, restScale);

    public void Vanish(float seconds)
    {
        // Ends a slide in progress, which would otherwise go on scaling the picture up. Afterwards
        // it stays at scale 0 until Settle or a slide restores it.
        Settle();
        Body.ScaleTo(0, seconds).Eased(Ease.InBack);
    }

    public void Settle() => Put(0, restScale);

    private void Slide(float fromX, float fromScale)
    {
        // Jumps to the start at once, so the picture waits there during the delay; it comes to
        // rest after 0.7 seconds.
        Put(fromX, fromScale);
        Body.MoveLocalXTo(0, SlideSeconds).After(SlideDelay);
        Body.ScaleTo(restScale, SlideSeconds).After(SlideDelay);
    }

    private void Put(float x, float scale)
    {
        Body.KillTweens();
        Body.Scaled(scale).LocalPosition = new Vector3(x, 0, 0);
    }
}
