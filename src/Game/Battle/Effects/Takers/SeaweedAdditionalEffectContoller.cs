/*
 * Puts seaweed on a card, where it stays until it takes a fitting card or an item clears it. When
 * it takes one, Launch returns the undo record with that card's flight, and the withering is
 * handed to the base class as LandingShow; when cleared, EnterBuffClear times withering and
 * removal itself. Both ways add one to the achievement, and SeaweedUndo takes that one back when a
 * meal is undone.
 */
using Veltrane.Game.Progression.Achievements;
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>Seaweed eats the first card that its own would have merged onto, and withers.</summary>
[CardEffect(AdditionalEffectID.Seaweed)]
public sealed class SeaweedAdditionalEffectContoller : TakingEffect
{
    private const string Grow = "Grow";
    private const string Wave = "Wave";
    private const string Wither = "Wither";
    /// <summary>
    /// Both the length of the Wither clip and the wait between withering and removal, so the clip
    /// is not cut short.
    /// </summary>
    private const float WitherTime = 0.3f;

    private string _witheringBurst = "";

    protected override ECardAnimationType TakingState => ECardAnimationType.Anti_debuff_seaweed_remove;

    protected override ECardAnimationType? ClearingState => ECardAnimationType.ClearSeaweed;

    protected override Action LandingShow => RemoveSweadEff;

    public override void ReadRow(AdditionalEffectData row)
    {
        base.ReadRow(row);
        _witheringBurst = row.Text(1);
    }

    public override void ReStart()
    {
        base.ReStart();
        // Grow pops the blades in again after Wither has popped them out.
        Play(Grow, then: Wave);
    }

    protected override void OnLoaded() => Play(Grow, then: Wave);

    /// <summary>
    /// The card starts to fade on reaching the seaweed, over 0.2 s, while its route runs on beyond.
    /// </summary>
    protected override TakenCardUndo Launch(PokerTemplate taken) =>
        new SeaweedUndo
        {
            Effect = this,
            CurFieldRecycleCard = taken,
            Flight = CardFlight.Through(taken, Card, fadesOverTarget: true),
        };

    protected override void EnterInvalidation() => CountAsCleared();

    protected override void EnterBuffClear()
    {
        CountAsCleared();
        Delay(delayTime, RemoveSweadEff);
        RemoveAfter(delayTime + WitherTime);
    }

    private static void CountAsCleared() => AchievementMangr.SetAchievementData(EAchievementType.EAchievement19, 1);

    private void RemoveSweadEff()
    {
        Play(Wither);
        Burst(_witheringBurst);
        AudioManager.PlaySound("effect_card_lock");
    }

    [Template("pkSeaweed", PrefabType.Item)]
    private static Node Build()
    {
        // The pivot is the middle of the lower edge, so the blades swing from the foot.
        Vector2 root = new(0.5f, 0);
        return new Node(
            "",
            Group(
                "Orgin",
                0,
                -74,
                Piece("Left", "KelpTall", -40, 0, 6, root),
                Piece("Right", "KelpTall", 41, -4, 6, root),
                Piece("Middle", "KelpShort", 13, 0, 7, root),
                Piece("Inner", "KelpShort", -16, -8, 7, root),
                Piece("Bed", "KelpBed", 0, 8, 8)
            )
        ).With(
            new ClipPlayer(
                Waving(new Clip(Wave, 2.6f, loop: true)),
                Waving(new Clip(Grow, AppearTime), reach: 0).PopIn("Orgin"),
                new Clip(Wither, WitherTime).PopOut("Orgin")
            )
        );

        // A reach of 9 swings Left from 4 to -5 and Middle from -6 to 3 degrees. With 0, as in
        // Grow, both ends are the pose in which Wave begins, so the blades don't sway while
        // growing and pass into Wave without a jump.
        static Clip Waving(Clip clip, float reach = 9) =>
            clip.Sway("Orgin/Left", 4, 4 - reach)
                .Sway("Orgin/Right", 2, 2 - reach)
                .Sway("Orgin/Middle", -6, -6 + reach)
                .Sway("Orgin/Inner", 2, 2 + reach);
    }

    [Template("EFF_Card_Seaweed_Wither", PrefabType.Effect)]
    private static Node BuildWithering() => Scatter("KelpLeaf", 14, size: (20, 36));
}

/// <summary>Takes back a seaweed's meal.</summary>
public sealed class SeaweedUndo : TakenCardUndo
{
    protected override void Land()
    {
        // Cancels the 1 that EnterInvalidation added for this meal.
        AchievementMangr.SetAchievementData(EAchievementType.EAchievement19, -1);
        base.Land();
    }
}

/// <summary>The seaweed eats.</summary>
[CardState(ECardAnimationType.Anti_debuff_seaweed_remove)]
public sealed class CardFsm_anti_debuff_seaweed_remove : TakingCardState<SeaweedAdditionalEffectContoller>;

/// <summary>An item clears the seaweed.</summary>
[CardState(ECardAnimationType.ClearSeaweed)]
public sealed class CardFsm_ClearSeaweed : ClearingCardState<SeaweedAdditionalEffectContoller>;
