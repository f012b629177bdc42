/*
 * Runs a chest with one slot for a rank and one for a suit, which opens once both are filled. Fill
 * marks the slots that a card fits and returns a record of them, ShowFilling redraws them, and
 * OnTaken either frees the board or starts the reward. The reward masks the screen, then pays
 * coins or raises a joker into the deal pile; both ways end in Vanish. The record travels along
 * the whole reward, so that the undo finds in it the coins or the joker to take back.
 */
using System.Globalization;

namespace Veltrane.Game.Battle;

/// <summary>A chest that asks for a rank and a suit from the recycle pile, and pays coins or a joker for them.</summary>
[SceneProp(ScenePropsType.GameBox)]
public sealed partial class SceneGameBoxController : TakingProp
{
    private const string Atlas = "PaiJuBaoXiang";
    private const int JokersInTen = 3;
    private const int CoinUnit = 100;
    private const float CreakDelay = 0.3f;
    private const float OpenTime = 1.5f;
    private const float CoinFlightTime = 1;
    private const float JokerRise = 0.7f;

    /// <summary>In units of <see cref="CoinUnit"/>.</summary>
    private (int Least, int Most) _coins;
    private int _shuZi;
    private int _huaSe;
    private bool _isMasking;

    /// <summary>The rank's slot is filled.</summary>
    public bool ShuZiState { get; private set; }

    /// <summary>The suit's slot is filled.</summary>
    public bool HuaSeState { get; private set; }

    protected override Vector2? GuideHole => new(120, 80);

    private ClipPlayer GameBoxAnimator => Visual!.Child("Orgin").Require<ClipPlayer>();

    public override void ReadRow(ScenePropsData row)
    {
        base.ReadRow(row);
        // The cell must hold exactly two numbers: 2|5 becomes (2, 5), which PayCoins turns into
        // 200 to 500 coins, while one number or three end in the exception.
        _coins = TolvikTools.split<int>(row.Text(1), '|') is [var least, var most]
            ? (least, most)
            : throw new FormatException($"the coins of row {row.id} are no range");
    }

    public override bool Accepts(PokerTemplate card) => FillsRank(card) || FillsSuit(card);

    public override bool IsClickInStageSimulator() =>
        !IsCovered && BattleFieldRecycle.CurCard is { CurFsmState: ECardAnimationType.Idel } top && Accepts(top);

    public override void ResourceClear()
    {
        base.ResourceClear();
        // The base call kills the tweens that would have reached Vanish, so a level that ends
        // while the box is opening has to lift the mask here.
        MaskScreen(false);
    }

    /// <summary>Puts the box back on the board and empties these slots.</summary>
    public void Undo(bool shuZiState, bool huaSeState)
    {
        // Empties just the slots that the undone card had filled. With both slots full and a
        // record of (false, true), the rank stays filled and the suit opens again.
        ShuZiState &= !shuZiState;
        HuaSeState &= !huaSeState;
        Return();
        ShowSlots();
        GameBoxAnimator.Play(Idle);
    }

    protected override bool ReadParameters(string[] fields)
    {
        // Fields after the second are ignored. If either number fails to parse, Init stops before
        // it loads the picture or listens for the battle.
        if (
            fields is [var rank, var suit, ..]
            && int.TryParse(rank, CultureInfo.InvariantCulture, out _shuZi)
            && int.TryParse(suit, CultureInfo.InvariantCulture, out _huaSe)
        )
            return true;
        DebugEx.LogError($"{Node.Name} needs a rank and a suit");
        return false;
    }

    protected override void OnLoaded(Node visual)
    {
        base.OnLoaded(visual);
        ShowSlots();
        GameBoxAnimator.Play(Idle);
    }

    protected override PropTakeUndo Fill(PokerTemplate card)
    {
        // The record is made before the slots change, because FillsRank and FillsSuit hold only
        // for an empty slot. It thus names what this very card fills, which may be both slots at
        // once.
        var record = new SceneGameBoxUndo(this)
        {
            CurFieldRecycleCard = card,
            ShuZiState = FillsRank(card),
            HuaSeState = FillsSuit(card),
        };
        ShuZiState |= record.ShuZiState;
        HuaSeState |= record.HuaSeState;
        return record;
    }

    protected override void ShowFilling()
    {
        GameBoxAnimator.Play(Filling);
        ShowSlots();
        BoardEffects.Play(BoardEffects.MergeSparkle, Node.Position);
    }

    protected override void OnTaken(PropTakeUndo record)
    {
        // A full box keeps the board busy until Vanish; a half-filled one frees it right here.
        if (ShuZiState && HuaSeState)
        {
            PlayRewardTween((SceneGameBoxUndo)record);
            return;
        }
        GameBoxAnimator.Play(Idle);
        EndAnimation();
    }

    private bool FillsRank(PokerTemplate card) => !ShuZiState && card.PokerValue == _shuZi;

    private bool FillsSuit(PokerTemplate card) => !HuaSeState && (int)card.PokerSuit == _huaSe;

    private void ShowSlots()
    {
        // A filled slot shows the sprite with a b at the end: rank 7 goes from shuzi7 to shuzi7b.
        Show("ShuZi", $"shuzi{_shuZi}", ShuZiState);
        Show("HuaSe", $"huase{_huaSe}", HuaSeState);

        void Show(string slot, string sprite, bool isFilled) =>
            TolvikTools.SetSprite(
                Visual!.FindDeep(slot)!.Require<SpriteRenderer>(),
                Atlas,
                isFilled ? $"{sprite}b" : sprite
            );
    }

    private void PlayRewardTween(SceneGameBoxUndo record)
    {
        // The upper bound is exclusive, as the + 1 in PayCoins shows, so 0, 1 and 2 out of 0 to 9
        // give the joker: three chances in ten.
        var paysJoker = Rng.Range(0, 10) < JokersInTen;
        MaskScreen(true);
        Delay(CreakDelay, () => AudioManager.PlaySound("uiBoxOpene"));
        Visual!.FindDeep("Item")!.Active = !paysJoker;
        GameBoxAnimator.Play(Open);
        if (paysJoker)
            BattleCenter.GetPoker(joker => RaiseJoker(joker, record));
        else
            Delay(OpenTime, () => PayCoins(record));
    }

    private void PayCoins(SceneGameBoxUndo record)
    {
        // With a range of (2, 5) a draw of 3 makes 300 coins. A factor of 2 shows them as 300x2
        // and books 600, both in the record and in the manager's tally, so that the undo subtracts
        // the same sum.
        var coins = Rng.Range(_coins.Least, _coins.Most + 1) * CoinUnit;
        var factor = (int)LevelbetC.GetLetTypeValue(ELetType.Ewin);
        record.CoinNum = coins * factor;
        ScenePropsManager.Instance.SceneGameBoxCoin += record.CoinNum;

        OpenPanelMangr.OpenUIResMoveEffectPanel(
            commonRewardType.coin,
            CoinFlightTime,
            [Node.Position with { Z = 0 }, UIBattelPanel.GetCoinPosUIPos().WithZ()],
            PathShape.CatmullRom
        );
        BattleCenter.PlayCardCoinFloating(Node.Position, factor > 1 ? $"{coins}x{factor}" : $"{coins}");
        BoardEffects.Play(BoardEffects.BigCollectBurst, Node.Position);
        Vanish();
    }

    private void RaiseJoker(PokerTemplate joker, SceneGameBoxUndo record)
    {
        // Noted before the joker has reached the deal pile; the undo takes it back only if the
        // pile holds it.
        record.RewardCardTemplate = joker;
        joker.DealFieldInit(
            new DCardData { CardID = ECardType.CommonPuke, IsOpen = true },
            BattleCenter.FieldDeal,
            EPokerCreateType.EConfigInit
        );
        joker.SortOrder.SetSortOrderInPlayTween();
        joker.CreateCardFacePrefab();
        joker.ShowSide(faceUp: true);
        (joker.Node.Position, joker.Node.LocalScale) = (Node.Position, Vector3.Zero);
        Steps()
            .Wait(LidTime)
            .Then(joker.Node.ScaleTo(1, LegTime).Eased(Ease.OutBack))
            .With(joker.Node.MoveYTo(Node.Position.Y + JokerRise, LegTime))
            .At(OpenTime, () => DealJoker(joker));
    }

    private void DealJoker(PokerTemplate joker)
    {
        // A pile of four cards gives slots 0 to 4, where 4 lies behind the last card.
        var slot = Rng.Range(0, BattleCenter.GetDealCardCount + 1);
        GameBoxAnimator.Play(Close);
        // The joker joins the pile before its flight, so its target is the place of a slot that it
        // already holds. Its usual sort order returns on landing.
        BattleCenter.FieldDeal.Insert(slot, joker);
        BattleCenter.FieldDeal.ResetPos([joker]);
        Steps()
            .Then(joker.Node.MoveTo(BirthManager.GetDealFieldPos(slot), LegTime).Eased(Ease.Linear))
            .Then(() =>
            {
                AudioManager.PlaySound("seLicensing");
                joker.SortOrder.ResetSortOrderInPlayTween();
                BattleCenter.FieldDeal.ResetPos();
                Vanish();
            });
    }

    private void Vanish()
    {
        // EndAnimation comes last because it checks for the end of the game, and by then Leave has
        // made the prop no obstacle.
        MaskScreen(false);
        Leave();
        EndAnimation();
    }

    private void MaskScreen(bool on)
    {
        // The mask is hidden only if this box put it up, since ResourceClear also comes here for
        // boxes that never opened.
        if (on)
            UIManager.Instance.ShowScreenMask();
        else if (_isMasking)
            UIManager.Instance.HideScreenMask();
        _isMasking = on;
    }
}
