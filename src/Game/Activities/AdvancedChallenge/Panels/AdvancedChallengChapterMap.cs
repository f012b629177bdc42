/*
 * Builds the scenery of a chapter and fills it with its levels. Build lays out empty places named
 * Level0, Level1 and so on, joined by bridges that end at the chest. Once the panel has loaded the
 * map, it calls Init, which puts a level item into each matching place and passes on the panel's
 * start action. The chest reaches the panel through the field that Init sets, so a tap before then
 * does nothing.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.AdvancedChallenge;

/// <summary>One chapter of the advanced challenge: floating islands that rise towards a chest.</summary>
public sealed class AdvancedChallengChapterMap : Component
{
    private const int LevelsBeyondChapterNumber = 2;
    private const int PuffsInABridge = 3;

    private static readonly Vector2 First = new(-530, -190),
        Summit = new(500, 90);

    private Node LevelNode = null!;
    private Image BoxImg = null!;
    private AdvancedChallengePanel? panel;

    public void Init(AdvancedChallengePanel window, AdvancedChallengeMangr progress)
    {
        panel = window;
        var chapter = progress.Chapter;
        BoxImg.Show($"Chests/box{chapter.boxImgName}closed");
        foreach (var (index, level) in chapter.ChapterLevels.Index())
        {
            // Levels beyond the places in this template are skipped: AdvancedChapter1 has three,
            // AdvancedChapter4 has six.
            if (LevelNode.Find($"Level{index}") is not { } place)
                continue;
            var stars = progress.ChallengeInfo.LevelStars.GetValueOrDefault(level.Value);
            UIManager.Instance.AddUI(
                $"{chapter.levelFileName}{index}",
                place,
                Node,
                UiType.Cell,
                (item, _) => item.Require<AdvancedChallengMapLevelItem>().Init(index, stars, window.OnStartGame)
            );
        }
    }

    [Template("AdvancedChapter{0}", PrefabType.UI, UiType = UiType.Cell, From = 1, To = 4)]
    private static Node Build(int chapter)
    {
        var map = new AdvancedChallengChapterMap();
        // At most 4 + 2 = 6, which matches the level templates 0 to 5; a larger sum would need
        // more of those and more landmarks.
        var levels = chapter + LevelsBeyondChapterNumber;
        // The summit comes last, so that pairing each stop with the next also bridges the last
        // level to the chest. It is dropped again for the level places: chapter 1 has four stops,
        // three bridges and three places.
        Vector2[] stops = [.. Enumerable.Range(0, levels).Select(index => PlaceOf(index, levels)), Summit];
        var chest = Kit.Box(190, 170, Kit.Picture("Chests/box1closed", 190).Into(out map.BoxImg).Pulsing(0.03f));
        return Kit.Layer(
                "Chapter",
                [
                    Kit.Scenery($"AdvancedChallenge/sky{chapter}"),
                    Drifting("AdvancedChallenge/cloud", 1.1f, new(26, new(60, 4))).At(-330, 190),
                    Drifting("AdvancedChallenge/cloud", 0.8f, new(20, new(50, 4))).At(330, -170),
                    Drifting("AdvancedChallenge/balloon", 0.7f, new(7, new(10, 18), 3)).At(-520, 90),
                    Piece.Gull.Build(0.3f).At(-250, 110).Scaled(0.7f),
                    .. stops.Zip(stops.Skip(1)).SelectMany(Bridge),
                    Kit.Box(
                            0,
                            0,
                            Kit.Rays(380).At(0, 70),
                            Kit.Picture("AdvancedChallenge/island", 280).At(0, -56),
                            Kit.Tappable(chest, () => map.panel?.OpenRewardTip(chest)).Named("Chest").At(0, 78),
                            Kit.Twinkles(220, 180).At(0, 80)
                        )
                        .At(Summit.X, Summit.Y),
                    Kit.Box(0, 0, stops[..^1].Select((at, index) => new Node($"Level{index}").At(at.X, at.Y)))
                        .Into(out map.LevelNode),
                ]
            )
            .With(map);
    }

    /// <summary>
    /// Spreads the levels evenly from First towards the summit and shifts them up and down in turn.
    /// Counting back from the end keeps the last level low, just before the chest. With 3 levels,
    /// index 0 lies at (-530, -240), index 1 at about (-187, -3) and index 2 at about (157, -67).
    /// </summary>
    private static Vector2 PlaceOf(int index, int levels) =>
        Vector2.Lerp(First, Summit with { Y = -20 }, (float)index / levels)
        + new Vector2(0, (levels - index) % 2 == 0 ? 100 : -50);

    /// <summary>
    /// The puffs lie at 0.36, 0.50 and 0.64 of the way, which leaves both ends free for the
    /// islands.
    /// </summary>
    private static IEnumerable<Node> Bridge((Vector2 From, Vector2 To) span) =>
        Enumerable
            .Range(0, PuffsInABridge)
            .Select(puff => Vector2.Lerp(span.From, span.To, 0.36f + 0.14f * puff))
            .Select(
                (at, puff) => Drifting("AdvancedChallenge/step", 1, new(2.6f + puff * 0.4f, new(0, 4))).At(at.X, at.Y)
            );

    private static Node Drifting(string sprite, float scale, Motion motion) =>
        Kit.Box(0, 0, Kit.Picture(sprite).With(new Sway(motion, scale))).Scaled(scale);
}
