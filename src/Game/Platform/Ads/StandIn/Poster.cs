/*
 * Holds the posters that the local adverts show, each made of text keys, a tone, a backdrop and a
 * function that builds its scene. LocalAdverts picks one by a running count, and AdvertCard.Build
 * calls Scene to lay the figures over the backdrop. Because Scene is a function, each card gets
 * new nodes and not those destroyed with an earlier card.
 */
namespace Veltrane.Game.Platform;

/// <summary>An advert for one of the lagoon's made-up businesses: a name, a slogan and a moving seaside scene.</summary>
public sealed record Poster(string TitleKey, string SloganKey, Tone Tone, string Backdrop, Func<Node[]> Scene)
{
    /// <summary>
    /// List order is the order of turns: shows 0, 1 and 2 take cruise, inn and juice, and show 3
    /// starts again. At least one entry must stay, since the index is a remainder by the count.
    /// </summary>
    public static IReadOnlyList<Poster> All { get; } =
    [
        new(
            "ADVERT_CRUISE",
            "ADVERT_CRUISE_SLOGAN",
            Tone.Coral,
            "Adverts/Noon",
            () =>
                [
                    Kit.Picture("Scenery/Islet", 120).At(-350, 60),
                    Drifting("Scenery/Galleon", 310, -90, 50, by: 90),
                    Drifting("Scenery/Dolphin", 150, 270, -40, by: 50),
                    Drifting("Scenery/Gull", 80, 190, 150, by: 110),
                    Drifting("Scenery/Gull", 56, -300, 170, by: 70),
                    Drifting("Scenery/Crab", 100, -340, -175, by: 40),
                ]
        ),
        new(
            "ADVERT_INN",
            "ADVERT_INN_SLOGAN",
            Tone.Purple,
            "Adverts/Sunset",
            () =>
                [
                    Drifting("Scenery/Sailboat", 170, 60, 15, by: 110),
                    Kit.Picture("Scenery/Lighthouse", 380).At(-270, 5),
                    Drifting("Scenery/Gull", 70, -40, 160, by: 120),
                    Kit.Picture("Scenery/Palm", 270).At(330, -60),
                    Drifting("Scenery/Turtle", 110, 20, -165, by: 40),
                ]
        ),
        new(
            "ADVERT_JUICE",
            "ADVERT_JUICE_SLOGAN",
            Tone.Green,
            "Adverts/Noon",
            () =>
                [
                    Drifting("Scenery/Whale", 150, 200, 30, by: 60),
                    Kit.Picture("Scenery/Palm", 300).At(-320, -20),
                    Kit.Picture("Scenery/Hut", 350).At(-90, -30),
                    Kit.Picture("Scenery/Parasol", 220).At(290, -110),
                    Drifting("Scenery/Parrot", 120, 120, -140, by: 0),
                ]
        ),
    ];

    /// <summary>A figure that rocks gently while it travels to the right.</summary>
    private static Node Drifting(string sprite, float size, float x, float y, float by)
    {
        const float travel = 6;
        var rock = new Clip("Rock", 2, loop: true).Turn("", (0, -3), (1, 3, Ease.InOutSine), (2, -3, Ease.InOutSine));
        // The outer box carries this clip and the figure inside carries the rocking one, so travel
        // starts from the box's own position. The galleon, placed at -90 with by 90, covers 15
        // units a second and reaches 0 after six seconds; with by 0 a figure only rocks.
        var drift = new Clip("Drift", travel).X("Figure", (0, 0), (travel, by, Ease.Linear));
        var figure = Kit.Picture(sprite, size).Named("Figure").With(new ClipPlayer(rock));
        return Kit.Box(0, 0, figure).With(new ClipPlayer(drift)).At(x, y);
    }
}
