/*
 * Lays two looks of the box over each other and swaps them with one clip. Init must come first,
 * because it stores the box row and the opening level that the later checks compare with.
 * CheckNextLevel then reads the player's present stars and, if they reach a higher level, fills
 * the second look and plays the change. Levels count from 0, with -1 for a box not yet reached.
 */
namespace Veltrane.Game.Map;

/// <summary>The star box of the level-up panel, which turns into a better one when the stars have reached its level.</summary>
public sealed class BattleStarLevelBox : Component
{
    /// <summary>The level of a box whose first threshold has not been reached.</summary>
    public const int NoLevel = -1;

    private const string Idle = "Idle";
    private const string LevelUp = "ShengJi";

    private readonly Look before = new();
    private readonly Look after = new();
    private FBoxInfo boxInfo = new();
    private int _boxLevel;

    /// <summary>
    /// The names Before and After are the paths that both clips scale.
    /// </summary>
    public static Node Build()
    {
        var (box, machine) = (new BattleStarLevelBox(), new StateMachine());
        machine.Add(Idle, new Clip(Idle, 0.1f).Scale("Before", (0, 1)).Scale("After", (0, 0)));
        machine.Add(
            LevelUp,
            new Clip(LevelUp, 0.8f)
                .Scale("Before", (0, 1), (0.3f, 0, Ease.InBack))
                .Scale("After", (0, 0), (0.3f, 0), (0.8f, 1, Ease.OutBack))
        );
        return Kit.Box(200, 220, box.before.Build().Named("Before"), box.after.Build().Named("After"))
            .With(new Animator(machine), box);
    }

    /// <summary>
    /// A box without a level is hidden but still filled, so CheckNextLevel can reveal it later.
    /// </summary>
    public void Init(int level)
    {
        boxInfo = CurrentStarBox.Row;
        (_boxLevel, Node.Active) = (level, level != NoLevel);
        Node.Require<Animator>().Play(Idle);
        before.Show(level, Threshold(level));
        // Clamped to 0, so the second look starts from the first real box even when there is no
        // level yet.
        after.Show(Math.Max(level, 0), Threshold(level));
    }

    /// <summary>The level that the box was opened with.</summary>
    public int GetLevel() => _boxLevel;

    public int GetRewardCount(int level) => level < 0 ? 0 : boxInfo.CardsAt(level);

    /// <summary>The level that the player's stars have reached.</summary>
    public int GetBoxLevel() => boxInfo.LevelOf(CurrentStarBox.Stars);

    /// <summary>
    /// Compares with the level given to Init, which playing the level-up does not change.
    /// </summary>
    public bool CheckUPBoxLevel() => GetBoxLevel() > _boxLevel;

    /// <summary>Plays the level-up, if there is one.</summary>
    public void CheckNextLevel()
    {
        if (!CheckUPBoxLevel())
            return;

        var level = GetBoxLevel();
        AudioManager.PlaySound("effect_ui_up");
        // Init hides the node at NoLevel, and the level-up has to be seen even then.
        Node.Active = true;
        CallAfter(
            0.5f,
            () =>
            {
                Node.Require<Animator>().Play(LevelUp);
                // The clip keeps the second look at zero size for its first 0.3 s, so the picture
                // changes unseen.
                after.Show(level, Threshold(level));
            }
        );
    }

    /// <summary>
    /// NoLevel has no row entry to look up, so its threshold is given as 0.
    /// </summary>
    private int Threshold(int level) => level == NoLevel ? 0 : boxInfo.StarsFor(level);

    private sealed class Look
    {
        private Image box = null!;
        private Image glow = null!;
        private Label starCount = null!;

        public Node Build() =>
            Kit.Box(
                0,
                0,
                Kit.Picture("MapBox/baoxianglight_1", 280).At(0, 24).Into(out glow),
                Kit.Picture("MapBox/baoxiang_1", 180).At(0, 24).Into(out box),
                Kit.Amount("Icons/Star", style: TextLook.Outlined).At(0, -84).Into(out starCount)
            );

        public void Show(int level, int stars)
        {
            // Pictures are numbered one above the level: level 0 shows baoxiang_1 and NoLevel
            // baoxiang_0. The glow has its lowest number at 1, so NoLevel shares it with level 0.
            box.Show($"MapBox/baoxiang_{level + 1}");
            glow.Show($"MapBox/baoxianglight_{Math.Max(level, 0) + 1}");
            starCount.Text = Kit.Grouped(stars);
        }
    }
}
