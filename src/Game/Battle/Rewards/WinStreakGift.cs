namespace Veltrane.Game.Battle;

/// <summary>
/// The start bonus of a win streak: a flying fish swims in and throws cards to the bottom of the deal pile, and shells
/// to the HUD's combo counter.
/// </summary>
internal static class WinStreakGift
{
    private const string FishTemplate = "FishLianSheng";
    private const string TrailTemplate = "EFF_UI_LianSheng_Traill_01";
    private const string Swim = "you";
    private const string Leap = "qifei";
    private const float ThrowDelay = 1.5f;
    private const float FlightTime = 1.6f;
    private const float ThrowTime = 2.4f;
    private const float Stagger = 0.2f;
    private const float GrowTime = 0.8f;

    private static Vector3 Corner => CameraManager.Instance.BattleCamera.ViewportToWorld(new(1, 0, 0)) with { Z = 0 };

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
        Tween
            .Sequence()
            .Then(fish.MoveXTo(Corner.X - 2, 1))
            .Then(() => clips.Play(Leap))
            .Wait(1.5f)
            .Then(() => Face(-1))
            .Then(fish.MoveXTo(Corner.X + 5, 1).Eased(Ease.InQuad))
            .Then(() => PoolManager.Instance.RetrunPrefab(fish));

        void Face(int direction)
        {
            fish.LocalScale = new(direction, 1, 1);
            clips.Play(Swim);
        }
    }

    private static void Throw(BattleFieldDeal pile)
    {
        var bottom = pile.GetCards().Count;
        foreach (var i in Enumerable.Range(0, GameDataCenter.GetInitAddCardCount()))
        {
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

    private static void CardMove(string art, int turn, int slot, GameLayerType layer, Action<Node, Tween> launched)
    {
        var target = BirthManager.GetDealFieldPos(slot);
        var start = new Vector3(Corner.X - 4, Corner.Y + 3.5f, target.Z);
        BoardEffects.Place(TrailTemplate, PrefabType.Item, start, layer, Launch);

        void Launch(Node trail)
        {
            var (card, spark) = (trail.Child("Card"), trail.Child("Orgin"));
            trail
                .Require<SetRenderSortOrder>()
                .SetSortOrder(
                    SortOrderDefine.DealSortOderIndex - slot * SortOrderDefine.OperationCardSortOrderMultiple
                );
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
        Tween.Delay(GrowTime, Veer);

        void Veer()
        {
            flight.Kill();
            var at = trail.Position;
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
        var body = new Node(
            "Body",
            Limb("Tail", "FishTail", at: new(0.85f, 0), pivot: new(0.1f, 0.5f), order: 0),
            new Node("Trunk").With(new SpriteRenderer("ContinuousWin/FishBody", 1)),
            Limb("Wing", "FishWing", at: new(-0.05f, -0.12f), pivot: new(0.06f, 0.1f), order: 2)
        );
        var swim = new Clip(Swim, 0.6f, loop: true)
            .Y("Body", (0, 0), (0.3f, 0.1f), (0.6f, 0))
            .Turn("Body/Tail", (0, -14), (0.3f, 14), (0.6f, -14))
            .Turn("Body/Wing", (0, -22), (0.3f, -8), (0.6f, -22));
        var leap = new Clip(Leap, 1.4f)
            .Y("Body", (0, 0), (0.2f, -0.3f), (0.6f, 1.2f), (1.4f, 0))
            .Turn("Body", (0, 0), (0.3f, -28), (0.9f, 16), (1.4f, 0))
            .Turn("Body/Wing", (0, -22), (0.3f, 25), (0.5f, -35), (0.7f, 25), (0.9f, -35), (1.4f, -22));
        return new("", new Node("Fish", body) { LocalPosition = new(-0.6f, 2.6f, 0) }.With(new ClipPlayer(swim, leap)));

        static Node Limb(string name, string art, Vector2 at, Vector2 pivot, int order) =>
            new Node(name) { Pivot = pivot, LocalPosition = at.WithZ() }.With(
                new SpriteRenderer($"ContinuousWin/{art}", order)
            );
    }
}
