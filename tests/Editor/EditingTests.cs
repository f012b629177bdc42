/*
 * Calls the level editor's manager directly and checks card numbers, relations, ropes, refusals
 * and the record that would be saved. A card's number is its layer times 100 plus its place in the
 * layer, so 202 is the second card of layer 2, and operations that move or remove cards may
 * renumber them. The helpers at the end lay, place and look up cards by their current number.
 * SavedRopes goes through BuildRecord and ToLevel, so it sees what would be stored and not just
 * what is on screen.
 */
using Veltrane.Editor;
using Veltrane.Game.Battle;
using static Veltrane.Editor.StageEditorManager;

namespace Veltrane.Tests.Editor;

/// <summary>The manager's operations, on three empty layers.</summary>
public class EditingTests
{
    /// <summary>
    /// Made at first use and kept, so the helpers of one test work on the same window.
    /// </summary>
    private Designer designer => field ??= new();

    private StageEditorManager Manager => designer.Manager;

    private (int, int)[] Relations =>
        [.. Manager.GetRelationPoker().Select(pair => (pair.nFirstCardId, pair.nSecondCardId))];

    private int[] Numbers => [.. Manager.PukeContentManager.FieldCards.Select(card => card.CardIndexID)];

    [Isolated]
    public void Ropes_and_relations_follow_their_cards()
    {
        Add(layer: 1, count: 4);
        Card(103).Tie(Card(104));
        Manager.RelationPukeGameObject(Nodes(102, 104));

        // Removal alone leaves a gap, and the copy of 104 takes 105. RemoveMissing then closes the
        // gap: 102 to 105 become 101 to 104, so the relation 102-104 turns into 101-103 and the
        // rope 103-104 into 102-103.
        Manager.RemoveOnePuke(Nodes(101));
        Manager.CopyOnePoker(Card(104));
        Assert.Equal([102, 103, 104, 105], Numbers);
        Manager.RemoveMissing();
        Assert.Equal([(101, 103)], Relations);
        Assert.Equal(["102-103", "103-102"], SavedRopes());

        // There is no layer 9, so this attempt must change nothing. The move to layer 2 then makes
        // 102 and 103 into 201 and 202, and both the relation and the rope must take the new
        // numbers.
        Manager.ChangeToNewLayer(Nodes(102, 103), 9);
        Assert.StartsWith("没有这一层", designer.LastMessage);
        Manager.ChangeToNewLayer(Nodes(102, 103), 2);
        Assert.Equal([(101, 202)], Relations);
        Assert.Equal(Card(202), Card(101).otherPuke);
        Assert.Equal(["201-202", "202-201"], SavedRopes());

        // 202 is an end of both the relation and the rope, so removing it must take both away,
        // with the drawn line as well.
        Manager.removeOnePuke(Card(202));
        Assert.Empty(Relations);
        Assert.Empty(Manager.Relations.lineList);
        Assert.Empty(SavedRopes());
    }

    [Isolated]
    public void A_model_joins_the_level_under_new_numbers()
    {
        Add(layer: 1, count: 2);
        Card(101).Tie(Card(102));
        Assert.Equal("", Manager.SaveStageData("pair", isSaveStageModel: true, isReImport: false));
        Assert.Equal(["pairEditorData_Model.txt"], Designer.Files);

        // The model holds 101 and 102 tied together. Added to a level that already has those
        // numbers, its cards become 103 and 104, and their rope must join the new pair.
        designer.Click("Level page", "Add a model", "pair");

        Assert.Equal(["101-102", "102-101", "103-104", "104-103"], SavedRopes());
    }

    [Isolated]
    public void What_cannot_be_done_is_refused_in_words()
    {
        // A layer holds 99 cards, 101 to 199. Of the 100 asked for, 99 are laid and the last is
        // refused.
        Add(layer: 1, count: 100);
        Assert.StartsWith("第1层已满", designer.LastMessage);
        Assert.Equal(Enumerable.Range(101, 99), Numbers);
        Add(layer: 2, count: 1);
        // Layer 1 is full, so the card has to stay in layer 2 under its old number.
        Manager.ChangeToNewLayer(Nodes(201), 1);
        Assert.NotNull(Card(201));

        // A card of the deal pile, which can be neither related nor unrelated.
        var deal = designer.Desk.Pile.stageIdelPukes[0].Node;
        (Action Attempt, Message Refusal)[] cases =
        [
            (() => Manager.RelationPukeGameObject(Nodes(101)), Messages.NeedsTwoCards),
            (() => Manager.RelationPukeGameObject([Card(101).Node, deal]), Messages.DealCardRelated),
            (() => Manager.UnRelationPuke([]), Messages.NothingSelected),
            (() => Manager.UnRelationPuke([deal]), Messages.DealCardRelated),
            (() => ReFlashPukeRotInfo(Nodes(101), null), Messages.NoRuler),
        ];
        foreach (var (attempt, refusal) in cases)
        {
            attempt();
            // The journal shows a refusal as its own text, three spaces and then the English.
            Assert.Equal($"{refusal.Text}   {refusal.English}", designer.LastMessage);
        }
        Assert.Empty(Relations);
    }

    [Isolated]
    public void Cards_line_up_with_the_ruler_and_are_mirrored()
    {
        Add(layer: 1, count: 3);
        var (ruler, near, far) = (Put(101, 0, 0), Put(102, 3, 1), Put(103, -5, 2));
        // Turned by 150 degrees, the card has wider bounds than an upright one, so the gap checked
        // below must be measured from the turned outline.
        near.Turned(150);

        // An empty list and a node that carries no card must both pass without an exception.
        nearToCardX([], ruler);
        nearToCardX([new Node()], ruler);
        nearToCardX([far, near], ruler);
        // The ruler's right edge ends 0.005 short of the near card's left edge, which leaves a
        // narrow gap. The two moved cards stay 8 apart, but the far one, which began on the left
        // (-5 against 3), ends on the right.
        Assert.Equal(-0.005f, Card(101).Outline.Bounds.Max.X - Card(102).Outline.Bounds.Min.X, 0.0001f);
        Assert.Equal(8, far.Position.X - near.Position.X, 0.0001f);

        // With no ruler the mirror line is x = 1: 3 becomes 2 * 1 - 3 = -1, and 150 degrees become
        // 360 - 150 = 210.
        axialSymmetry_X([Put(102, 3, 1)], null, 1);
        Assert.Equal((new Vector3(-1, 1, 0), 210f), (near.Position, near.Angles.Z));
        // The copy takes number 104 and changes both signs of the position, (-1, 1) to (1, -1),
        // while the angle goes from 210 to 150.
        Manager.CopyMirrorXYPoker([near]);
        Assert.Equal((new Vector2(1, -1), 150f), (Card(104).Outline.Centre, Card(104).Outline.Degrees));
    }

    [Isolated]
    public void The_checks_find_overlaps_within_a_layer_and_doubled_faces()
    {
        Add(layer: 1, count: 2, ECardType.Poker);
        Add(layer: 2, count: 1, ECardType.Poker);
        // 201 lies in another layer, so it must not appear in the report whatever it covers.
        Put(201, -6.5f, 3.7f);
        Assert.Equal(" 扑克牌：Poker_1_1 和 扑克牌：Poker_1_2\n", Manager.IsRectTransformOverlapLayer());
        designer.Click("Add page", "Add a zone");
        // Parts 102 from 101 and brings it onto the new zone, so the report now names the card and
        // the zone.
        Put(102, 0.5f, 0);
        Assert.Equal(" 扑克牌：Poker_1_2 和 区域锁：AreaLock0\n", Manager.IsRectTransformOverlapLayer());

        // The rank 20 is out of range on purpose: the record built below must hold it as 13.
        Card(201).Edit(item => (((StageEditorNomalPoker)item).num, item.CardBackId) = (20, ECardBackID.Christmas));
        Assert.Equal(2, Manager.AutoCheckCardErrorInfo());
        Assert.Equal(
            [false, false, true],
            Manager.PukeContentManager.GetAllStagePukeData().Select(item => item.Tint == Color.White)
        );
        var king = Manager.BuildRecord("").OperationFieldPoker[^1];
        Assert.Equal((13, ECardBackID.Christmas), (king.PokerData.Order, king.CardBackId));
    }

    [Isolated]
    public void The_pile_is_saved_in_the_order_of_its_list_and_props_survive_a_second_start()
    {
        Manager.Init();
        Manager.ChangeLayerCount(1, 2);
        Manager.CreatOneNewPuke(2, pukeArea.IdelArea, ECardType.CommonPuke, 1);
        Manager.CopyOnePoker(designer.Desk.Pile.stageIdelPukes[0]);
        // Reverses the list itself, so the saved order can be told from the order of creation.
        // PosIndex falls from 3 to 0 along the saved list.
        designer.Desk.Pile.Reverse();
        Desk.AddProp(ScenePropsType.Collect1, "", new(1, 2, -9.9f));
        // The result is dropped: reading the props before the record is built must neither lose
        // nor double them.
        Manager.GetScenePropsData();

        var record = Manager.BuildRecord("");
        Assert.Equal(
            [(2001, 3), (2001, 2), (2008, 1), (2001, 0)],
            record.DealCards().Select(card => ((int)card.CardID, card.PosIndex))
        );
        // x and y are kept, while the depth of -9.9 is recorded as 1.
        Assert.Equal(new(1, 2, 1), Assert.Single(record.ScenePropsData).Pos);
    }

    [Isolated]
    public void A_joker_in_the_pile_keeps_its_back_through_an_undo()
    {
        var desk = designer.Desk;
        // Each Do is one step of the undo history. Undo takes back only the last, the laid card,
        // so the back set in the second step must still be there in the rebuilt pile.
        desk.Do(() => Manager.CreatOneNewPuke(1, pukeArea.IdelArea, ECardType.CommonPuke, 1));
        desk.Do(() => desk.Pile.stageIdelPukes[0].Edit(joker => joker.CardBackId = ECardBackID.Christmas));
        desk.Do(() => Add(layer: 1, count: 1));
        desk.Undo();

        Assert.Equal(ECardBackID.Christmas, Manager.BuildRecord("").DealCards().First().CardBackId);
    }

    private StageEditorTempPoker Card(int number) => designer.Card(number);

    private Node[] Nodes(params int[] numbers) => Array.ConvertAll(numbers, number => Card(number).Node);

    private void Add(int layer, int count, ECardType kind = ECardType.Empty) =>
        Manager.CreatOneNewPuke(layer, pukeArea.TargetArea, kind, count);

    private Node Put(int number, float x, float y)
    {
        Card(number).ReFlashLocalPostion(x, y, 0);
        return Card(number).Node;
    }

    /// <summary>
    /// A rope is listed from both of its cards, so one between 102 and 103 gives 102-103 and
    /// 103-102.
    /// </summary>
    private string[] SavedRopes() =>
        [
            .. from card in Manager.BuildRecord("").ToLevel().OpreationCardDatas
            from partner in card.connectCardIds
            orderby card.CardIndexID
            select $"{card.CardIndexID}-{partner}",
        ];
}
