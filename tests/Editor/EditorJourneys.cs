/*
 * Walks through whole sessions at the level editor, from laying cards to saving, reopening and
 * playing the level. Each test makes its own Designer, acts mainly through named controls, keys
 * and drags, and then looks at the desk, the last message or the saved files. Steps build on each
 * other, since selection, current layer and open page carry over from one click to the next. Cards
 * are numbered by layer, so 301 is the first card of layer 3, and depth falls by one with each
 * layer.
 */
using Newtonsoft.Json;
using Veltrane.Dev.Edit;
using Veltrane.Editor;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Editor;

public class EditorJourneys
{
    /// <summary>
    /// The method runs twice on the same profile: the first launch lays out and saves level 12, the
    /// second plays it from disk.
    /// </summary>
    [Isolated(Launches = 2)]
    public void A_level_is_laid_out_saved_and_played()
    {
        if (IsolatedRun.Current!.Launch == 2)
        {
            PlayLevel12();
            return;
        }

        var designer = new Designer();
        designer.Enter("Deal cards", "5");
        designer.Lay(1, 1.6f, -1.2f, 0, 1.2f);
        designer.Lay(2, 0.8f, -0.6f, 0.6f);
        designer.Lay(3, 0, 4.2f);
        // The card dropped at (0.1, -0.1) and then nudged by the Down key must end at (0, -0.05),
        // which PlayLevel12 checks, so the drop point itself is not kept.
        designer.Drag(new(4.2f, 0), new Vector2(0.1f, -0.1f));
        designer.Press(Key.Down);
        designer.Click("Kind", "Playing card", "Suit", "Spades", "Rank", "Queen");
        designer.Enter("Level id", "12");
        designer.Click("Save and play");
        // A level 12 already exists, so the editor asks first, and nothing may be written until
        // Replace is clicked.
        Assert.Empty(Designer.Files);
        designer.Click("Replace");

        // One save writes two files, the game's and the editor's own, and only then is the level
        // handed over to be played.
        Assert.Equal(["12.txt", "12EditorData.txt"], Designer.Files);
        Assert.Equal(["12"], designer.Played);
        Assert.Equal(["the highest bet needs 10 more plain cards to mark"], designer.Desk.Problems);
    }

    [Isolated]
    public void Keys_need_their_locks_and_a_relation_outlives_saves_and_loads()
    {
        var designer = new Designer();
        designer.Lay(1, 0, -2.4f, 0, 2.4f);
        // The frame from (-4, 2) to (1, -1) takes in the cards at -2.4 and 0 but not the one at
        // 2.4. That makes two keys against one lock, so the save is refused.
        designer.Drag(new(-4, 2), new Vector2(1, -1));
        designer.Click("Effect", "Key");
        designer.ClickAt(2.4f, 0);
        designer.Click("Effect", "Lock");
        designer.Enter("Level id", "9000");
        designer.Click("Save");
        Assert.Equal("锁数量不足   There are more keys than locks.", designer.LastMessage);
        Assert.Empty(Designer.Files);

        // The newly laid card is still selected, so it becomes the second lock and evens the
        // count.
        designer.Lay(2, 1.6f, 4.8f);
        designer.Click("Effect", "Lock");
        // Shift adds the card at -2.4 to the selection, so the relation runs from the card at 4.8
        // to this one, and that order must survive too.
        designer.ClickAt(-2.4f, 0, Key.Shift);
        designer.Click("Align page", "Relate", "Save");
        Assert.Contains("stageInfo", designer.LastMessage);
        var first = Designer.Saved("9000");
        // Clears the desk, loads the saved level and saves it again, so the second file comes from
        // what was read back.
        designer.Click("New", "Edited levels", "9000", "Save");

        var second = Designer.Saved("9000");
        Assert.Equal(Places(first), Places(second));
        var pair = Assert.Single(second.RelationData);
        Assert.Equal((4.8f, -2.4f), (Places(second)[pair.nFirstCardId], Places(second)[pair.nSecondCardId]));

        // Maps card number to x, so equal maps mean that no card changed its number or its x.
        static Dictionary<int, float> Places(LevelGameData level) =>
            level.OpreationCardDatas.ToDictionary(card => card.CardIndexID, card => card.CurTransform._position.X);
    }

    [Isolated]
    public void Saving_renumbers_no_card_and_only_a_new_number_warns_of_the_templates()
    {
        var designer = new Designer();
        designer.Enter("Level id", "15");
        designer.Click("Open");
        var places = Places();
        designer.Click("Save");
        Assert.StartsWith("Saved level 15", designer.LastMessage);

        designer.Lay(1, -1.5f, 0);
        // Exactly one number and place is new, and none of the earlier ones is gone or moved.
        Assert.Single(Places().Except(places));
        Assert.Empty(places.Except(Places()));
        designer.Click("Save");
        Assert.StartsWith("Saved level 15", designer.LastMessage);

        // Deleting 101 is what brings the warning about the templates; adding a card did not.
        designer.Desk.Select([designer.Card(101).Node]);
        designer.Press(Key.Delete);
        designer.Click("Save");
        Assert.Contains("difficulty templates", designer.LastMessage);

        List<(int, Vector2)> Places() =>
            designer.Manager.PukeContentManager.FieldCards.ConvertAll(card =>
                (card.CardIndexID, card.Node.Position.XY())
            );
    }

    [Isolated]
    public void A_damaged_file_or_a_failed_save_costs_nothing()
    {
        var designer = new Designer();
        designer.Enter("Level id", "12");
        designer.Click("Open", "Save");
        // An intact editor file, used both as the source of the damaged ones and as the content
        // that must survive the failed save.
        var whole = File.ReadAllText(StageDataManager.EditorFileOf("12", isModel: false));
        var cards = designer.Desk.Things;

        designer.Enter("Level id", "13");
        foreach (
            var text in new[]
            {
                "",
                "garbage",
                "[]",
                "{}",
                whole[..(whole.Length / 2)],
                whole.Replace("\"LayerTargetCount\":4", "\"LayerTargetCount\":1"),
                whole.Replace("\"DealFieldPoker\":[]", "\"DealFieldPoker\":[null]"),
            }
        )
        {
            File.WriteAllText(StageDataManager.EditorFileOf("13", isModel: false), text);
            // Puts another line in the journal, so a refusal left over from the previous case
            // cannot satisfy the check.
            designer.Desk.Journal.Say("Trying another.");
            designer.Click("Open");
            Assert.StartsWith("13EditorData.txt cannot be opened", designer.LastMessage);
            Assert.Equal(cards, designer.Desk.Things);
        }

        var files = Designer.Files;
        // An empty id and ids with path separators must be refused before anything is written,
        // which the unchanged file list confirms.
        foreach (var id in new[] { "", "../12", "a/b", "a\\b" })
            Assert.Equal(
                Messages.BadId.With(id),
                designer.Manager.SaveStageData(id, isSaveStageModel: false, isReImport: true)
            );
        Assert.Equal(files, Designer.Files);

        designer.Enter("Level id", "12");
        designer.Click("Add deal card");
        // A directory occupies the name with .new at the end, so the save cannot create its file
        // there and fails. The old file must stay whole and the desk must still count as unsaved.
        Directory.CreateDirectory(StageDataManager.EditorFileOf("12", isModel: false) + ".new");
        designer.Click("Save");
        Assert.StartsWith("保存失败", designer.LastMessage);
        Assert.Equal(whole, File.ReadAllText(StageDataManager.EditorFileOf("12", isModel: false)));
        Assert.True(designer.Desk.IsUnsaved);
    }

    [Isolated]
    public void What_somebody_else_has_changed_on_disk_is_not_replaced_without_a_question()
    {
        var designer = new Designer();
        designer.Enter("Level id", "12");
        // The second save follows the editor's own write, which must not be taken for somebody
        // else's change.
        designer.Click("Open", "Save", "Save");
        Assert.StartsWith("Saved level 12", designer.LastMessage);
        var cards = designer.Desk.Pile.stageIdelPukes.Count;

        var edited = Designer.Saved("12");
        edited.DealCardDatas.RemoveAt(0);
        // Changes only the game's file, behind the editor's back, so it now holds one deal card
        // fewer than the editor's copy.
        File.WriteAllText(StageDataManager.GameFileOf("12"), JsonConvert.SerializeObject(edited));
        // Cancel must leave the outside change in place, so the file still has one card fewer.
        designer.Click("Save", "Cancel");
        Assert.Equal(cards - 1, Designer.Saved("12").DealCardDatas.Count);

        // With two differing versions, Open asks which one to take. The editor's copy brings back
        // the full pile, the changed file the shorter one.
        designer.Click("Open", "Editor's copy");
        Assert.Equal(cards, designer.Desk.Pile.stageIdelPukes.Count);
        designer.Click("Open", "Changed file", "Save");
        Assert.Equal(cards - 1, Designer.Saved("12").DealCardDatas.Count);
        // The save has brought both files into line, so this time Open loads without asking.
        designer.Click("Open");
        Assert.Equal(cards - 1, designer.Desk.Pile.stageIdelPukes.Count);
    }

    [Isolated]
    public void Unsaved_work_is_not_dropped_without_a_question()
    {
        var designer = new Designer();
        designer.Lay(1, 0, 0);
        designer.Click("New", "Cancel");
        designer.Host.RequestClose();
        // The question appears only once the host has been stepped, so it has to settle before
        // Cancel can be clicked.
        designer.Settle();
        designer.Click("Cancel");
        Assert.False(designer.Host.QuitRequested);

        // Dropping a card on a layer's button moves it there: 101 becomes 301, at the depth of
        // layer 3, which is -2.
        designer.Drag(new(0, 0), "Layer 3");
        Assert.Equal(new(0, 0, -2), designer.Card(301).Node.Position);
        designer.Press(Key.Z, Key.Control);
        Assert.NotNull(designer.Card(101));
        // The first undo took back the move, this one takes back the laid card. The desk is then
        // as it was at the start, so closing asks nothing.
        designer.Click("Undo");
        designer.Host.RequestClose();
        Assert.True(designer.Host.QuitRequested);
    }

    [Isolated]
    public void A_row_props_and_a_zone_are_made_from_their_pages()
    {
        var designer = new Designer();
        designer.Click("Layer 2", "Row page", "Each card a layer higher");
        // Pulls the end of the row from (2.4, 0) up to (2.4, 1.6), while its start stays at (-2.4,
        // 0).
        designer.Drag(new(2.4f, 0), new Vector2(2.4f, 1.6f));
        designer.Click(
            "Make the cards",
            "Add page",
            "Banner",
            "Edit page",
            "Suit 2",
            "Clubs",
            "Add page",
            "Add a zone",
            "Edit page",
            "Add lock",
            "Lock 2",
            "King"
        );
        designer.Enter("Level id", "rows");
        designer.Click("Save");

        var level = Designer.Saved("rows");
        // Five cards, each a layer above the last, so each is the first of its own layer, from 201
        // to 601.
        Assert.Equal([201, 301, 401, 501, 601], level.OpreationCardDatas.Select(card => card.CardIndexID));
        // The fourth of five cards lies three quarters along the row: x = -2.4 + 0.75 * 4.8 = 1.2
        // and y = 0.75 * 1.6 = 1.2. Layer 5 gives the depth -4.
        Assert.Equal(new(1.2f, 1.2f, -4), level.OpreationCardDatas[3].CurTransform._position);
        Assert.Equal("4;15|17", Assert.Single(level.ScenePropsData).ScenePropsParams);
        // Only the second lock was set by hand, to King; Heart is what the first one starts with.
        Assert.Equal(
            [AreaUnlockType.Heart, AreaUnlockType.K],
            Assert.Single(level.AreaLockWholeData).mAreaLockList.Select(item => item.unlockType)
        );
    }

    [Isolated]
    public void Undo_keeps_the_selection_the_ruler_and_the_row()
    {
        var designer = new Designer();
        designer.Lay(1, 0, -2.4f, 2.4f);
        // The card laid last, 102, is still selected, so it becomes the ruler.
        designer.Click("Align page", "Make it the ruler", "Row page");
        // Aims above the middle of 101, because the row starts at that same middle while its page
        // is open.
        designer.ClickAt(-2.4f, 0.5f);
        designer.Press(Key.Up);
        designer.Press(Key.Z, Key.Control);
        // Cards are looked up by number again after the undo, so the check holds for the nodes now
        // on the desk.
        Assert.Equal([designer.Card(101).Node], designer.Desk.Selection);
        Assert.Equal(designer.Card(102).Node, designer.Desk.Ruler);

        // The layer's visibility switch is clicked first, yet the cards made in it must end up
        // active in the tree.
        designer.Click("Show layer 2", "Layer 2", "Make the cards");
        Assert.Equal(5, designer.Desk.Selection.Count);
        Assert.All(designer.Desk.Cards, card => Assert.Equal((2, true), (card.LayerID, card.Node.ActiveInTree)));
    }

    [Isolated]
    public void Tab_goes_from_x_to_y()
    {
        var designer = new Designer();
        designer.Click("Row page", "From x");

        // Selects the old text, so that typing replaces it and does not add to it.
        designer.Press(Key.A, Key.Control);
        designer.Host.Input.Type("-3");
        designer.Press(Key.Tab);
        // There is no select-all after Tab, yet y must come out as exactly 1.
        designer.Host.Input.Type("1");
        designer.Press(Key.Enter);

        Assert.Equal(new(-3, 1), designer.Manager.StageEditorLineDraw.pos[0]);
    }

    [Isolated]
    public void The_wheel_zooms_space_pans_and_the_knob_turns()
    {
        var designer = new Designer();
        designer.Lay(1, 0, 0, 3);
        // Where (3, 0) lies on screen before zooming. The wheel turns over this point, so it must
        // stay there to within a pixel while the distance to the origin grows.
        var (view, still) = (designer.View, designer.View.ToScreen(new(3, 0)));
        var apart = Vector2.Distance(view.ToScreen(Vector2.Zero), still);

        designer.Scroll(over: new(3, 0), notches: 2);
        Assert.Equal(0, Vector2.Distance(still, view.ToScreen(new(3, 0))), 1f);
        Assert.InRange(Vector2.Distance(view.ToScreen(Vector2.Zero), still), apart * 1.2f, apart * 1.4f);

        // Taken before the drag, because panning changes what ToScreen returns. Afterwards the
        // origin must lie where (1, -1) was.
        var aim = view.ToScreen(new(1, -1));
        designer.Drag(new(0, 0), new Vector2(1, -1), held: Key.Space);
        Assert.Equal(0, Vector2.Distance(aim, view.ToScreen(Vector2.Zero)), 1f);
        // With Space held the drag must move the view and not the card under the pointer.
        Assert.Equal(Vector3.Zero, designer.Card(101).Node.Position with { Z = 0 });

        designer.ClickAt(0, 0);
        // Takes the knob 0.3 above the card's top edge and pulls it to the right. From straight up
        // to the right is a quarter turn clockwise, and since angles grow anticlockwise that reads
        // as 270.
        designer.Drag(new(0, CardOutline.CardSize.Y / 2 + 0.3f), new Vector2(2, 0));
        Assert.Equal(270, designer.Card(101).Outline.Degrees, 0.01f);
        designer.Press(Key.Z, Key.Control);
        Assert.Equal(0, designer.Card(101).Outline.Degrees, 0.01f);
    }

    [Isolated]
    public void The_combo_list_is_edited_and_kept_and_tables_are_read_again()
    {
        var designer = new Designer();
        designer.Lay(1, 0, 0);
        designer.Click("Add combo entry", "Combo card", "Playing card");
        designer.Enter("Combo chance", "0.25");
        designer.Enter("Combo skill", "3002");
        // Adds a second entry and removes it again, so the first one with its values must be what
        // is left.
        designer.Click("Add combo entry", "Remove combo entry", "Add deal card");
        // Empties the table in memory, so rows found after the reload can only have been read
        // again.
        CardBackC.SetRows([]);
        designer.Click("Level page", "Reload the tables");
        Assert.NotEmpty(CardBackC.Infos);

        designer.Enter("Level id", "combo");
        designer.Click("Save", "New");
        // New must clear the list; otherwise the entry found after loading could be a leftover and
        // not the saved one.
        Assert.Empty(designer.Manager.PukeContentManager.SaveToGetCombleSaveData());
        designer.Click("Edited levels", "combo");
        var entry = Assert.Single(designer.Manager.PukeContentManager.SaveToGetCombleSaveData());
        Assert.Equal((ECardType.Poker, 0.25f, 3002), (entry.Cardtype, entry.mProbability, entry.skillCardID));
    }

    private static void PlayLevel12()
    {
        // No Designer is opened in this launch, so the folder has to be set here before the saved
        // level can be found.
        StageEditorConfig.DataFolder = Designer.DataFolder;
        using var player = new Player(new(IsolatedRun.Current!.Profile));
        EditCommand.EnterSaved(player, "12");
        player.WaitForPlay();

        Assert.Equal(["#", "#", "#", "#", "#", "QS"], player.FieldCards);
        Assert.Equal(new(0, -0.05f), BattleCenter.FieldOperation.GetCardByIndex(301)!.Node.Position.XY());
        // Five deal cards were entered in the first launch, and four are still to be drawn once
        // play begins.
        Assert.Equal(4, player.CardsToDraw);
        player.PlayLevel();
    }
}
