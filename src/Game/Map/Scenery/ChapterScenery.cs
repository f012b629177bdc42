namespace Veltrane.Game.Map;

/// <summary>
/// What a chapter is made of. Its islands take turns through each list of pieces; <paramref name="Name"/> picks the
/// sea ("Map/Sea…") and the colours of the ground ("Map/Island…").
/// </summary>
public sealed record ChapterScenery(string Name, Color Road, Color RoadEdge, Weather.Kind Air)
{
    public const int Count = 8;

    /// <summary>One stands in the best place of each island.</summary>
    public required Piece[] Landmarks { get; init; }

    /// <summary>Low things for the clearings in front of the road.</summary>
    public required Piece[] Sights { get; init; }
    public required Piece[] Trees { get; init; }
    public required Piece[] Plants { get; init; }
    public required Piece[] Shore { get; init; }

    /// <summary>For the channels between two islands.</summary>
    public required Piece[] Channel { get; init; }

    public static ChapterScenery Of(int chapter) =>
        chapter switch
        {
            1 => Lagoon(),
            2 => Ember(),
            _ => Frost(),
        };

    private static ChapterScenery Lagoon() =>
        new("Lagoon", Color.Hex(0xffe9b0), Color.Hex(0xd9ae62), Weather.Petals)
        {
            Landmarks = ["Lighthouse", "Hut", "Waterfall", "Windmill"],
            Sights = ["Pond", "Sandcastle", "Parasol", "Treasure", "Tent"],
            Trees = [Piece.Palm, new("Blossom", Motion.Breeze), Piece.Palm, new("Oak", Motion.Breeze), Piece.Palm],
            Plants = ["Bush", "Flowers", "Rocks", "Flowers"],
            Shore = [Piece.Crab, "Starfish", new("Turtle", Motion.Scuttle), "Starfish", Piece.Crab],
            Channel = [Piece.Sailboat, Piece.Dolphin, "Islet", Piece.Whale, new("Buoy", Motion.Afloat)],
        };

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
}
