/*
 * Shows one shell and takes its next record from the panel, either on the player's tap or when the
 * panel opens it at the end of the game. Build makes the node, Init readies it for each game, and
 * openCardNoReward and RunExit both go through Reveal, the step that moves the panel's queue on. A
 * tap that finds a reward sets Won, and the panel lines up and collects shells by that property.
 * The poses are left to the stageRewardController on the same node.
 */
namespace Veltrane.Game.Map;

/// <summary>One of the nine shells.</summary>
public sealed class StageRewardItem(StageRewardPanel panel) : Component
{
    private const string SharkEffect = "ShayuEff";

    private readonly stageRewardController stageController = new();
    private Image CloseImage = null!;
    private Image OpenImage = null!;
    private Image icon = null!;
    private Label mShowCount = null!;
    private Node shayaEff = null!;
    private Node back = null!;

    /// <summary>The reward that the player found here; null for an empty shell or one that opened by itself.</summary>
    public StageRewardInfo? Won { get; private set; }

    /// <summary>
    /// Reveal sets it whichever way the shell opens, and the panel reads it to find the shells that
    /// are still to be shown.
    /// </summary>
    public bool IsOpen { get; private set; }

    public Image mShowImage => icon;

    /// <summary>Closes and empties the shell.</summary>
    public void Init()
    {
        Won = null;
        IsOpen = false;
        mShowCount.Text = "";
        back.Active = false;
        // With no showInfo the level counts as 0. Land levels use the pictures whose names end in
        // 1.
        var variant = MapCollectC.IsLand(MapLevelController.Instance.showInfo?.levelId ?? 0) ? "1" : "";
        CloseImage.Show($"StageReward/shell_choose_close{variant}");
        OpenImage.Show($"StageReward/shell_choose_open{variant}");
        stageController.ChangeCondition(StageRewardCondition.start);
    }

    /// <summary>The player's tap.</summary>
    public void openCardNoReward()
    {
        // A second tap on an open shell would use up another record. Once the empty shell is
        // found, taps are refused while the panel waits to open the rest.
        if (IsOpen || panel.OpenGameOver)
            return;

        var found = Reveal();
        if (found.IsEmpty)
        {
            CallAfter(0.15f, () => AudioManager.PlaySound("stageSharp"));
            // The panel opens the other shells at 2 seconds and they sink 2 seconds after that, so
            // this one, sinking at 3, goes first.
            RunQuit(sinkAfter: 3);
            return;
        }

        (Won, back.Active) = (found, true);
        stageController.ChangeCondition(StageRewardCondition.Open);
        AudioManager.PlaySound("openlittleshell");
    }

    /// <summary>Opens by itself, to show what was missed.</summary>
    public void RunExit()
    {
        // The record is shown but not kept in Won, so this shell is neither lined up nor
        // collected.
        Reveal();
        RunQuit(sinkAfter: 2);
    }

    /// <summary>Counts the coins up to a larger prize.</summary>
    public void CountUp(int from, int to, float delay) =>
        Tween.Count(from, to, 1, coins => mShowCount.Text = $"X {Kit.Grouped(coins)}").After(delay).For(this);

    public void RunOver()
    {
        back.Active = false;
        stageController.ChangeCondition(StageRewardCondition.over);
    }

    internal static Node Build(StageRewardPanel panel)
    {
        // The names Shut, Open and Icon are paths in the clips of stageRewardController, so a
        // rename here must be made there too.
        var shell = new StageRewardItem(panel);
        var face = Kit.Box(
            180,
            170,
            Kit.Glow(290).Into(out shell.back),
            Kit.Picture("StageReward/shell_choose_close").Named("Shut").Into(out shell.CloseImage),
            Kit.Picture("StageReward/shell_choose_open")
                .Named("Open")
                .Into(out shell.OpenImage)
                .AddChildren(
                    Kit.Picture("Icons/Gift", 92).Named("Icon").At(0, 6).Into(out shell.icon),
                    Kit.Value("", TextLook.Outlined.Sized(30)).Sized(160, 40).At(0, -58).Into(out shell.mShowCount)
                )
                .Hidden(),
            Kit.Box(0, 0).Into(out shell.shayaEff)
        );
        return Kit.Tappable(face.With(new AlphaGroup()), shell.openCardNoReward)
            .Named("Shell")
            .With(stageRewardController.NewAnimator(), shell.stageController, shell);
    }

    /// <summary>
    /// Stops the delayed sinking, the coin count, which is tied to this component, and the panel's
    /// move of the node.
    /// </summary>
    protected override void OnDisable()
    {
        CancelCalls();
        Tween.KillAll(this);
        Node.KillTweens();
    }

    [Template(SharkEffect, PrefabType.UI, UiType = UiType.Cell)]
    private static Node BuildShark()
    {
        var lunge = new Clip("Lunge", 1)
            .Scale("Shark", (0, 0.1f), (0.3f, 1.15f, Ease.OutQuad), (0.6f, 0.8f))
            .Y("Shark", (0, -20), (0.3f, 50, Ease.OutQuad), (0.6f, 14))
            .Turn("Shark", (0, 50), (0.4f, -10), (0.7f, 8), (1, 0));
        return Kit.Box(0, 0, Kit.Picture("StageReward/Shark")).With(new ClipPlayer(lunge) { AutoPlay = true });
    }

    private StageRewardInfo Reveal()
    {
        var found = panel.GetRewardItem();
        (IsOpen, icon.Node.Active) = (true, !found.IsEmpty);
        if (found.IsEmpty)
            UIManager.Instance.AddUI(SharkEffect, shayaEff, panel.Node, UiType.Cell);
        else
        {
            icon.Show($"ItemIcon/iconItem_{found.itemId}");
            mShowCount.Text = ItemIcon.CountText(found.itemId, found.count, prefix: "X ");
        }
        return found;
    }

    private void RunQuit(float sinkAfter)
    {
        // The pose must be quit first, because the state machine reaches move from quit alone.
        stageController.ChangeCondition(StageRewardCondition.quit);
        CallAfter(sinkAfter, () => stageController.ChangeCondition(StageRewardCondition.move));
    }
}
