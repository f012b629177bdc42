/*
 * Builds the property rows of a prop or a lock zone; Place is also used for single cards. A prop's
 * parameter string is split into fields, and RowsOf gives each the control that its PropForm asks
 * for. A change to one field joins the whole string again, stores it in the record and raises an
 * event to update what is shown. A zone is changed in its data through Modify, which then sends
 * the message about it.
 */
using System.Globalization;
using static Veltrane.Editor.Controls;

namespace Veltrane.Editor;

/// <summary>The properties of a selected prop or lock zone.</summary>
public static class PropProperties
{
    /// <summary>
    /// The position is read again when a value is entered and only one coordinate is replaced, so
    /// an x typed after a move keeps the new y and z.
    /// </summary>
    public static IEnumerable<Node> Place(Desk desk, Node thing) =>
        [
            Number(
                "X",
                thing.Position.X,
                x => desk.Do(() => thing.Position = thing.Position with { X = x }),
                SceneView.FineStep
            ),
            Number(
                "Y",
                thing.Position.Y,
                y => desk.Do(() => thing.Position = thing.Position with { Y = y }),
                SceneView.FineStep
            ),
        ];

    /// <summary>The depth between a layer and the next.</summary>
    public static float DepthOver(int layer) => 0.5f - layer;

    public static IEnumerable<Node> Of(Desk desk, StageScenePropsItem prop)
    {
        var (record, form) = (prop.data, PropForm.Of(prop.ScenePropsId));
        // A null string counts as empty, and empty parts are dropped.
        var fields = (record.ScenePropsParams ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries).ToList();
        // Missing parts come from the defaults, so that each field of the form has a text below: a
        // GameBox with "9" and the defaults "7;3" gives 9 and 3. Parts beyond the form's fields
        // stay in the list and are written back unchanged.
        fields.AddRange(form.Parameters.Split(';').Skip(fields.Count));
        // Layers lie at falling z, so the place over layer 1 is -0.5 and over layer 2 is -1.5. The
        // prop's own depth is appended below, so that one between these places can still be shown.
        var depths = Enumerable
            .Range(1, desk.Layers.Count)
            .Select(layer => (DepthOver(layer), $"Over layer {layer}"))
            .Prepend((StageGoHomePropsItem.Depth, "Under all cards"));
        return
        [
            Heading(Choices.NameOf(prop.ScenePropsId)),
            Choice("Kind", prop.ScenePropsId, Choices.Props, kind => desk.Do(() => ChangeKind(record, kind))),
            .. Place(desk, prop.Node),
            Choice(
                "Depth",
                prop.Node.Position.Z,
                depths.Append((prop.Node.Position.Z, DepthInWords(prop.Node.Position.Z))),
                z => desk.Do(() => prop.Node.Position = prop.Node.Position with { Z = z })
            ),
            .. form.Fields.SelectMany(
                (field, index) =>
                    RowsOf(
                        field,
                        fields[index],
                        text => Write(string.Join(';', fields.Select((old, at) => at == index ? text : old)))
                    )
            ),
            Text("Parameters", record.ScenePropsParams, Write),
            Buttons(("Copy", desk.Copy), ("Delete", desk.Delete)),
        ];

        // The record is changed before the event is raised, because the event hands that record to
        // its receivers.
        void Write(string parameters) =>
            desk.Do(() =>
            {
                record.ScenePropsParams = parameters;
                Desk.Raise(StageEditorEventType.UpdateScenePropsShow, record);
            });
    }

    public static IEnumerable<Node> Of(Desk desk, WholeAreaLock zone) =>
        [
            Heading($"Lock zone {zone.Node.Name}"),
            .. Place(desk, zone.Node),
            Choice(
                "Side",
                zone.data.direction,
                Choices.Named<AreaDirection>(),
                side => Modify(desk, zone, () => zone.data.direction = side)
            ),
            .. zone.data.mAreaLockList.Select(
                (item, index) =>
                    Choice(
                        $"Lock {index + 1}",
                        item.unlockType,
                        Choices.Padlocks,
                        type => Modify(desk, zone, () => item.unlockType = type)
                    )
            ),
            Kit.Row(
                Gap,
                Push("Add lock", 104, () => Modify(desk, zone, () => zone.data.mAreaLockList.Add(new()))),
                Push(
                    "Remove last",
                    124,
                    () => Modify(desk, zone, zone.RemoveLastLockItem),
                    isUsable: zone.data.nWholeAreaLockCount > 0
                ),
                Push("Clear", 84, () => desk.Do(zone.Clear))
            ),
            Buttons(("Copy", desk.Copy), ("Delete", desk.Delete)),
            Note(
                "A zone is only recorded in the level. The lock that is played is the prop Area lock.",
                color: Palette.FadedInk
            ),
        ];

    /// <summary>
    /// Layer n lies at z = 1 - n, so 0 is level with layer 1 and -2 with layer 3. A positive z is
    /// below them all, and a fraction such as -0.5 is shown as the bare number.
    /// </summary>
    private static string DepthInWords(float z) =>
        z > 0 ? $"{Written(z)} under layer 1"
        : z % 1 == 0 ? $"Level with layer {1 - z}"
        : Written(z);

    /// <summary>
    /// The parameters are replaced along with the kind, because their parts have another meaning
    /// for each kind. Both are set before the events pass the record on.
    /// </summary>
    private static void ChangeKind(StageScenePropsData record, ScenePropsType kind)
    {
        (record.ScenePropsId, record.ScenePropsParams) = (kind, PropForm.Of(kind).Parameters);
        Desk.Raise(StageEditorEventType.ModifySceneProps, record);
        Desk.Raise(StageEditorEventType.UpdateScenePropsShow, record);
    }

    /// <summary>
    /// The change comes first, so that the message carries the new data. Both happen within one
    /// desk operation.
    /// </summary>
    private static void Modify(Desk desk, WholeAreaLock zone, Action change) =>
        desk.Do(() =>
        {
            change();
            NotificationManager.NSendMessage_Editor(
                Identifier.AreaLockModify,
                new EditorArealockParameter(zone, zone.data)
            );
        });

    /// <summary>
    /// Gives a number for a field without options, one choice for a single option, and a row of
    /// choices for a list. A text that is not a number is shown as 0.
    /// </summary>
    private static IEnumerable<Node> RowsOf(PropField field, string text, Action<string> write)
    {
        if (field.Options is not { } options)
            return
            [
                Number(
                    field.Caption,
                    float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0,
                    value => write(Written(value)),
                    least: 1
                ),
            ];
        if (!field.IsList)
            return [Choice(field.Caption, text, options, write)];

        // "15|14" gives two choices, and choosing 16 in the first writes "16|14". "One more"
        // repeats the last option, and "One fewer" keeps the first code even when it is the only
        // one.
        var codes = text.Split('|', StringSplitOptions.RemoveEmptyEntries);
        return
        [
            .. codes.Select(
                (code, index) =>
                    Choice(
                        $"{field.Caption} {index + 1}",
                        code,
                        options,
                        chosen => WriteAll(codes.Select((old, at) => at == index ? chosen : old))
                    )
            ),
            Buttons(
                ("One more", () => WriteAll([.. codes, options[^1].Code])),
                ("One fewer", () => WriteAll(codes.Take(Math.Max(1, codes.Length - 1))))
            ),
        ];

        void WriteAll(IEnumerable<string> all) => write(string.Join('|', all));
    }
}
