/*
 * Play runs the whole show on fixed delays: the fish enters, Throw launches one trail for each
 * gift, and the caller's callback ends it. Card trails fly to their slots in the pile while the
 * real cards are added by separate timers of equal length. Shell trails set off the same way, but
 * VeerToCounter breaks off their flight and sends them to the HUD. Fish and trails come from the
 * pool, and each animation's last step returns its node.
 */
namespace Veltrane.Game.Battle;

/// <summary>
/// The start bonus of a win streak: a flying fish swims in and throws cards to the bottom of the deal pile, and shells
/// to the HUD's combo counter.
/// </summary>
internal static class WinStreakGift
{
    private const string FishTemplate = "FishLianSheng";
    private const string TrailTemplate = "EFF_UI_LianSheng_Traill_01";
    private const float ThrowDelay = 1.5f;
    private const float FlightTime = 1.6f;
    /// <summary>
    /// Equals GrowTime + FlightTime, the 0.8 + 1.6 seconds that a shell needs to veer and reach the
    /// counter.
    /// </summary>
    private const float ThrowTime = 2.4f;
    private const float Stagger = 0.2f;
    private const float GrowTime = 0.8f;

    /// <summary>
    /// The lower right corner of the view, worked out from the camera at each read.
    /// </summary>
    private static Vector3 Corner => CameraManager.Instance.BattleCamera.ViewportToWorld(new(1, 0, 0)) with { Z = 0 };

    /// <summary>
    /// Calls done 3.9 seconds after the start, however many gifts there are. Card i joins the pile
    /// at 3.1 + 0.2 * i seconds, so the last of four is in at 3.7.
    /// </summary>
    public static void Play(BattleFieldDeal pile, Action done)
    {
        BoardEffects.Place(FishTemplate, PrefabType.Item, Corner + Vector3.UnitX * 5, GameLayerType.UI, FishLoadedCall);
        BattleCenter.Delay(ThrowDelay, () => Throw(pile));
        BattleCenter.Delay(ThrowDelay + FlightTime, () => AudioManager.PlaySound("effect_streakbonus_card"));
        BattleCenter.Delay(ThrowDelay + ThrowTime, done);
    }

    private static void FishLoadedCall(Node fish)
    {
        var clips = fish.Child("Fish").Require<ClipPlayer>();
        Face(1);
        // The swim in takes 1 second and the leap 1.4, so the wait of 1.5 lets the leap finish
        // before the fish turns. The throw at 1.5 seconds falls near the top of the leap.
        Tween
            .Sequence()
            .Then(fish.MoveXTo(Corner.X - 2, 1))
            .Then(() => clips.Play(FlyingFish.Leap))
            .Wait(1.5f)
            .Then(() => Face(-1))
            .Then(fish.MoveXTo(Corner.X + 5, 1).Eased(Ease.InQuad))
            .Then(() => PoolManager.Instance.RetrunPrefab(fish));

        // The art faces left, so 1 suits the way in and -1 mirrors the fish for the way out. It
        // also puts the swim back after the leap.
        void Face(int direction)
        {
            fish.LocalScale = new(direction, 1, 1);
            clips.Play(FlyingFish.Swim);
        }
    }

    private static void Throw(BattleFieldDeal pile)
    {
        // Read once, before any gift joins, so that the slots don't shift: with 20 cards in the
        // pile, gifts 0 and 1 aim at slots 20 and 21.
        var bottom = pile.GetCards().Count;
        foreach (var i in Enumerable.Range(0, GameDataCenter.GetInitAddCardCount()))
        {
            // The same time as the trail's flight in CardMove, so the card appears as its trail
            // vanishes. Change both together.
            BattleCenter.Delay(FlightTime + i * Stagger, pile.AddContinuousWinCard);
            CardMove(
                "Poker2/img_win_card",
                i,
                bottom + i,
                GameLayerType.CardTemplate,
                (trail, flight) => flight.OnComplete(() => PoolManager.Instance.RetrunPrefab(trail))
            );
        }
        foreach (var i in Enumerable.Range(0, GameDataCenter.GetInitCombCount()))
            CardMove(
                "ContinuousWin/img_quite_shell",
                i,
                bottom + i,
                GameLayerType.GuideCard,
                (trail, flight) => VeerToCounter(trail, flight, i)
            );
    }

    /// <summary>
    /// Hands the trail and its flight to the launched callback, which must see to it that the trail
    /// returns to the pool.
    /// </summary>
    private static void CardMove(string art, int turn, int slot, GameLayerType layer, Action<Node, Tween> launched)
    {
        var target = BirthManager.GetDealFieldPos(slot);
        var start = new Vector3(Corner.X - 4, Corner.Y + 3.5f, target.Z);
        BoardEffects.Place(TrailTemplate, PrefabType.Item, start, layer, Launch);

        void Launch(Node trail)
        {
            var (card, spark) = (trail.Child("Card"), trail.Child("Orgin"));
            // A deeper slot gets a lower order, so the trail is drawn behind those bound for slots
            // above it.
            trail
                .Require<SetRenderSortOrder>()
                .SetSortOrder(
                    SortOrderDefine.DealSortOderIndex - slot * SortOrderDefine.OperationCardSortOrderMultiple
                );
            // A pooled trail still has the art, scale and spark of its last flight, so all three
            // are set again.
            card.Require<SpriteRenderer>().Sprite = Sprite.Named(art);
            (card.LocalScale, spark.Active) = (Vector3.Zero, true);
            card.ScaleTo(1, GrowTime).After(GrowTime).OnComplete(() => spark.Active = false);

            Vector3[] path = [start + new Vector3(-6, 4, 1), start + new Vector3(-10, 1, 1), target];
            launched(trail, trail.MoveAlong(path, FlightTime + turn * Stagger).Eased(Ease.Linear));
        }
    }

    private static void VeerToCounter(Node trail, Tween flight, int place)
    {
        trail.Child("Card").ScaleTo(new Vector3(0.28f, 0.26f, 0.26f), GrowTime).After(1.2f);
        // Independent of the shell's turn, so all shells veer at once, halfway through the first
        // one's flight of 1.6 seconds.
        Tween.Delay(GrowTime, Veer);

        void Veer()
        {
            // Otherwise the old flight would go on moving the trail against the new path.
            flight.Kill();
            var at = trail.Position;
            // Without a HUD the path ends where it began, and the trail still completes it and
            // returns to the pool. Keeping Z leaves its depth unchanged.
            var counter = BattleCenter.uiBattelPanel.IsAlive()
                ? UIBattelPanel.GetCombCardPos(place) with
                {
                    Z = at.Z,
                }
                : at;
            trail
                .MoveAlong([at + new Vector3(-2.5f, -3.5f, 0), at + new Vector3(3, -4.5f, 0), counter], FlightTime)
                .Eased(Ease.Linear)
                .OnComplete(() =>
                {
                    UIBattelPanel.CheckInitComb();
                    PoolManager.Instance.RetrunPrefab(trail);
                });
        }
    }

    /// <summary>
    /// The child names are looked up by CardMove and VeerToCounter. The card has no sprite until
    /// CardMove picks one.
    /// </summary>
    [Template(TrailTemplate, PrefabType.Item)]
    private static Node BuildTrail() =>
        new Node(
            "",
            new Node("Orgin").With(new SpriteRenderer("Kit/Glow") { Size = new(1.3f) }, BoardEffects.Wake()),
            new Node("Card").With(new SpriteRenderer { SortOrder = 1 })
        );

    [Template(FishTemplate, PrefabType.Item)]
    private static Node BuildFish()
    {
        // The outer node takes the position, movement and mirroring, so the fish keeps its own
        // offset within it.
        var fish = FlyingFish.ForBoard();
        fish.LocalPosition = new(-0.6f, 2.6f, 0);
        return new("", fish);
    }
}
