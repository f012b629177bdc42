/*
 * Plays back a roll that the activity system has already decided and saved, so nothing here
 * changes where the token lands or what it wins. Play walks the token hop by hop, shows the prize
 * of the landing cell and ends in FinishLanding, which pays what the record still holds open.
 * FinishLanding reads only the record, so Welcome and OpenEndTip also use it to resume a landing
 * that was cut off. RefershProgressBar settles the fragments in one call and then replays the
 * result, with shownFragments as the bar's own position.
 */
namespace Veltrane.Game.Activities.SocialDice;

// The walk, what the landing cell pays, and the bar of boxes.
public sealed partial class SocialDiceActicityPanel
{
    private const float LastHopSeconds = 0.6f,
        LastHopHeight = 100;
    private const float BarSeconds = 0.5f;
    private const string BoxOpens = "Box_Open";

    private GiftBoxShow gift = null!;
    private ProgressBar Slider = null!;
    private UIUnlockRewardTips tips = null!;
    private Label boxlevel = null!,
        gradeNum = null!,
        bigrewardnum = null!;
    private Node itemicon1 = null!,
        Boxjindu = null!,
        openedBox = null!,
        BoxRewardGet = null!;
    /// <summary>
    /// The count that the bar shows, which lags behind Record.curGetFragment while a settled gain
    /// is still being replayed.
    /// </summary>
    private int shownFragments;

    public void OpenUnlockRewardTips()
    {
        // The reward is scaled by the coin factor alone, as SettleFragments does, because the bet
        // of a roll does not multiply boxes.
        if (canOperation)
            tips.InitData(Boxjindu.Position, Activity.Level.Reward.Scaled(Record.CoinRewardBet1));
    }

    private IEnumerable<Wait> Play(SocialRoll roll)
    {
        // Roll has already taken the price, so this shows the lower count before the dice fly.
        RefreshConsume();
        AudioManager.PlaySound("dicemap");
        yield return board.Throw(roll.Dice);
        // Roll makes one fragment count for each cell of the path, so the two lists pair up hop by
        // hop.
        foreach (var (cell, fragments) in roll.Dice.Path.Zip(roll.Fragments))
        {
            yield return cell == roll.Dice.To ? board.Hop(cell, LastHopSeconds, LastHopHeight) : board.Hop(cell);
            Flights
                .Launch<SocialdiceDiceRewardItem>(SocialdiceDiceRewardItem.Build(), board.PositionOf(cell))
                .Init(fragments, itemicon1);
        }
        AudioManager.PlaySound("dicefall");

        // A fragment prize is only shown here: Land has added it to getSuiPian, and FinishLanding
        // moves it into the bar.
        if (roll is { Cell: SocialCell.Item, Prize: { } item })
            yield return Wait.For(Deliver(item, board.PositionOf(roll.Dice.To), CounterOf(item.Items[0])));
        else if (roll is { Cell: SocialCell.GiftBox, Prize: { } box })
            yield return Wait.For(gift.ShowGiftBoxReward(box, CounterOf));
        else if (roll.Cell == SocialCell.SlotMachine)
            yield return Wait.Callback(OpenSlotMachinePanel);
        yield return Wait.For(FinishLanding());
    }

    /// <summary>
    /// Finds where a prize flies to: tokens to the roll price, fragments to the bar, and everything
    /// else to the coin counter.
    /// </summary>
    private Node CounterOf(GeneralItemData item) =>
        item.Id == Activity.TokenId ? price.Icon
        : item.Id == SocialDiceActivitySystem.Fragment ? itemicon1
        : CoinIcon;

    /// <summary>
    /// The reels were drawn and saved with the roll, so the window only spins to a known line.
    /// </summary>
    private void OpenSlotMachinePanel(Action stopped) =>
        OpenPanelMangr.OpenUIWindow(SocialDiceAcrivitySlotMachinePanel.Template, Record.SlotMachinesReward, stopped);

    /// <summary>Pays whatever the record holds open: a line, a vault, and last the fragments.</summary>
    private IEnumerable<Wait> FinishLanding()
    {
        // GetSlotMachineResult clears the flag and the line even when it loses, so a round is
        // settled once.
        if (Record.UnclaimedSlotMachines && Activity.GetSlotMachineResult() is { } line)
            yield return Award(line);
        if (Record.UnclaimedVault)
            yield return Wait.Callback(OpenVault);
        if (Record.getSuiPian > 0)
            yield return Wait.For(RefershProgressBar());
    }

    private void OpenVault(Action paid) =>
        OpenPanelMangr.OpenUIWindow(SocialDiceActivityVaultPanel.Template, Activity, paid);

    private IEnumerable<Wait> RefershProgressBar()
    {
        // The record is final after this call, and the loop only replays it. With 30 of 50 in the
        // bar and 45 gained, the record keeps 25, while the bar runs from 30 to 50, opens the box,
        // and then runs from 0 to 25.
        var boxes = Activity.SettleFragments();
        boxes.ForEach(box => Guard(box.Prize));
        foreach (var box in boxes)
        {
            // The level comes from the box, because Activity.Level has already moved on.
            yield return ShowProgressBar(box.Level, box.Level.collectNum);
            yield return Wait.For(OpenBox(box.Prize));
            (shownFragments, Slider.Value) = (0, 0);
        }
        // SettleFragments stops after the top box, so only the last entry can be it. The board is
        // then redrawn from the record that has started over.
        if (boxes is [.., { IsTop: true }])
        {
            yield return Wait.Callback(confirmed => OpenPanelMangr.OpenUIWindow(nameof(ResetActivityTip), confirmed));
            SocialDiceActivitySystem.ReportStart(type: 2);
            ResetRefersh();
        }
        else
            yield return ShowProgressBar(Activity.Level, Record.curGetFragment);
    }

    /// <summary>The box leaves the end of the bar, opens in the middle, and hands over to the reward window.</summary>
    private IEnumerable<Wait> OpenBox(OwedRewards prize)
    {
        var chest = BoxRewardGet.Require<ClipPlayer>();
        (Boxjindu.Active, openedBox.Active) = (false, true);
        (BoxRewardGet.Position, BoxRewardGet.LocalScale) = (Boxjindu.Position, new Vector3(0.35f));
        chest.Play();
        // Growing is not waited for; it runs beside the move, which takes the same half second.
        BoxRewardGet.ScaleTo(1, 0.5f);
        yield return BoxRewardGet.MoveLocalTo(Vector3.Zero, 0.5f).Ended();
        yield return Wait.Seconds(0.2f);
        chest.Play(BoxOpens);
        AudioManager.PlaySound("effect_ui_box_open");
        yield return Wait.Seconds(1);
        openedBox.Active = false;
        yield return Award(prize);
        Boxjindu.Active = true;
    }

    /// <summary>The top box keeps its price until the board starts over, though the record has moved on by then.</summary>
    private void ShowTopBox()
    {
        var top = SocialDiceActivitySystem.TopLevel;
        // The first coin reward is advertised, or the last reward if the box holds no coins.
        var prize = top.Reward.Find(DicePrizes.IsCoins) ?? top.Reward[^1];
        (gradeNum.Text, bigrewardnum.Text) = ($"Lv {top.id}", Kit.Grouped(prize.Scaled(Record.CoinRewardBet1).Num));
    }

    private void ReShowProgressBar()
    {
        // Stops a count that is still running, which would otherwise overwrite the values set
        // below.
        Tween.KillAll(this);
        Boxjindu.Active = true;
        tips.Close();
        boxlevel.Text = $"Lv {Activity.Level.id}";
        shownFragments = Record.curGetFragment;
        Slider.Show(shownFragments, Activity.Level.collectNum);
    }

    /// <summary>
    /// Storing each step in shownFragments lets the next count start where this one stands.
    /// </summary>
    private Wait ShowProgressBar(FSocialDiceProgressRewardtData level, int fragments)
    {
        boxlevel.Text = $"Lv {level.id}";
        AudioManager.PlaySound("seStar");
        return Tween
            .Count(
                shownFragments,
                fragments,
                BarSeconds,
                count => Slider.Show(shownFragments = count, level.collectNum)
            )
            .For(this)
            .Ended();
    }
}
