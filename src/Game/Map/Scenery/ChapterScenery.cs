/*
 * Chooses the pieces, colours, weather and music of a chapter's map. Of turns a chapter number
 * into one of eight factories, each of which fills a new record. Island then walks each list from
 * an offset based on its index and wraps round at the end, so the order of a list decides which
 * pieces stand side by side. A list needs at least one piece, since the wrap divides by its
 * length.
 */
namespace Veltrane.Game.Map;

/// <summary>
/// What a chapter is made of. Its islands take turns through each list of pieces; <paramref name="Name"/> picks the
/// sea ("Map/Sea…") and the colours of the ground ("Map/Island…").
/// </summary>
public sealed record ChapterScenery(string Name, Color Road, Color RoadEdge, Weather.Kind Air)
{
    /// <summary>
    /// Matches the switch in Of, seven numbered chapters and the default. A new chapter needs both
    /// changed.
    /// </summary>
    public const int Count = 8;

    /// <summary>One stands in the best place of each island.</summary>
    public required Piece[] Landmarks { get; init; }

    /// <summary>Low things for the clearings in front of the road.</summary>
    public required Piece[] Sights { get; init; }
    /// <summary>
    /// Island picks entry (index + place) % length: with five trees, place 4 on island 3 gets entry
    /// 7 % 5 = 2, the third. Each tree is also shrunk by up to a quarter.
    /// </summary>
    public required Piece[] Trees { get; init; }
    /// <summary>
    /// Chosen like the trees, but shrunk by up to 30 percent, so that repeated plants look less
    /// alike.
    /// </summary>
    public required Piece[] Plants { get; init; }
    /// <summary>
    /// Every plan has four shore places. With five entries, island 0 shows entries 0 to 3 and
    /// island 1 shows 1 to 4.
    /// </summary>
    public required Piece[] Shore { get; init; }

    /// <summary>For the channels between two islands.</summary>
    public required Piece[] Channel { get; init; }

    /// <summary>
    /// Each island lays out 14 of these, alternating between the water behind it and the water in
    /// front.
    /// </summary>
    public Piece Ripple { get; init; } = Piece.Waves;

    /// <summary>Passes to and fro in front of each island.</summary>
    public Piece Swimmer { get; init; } = Piece.Fish;

    /// <summary>
    /// The default is built from Name, as in bgm_mapEmber. An object initializer runs after it, so
    /// a factory can still set another tune.
    /// </summary>
    public string Tune { get; init; } = $"bgm_map{Name}";

    /// <summary>
    /// The default arm takes chapter 8 and also any number outside 1 to 7, so an unknown chapter
    /// gets the sky and no exception. Every call builds a new record.
    /// </summary>
    public static ChapterScenery Of(int chapter) =>
        chapter switch
        {
            1 => Lagoon(),
            2 => Ember(),
            3 => Frost(),
            4 => Dunes(),
            5 => Garden(),
            6 => Marsh(),
            7 => Sweets(),
            _ => Sky(),
        };

    /// <summary>
    /// A bare string becomes a Piece without motion, so the Lighthouse stands still while the Oak
    /// sways. The channel list advances by two per island: island 0 takes entries 0 and 1, island 1
    /// takes 2 and 3, and island 2 takes 4 and 0.
    /// </summary>
    private static ChapterScenery Lagoon() =>
        new("Lagoon", Color.Hex(0xffe9b0), Color.Hex(0xd9ae62), Weather.Petals)
        {
            Tune = "bgm_map",
            Landmarks = ["Lighthouse", "Hut", "Waterfall", "Windmill"],
            Sights = ["Pond", "Sandcastle", "Parasol", "Treasure", "Tent"],
            Trees = [Piece.Palm, new("Blossom", Motion.Breeze), Piece.Palm, new("Oak", Motion.Breeze), Piece.Palm],
            Plants = ["Bush", "Flowers", "Rocks", "Flowers"],
            Shore = [Piece.Crab, "Starfish", new("Turtle", Motion.Scuttle), "Starfish", Piece.Crab],
            Channel = [Piece.Sailboat, Piece.Dolphin, "Islet", Piece.Whale, new("Buoy", Motion.Afloat)],
        };

    /// <summary>
    /// The length of Name shifts the ground plans: five letters start the chapter on plan 5 % 3 =
    /// 2, the Hill, where Lagoon's six start on the Bend. Renaming a chapter can therefore move its
    /// roads and places, besides changing which pictures it loads.
    /// </summary>
    private static ChapterScenery Ember() =>
        new("Ember", Color.Hex(0xffe2b8), Color.Hex(0xb9713f), Weather.Fireflies)
        {
            Landmarks = ["Volcano", "Temple", "StoneHead", "Waterfall"],
            Sights = ["Treasure", "Tent", "Columns", "Pond", "Campfire"],
            Trees = [new("Maple", Motion.Breeze), Piece.Palm, new("Maple", Motion.Breeze), "Toadstool", Piece.Palm],
            Plants = ["Mushrooms", "Rocks", "Amethyst", "Bush"],
            Shore = [new("Parrot", Motion.Waddle), "Barrel", Piece.Crab, "Starfish", "Barrel"],
            Channel = [new("Galleon", Motion.Afloat), new("Octopus", Motion.Afloat), "Stacks", Piece.Dolphin, "Islet"],
        };

    /// <summary>
    /// Listing a piece twice makes it commoner: two of the three tree entries are pines, so about
    /// two trees in three are.
    /// </summary>
    private static ChapterScenery Frost() =>
        new("Frost", Color.Hex(0xbfe6fa), Color.Hex(0x86b9e0), Weather.Snow)
        {
            Landmarks = ["IceCastle", "Cabin", "Peak", "Lighthouse"],
            Sights = ["Igloo", "Snowman", "FrozenPond", "Campfire", "Igloo"],
            Trees = ["Pine", "Pine", new("FrostTree", Motion.Breeze)],
            Plants = ["Ice", "Drift", "Rocks", "Drift"],
            Shore = [new("Penguin", Motion.Waddle), "Seal", new("Penguin", Motion.Waddle), "Ice", "Seal"],
            Channel =
            [
                new("Iceberg", Motion.Afloat),
                Piece.Whale,
                new("Floe", Motion.Afloat),
                Piece.Sailboat,
                "Iceberg",
            ],
        };

    /// <summary>
    /// The Fennec is listed once with a motion and once as a bare name, so on island 0 one waddles
    /// at the second shore place and another stands still at the fourth.
    /// </summary>
    private static ChapterScenery Dunes() =>
        new("Dunes", Color.Hex(0xfff6dc), Color.Hex(0xc08448), Weather.Sand)
        {
            Landmarks = ["Pyramid", "Palace", "Sphinx", "RockArch"],
            Sights = ["Oasis", "Bazaar", "Obelisk", "Treasure", "Columns"],
            Trees = ["Saguaro", new("Acacia", Motion.Breeze), "Saguaro", new("Palm", Motion.Breeze), "Saguaro"],
            Plants = ["PricklyPear", "Agave", "Amphorae", "Agave"],
            Shore = [new("Camel", Motion.Scuttle), new("Fennec", Motion.Waddle), "Flamingo", "Fennec", "Amphorae"],
            Channel =
            [
                new("Felucca", Motion.Afloat),
                new("Hippo", Motion.Afloat),
                "Islet",
                new("Felucca", Motion.Afloat),
                "Stacks",
            ],
        };

    /// <summary>
    /// The Carp leaps in the channels and glides as the swimmer. Gliding mirrors the drawing at
    /// each turn, so that it faces the way it swims.
    /// </summary>
    private static ChapterScenery Garden() =>
        new("Garden", Color.Hex(0xfbf1e4), Color.Hex(0xb09c94), Weather.Blossoms)
        {
            Landmarks = ["Pagoda", "GreatBlossom", "TeaHouse", "GardenGate"],
            Sights = ["KoiPond", "MoonBridge", "StoneLantern"],
            Trees =
            [
                new("Blossom", Motion.Breeze),
                new("Bamboo", Motion.Breeze),
                "Bonsai",
                new("Blossom", Motion.Breeze),
                new("Bamboo", Motion.Breeze),
            ],
            Plants = ["Azalea", "Irises", "Cairn", "Azalea"],
            Shore = [new("Panda", Motion.Waddle), "Crane", "Cairn", "Panda", new("Turtle", Motion.Scuttle)],
            Channel = [new("Junk", Motion.Afloat), new("Lotus", Motion.Afloat), new("Carp", Motion.Leaping)],
            Swimmer = new("Carp", Motion.Gliding),
        };

    /// <summary>
    /// The Frog has two entries with different motions: the waddle takes 1.4 seconds a round and
    /// the scuttle 3.5, so the same drawing does not move in step with itself.
    /// </summary>
    private static ChapterScenery Marsh() =>
        new("Marsh", Color.Hex(0xd8cfe8), Color.Hex(0x6a5c90), Weather.Fireflies)
        {
            Landmarks = ["WitchHut", "ElderTree", "MushroomHouse", "StoneCircle"],
            Sights = ["Cauldron", "LilyPool", "Pumpkins"],
            Trees = [new("Willow", Motion.Breeze), "GlowCap", new("Willow", Motion.Breeze)],
            Plants = [new("Cattails", Motion.Breeze), "Glowshrooms", "Stump", "Glowshrooms"],
            Shore =
            [
                new("Frog", Motion.Waddle),
                new("Cattails", Motion.Breeze),
                "Owl",
                new("Frog", Motion.Scuttle),
                new("Owl", Motion.Waddle),
            ],
            Channel = [new("Punt", Motion.Afloat), new("Crocodile", Motion.Afloat), "Mangrove"],
        };

    /// <summary>
    /// The Toffee drawing serves as plant, swimmer and weather, so a change to it shows in all
    /// three. As a swimmer it drifts, which is gliding without the mirroring at each turn.
    /// </summary>
    private static ChapterScenery Sweets() =>
        new("Sweets", Color.Hex(0xfff0d0), Color.Hex(0xb9773c), Weather.Toffees)
        {
            Landmarks = ["CakeCastle", "GingerbreadHouse", "Sundae", "CocoaFountain"],
            Sights = ["Cupcake", "JellyPool", "Macarons"],
            Trees = [new("Lollipop", Motion.Breeze), new("CandyFloss", Motion.Breeze), "CandyCane"],
            Plants = ["Gumdrops", "Strawberry", "Toffee", "Gumdrops"],
            Shore =
            [
                new("Gingerbread", Motion.Waddle),
                new("JellyBear", Motion.Scuttle),
                "Strawberry",
                new("Gingerbread", Motion.Scuttle),
                new("JellyBear", Motion.Waddle),
            ],
            Channel =
            [
                new("TeacupBoat", Motion.Afloat),
                new("Doughnut", Motion.Afloat),
                new("SugarSwan", Motion.Afloat),
            ],
            Swimmer = new("Toffee", Motion.Drifting),
        };

    /// <summary>
    /// Replaces both the ripples and the swimmer, so no waves or fish appear here. The Wisp keeps
    /// the Lapping motion, whose opacity swings between 0.1 and 1 in each round.
    /// </summary>
    private static ChapterScenery Sky() =>
        new("Sky", Color.Hex(0xfff3c4), Color.Hex(0xd9a43a), Weather.Stardust)
        {
            Landmarks = ["CloudCastle", "Observatory", "RainbowGate", "Orrery"],
            Sights = ["Telescope", "MoonCradle", "StarPool"],
            Trees = [new("CloudTree", Motion.Breeze), "StarTree", new("CloudTree", Motion.Breeze)],
            Plants = [new("Starflowers", Motion.Breeze), "Moonstones", "Puff", new("Starflowers", Motion.Breeze)],
            Shore =
            [
                new("Lamb", Motion.Waddle),
                "Puff",
                new("Unicorn", Motion.Scuttle),
                new("Lamb", Motion.Scuttle),
                "Moonstones",
            ],
            Channel =
            [
                new("HotAirBalloon", Motion.Afloat),
                new("SkyWhale", Motion.Afloat),
                new("Airship", Motion.Afloat),
            ],
            Ripple = new("Wisp", Motion.Lapping),
            Swimmer = new("Puff", Motion.Drifting),
        };
}
