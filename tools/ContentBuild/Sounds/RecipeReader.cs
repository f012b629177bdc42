/*
 * Parses recipe text into Recipe records whose notes have absolute times in seconds and pitches in
 * hertz. Read splits the lines into a header with its tracks; ReadRecipe takes the options of the
 * header, and ReadTrack turns each track into notes, either played by ReadNotes or borrowed from
 * an earlier recipe by Borrow. Recipes are read from top to bottom, so a "like" can reach just
 * those above it. The first mistake is thrown as a ContentException with file and line, and ends
 * the reading.
 */
using System.Text.RegularExpressions;

namespace Veltrane.ContentBuild.Sounds;

/// <summary>Reads a file of sound recipes; docs/content.md describes the notation.</summary>
public static partial class RecipeReader
{
    private const float EffectLevel = 0.45f;
    private const float MusicLevel = 0.3f;
    private const float EffectStepSeconds = 0.08f;

    public static List<Recipe> Read(string path, IEnumerable<string> text)
    {
        List<Recipe> recipes = [];
        var lines = Lines(path, text);
        for (var at = 0; at < lines.Count; )
        {
            var header = lines[at];
            var tracks = lines.Skip(at + 1).TakeWhile(line => !IsHeader(line)).ToList();
            if (!IsHeader(header) || !header.Words.Any())
                throw header.Mistake("A recipe starts with \"sound NAME\" or \"music NAME\".");

            var recipe = ReadRecipe(header, tracks, recipes);
            // A header with several names yields a recipe for each, and they share one list of
            // notes, so that list must not be changed afterwards. A "+" in a name stands for a
            // space.
            recipes.AddRange(header.Words.Select(name => recipe with { Name = name.Replace('+', ' ') }));
            at += 1 + tracks.Count;
        }
        return recipes;
    }

    private static bool IsHeader(RecipeLine line) => line.Head is "sound" or "music";

    private static List<RecipeLine> Lines(string path, IEnumerable<string> text)
    {
        List<RecipeLine> lines = [];
        foreach (var (index, line) in text.Index())
        {
            // A word that starts with "#" begins a comment, while the sharp in "F#4" is inside its
            // word and stays.
            string[] words =
            [
                .. line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries).TakeWhile(word => word[0] != '#'),
            ];
            // A line that starts with "|" continues the one before, so a mistake in it is reported
            // at the line where the track began.
            if (words is ["|", ..] && lines.Count > 0)
                lines[^1].Tail.AddRange(words);
            else if (words.Length > 0)
                lines.Add(new RecipeLine($"{path}({index + 1})", words));
        }
        return lines;
    }

    private static Recipe ReadRecipe(RecipeLine header, List<RecipeLine> tracks, List<Recipe> earlier)
    {
        var isMusic = header.Head == "music";
        // Null without a tempo. A tempo of 120 gives beats of 0.5 seconds, and then "delay",
        // "loop", "at" and "step" count beats; otherwise they count seconds.
        var beat = 60 / header["tempo"];
        var unit = beat ?? 1;
        // A recipe whose first track is "like" also inherits level and room unless its header sets
        // them. Echo, delay and loop are not inherited.
        var model = tracks is [{ Head: "like" } first, ..] ? Model(first, earlier) : null;
        var recipe = new Recipe("", header.Origin, isMusic)
        {
            Level = Math.Clamp(header["level"] ?? model?.Level ?? (isMusic ? MusicLevel : EffectLevel), 0, 1),
            Room = header["room"] ?? model?.Room ?? 0.12f,
            Echo = Math.Clamp(header["echo"] ?? 0, 0, 0.7f),
            EchoSeconds = header["delay"] * unit ?? 0.18f,
            LoopSeconds = header["loop"] * unit ?? 0,
            Notes = [.. tracks.SelectMany(track => ReadTrack(track, unit, beat ?? EffectStepSeconds, earlier))],
        };
        // Must follow all reads of header options, because the line accepts just those it has been
        // asked for.
        header.RefuseOtherOptions();
        return recipe.Notes.Count > 0 ? recipe : throw header.Mistake("The recipe has no notes.");
    }

    private static List<Note> ReadTrack(RecipeLine track, float unit, float defaultStep, List<Recipe> earlier)
    {
        // A "like" track is not asked for "step", "pan", "attack", "ring" or "strum", so
        // RefuseOtherOptions rejects them there.
        var (notes, length) =
            track.Head == "like" ? Borrow(track, earlier) : ReadNotes(track, track["step"] * unit ?? defaultStep);
        var starts = track.List("at") is [_, ..] times ? times : [0];
        var gain = track["gain"] ?? 1;
        var ratio = Interval(track["transpose"] ?? 0);
        var repeat = (int)(track["repeat"] ?? 1);
        track.RefuseOtherOptions();
        if (starts.Exists(start => start < 0) || notes.Exists(note => note.Length <= 0))
            throw track.Mistake("Times and lengths must be positive.");

        // Each start gets all the repeats, one track length apart. With beats of 0.5 seconds and a
        // track of 2 seconds, "at=0,8 repeat=2" plays at 0, 2, 4 and 6 seconds.
        return
        [
            .. from start in starts
            from pass in Enumerable.Range(0, repeat)
            from note in notes
            select note with
            {
                Start = start * unit + pass * length + note.Start,
                Gain = note.Gain * gain,
                FromHz = note.FromHz * ratio,
                ToHz = note.ToHz * ratio,
            },
        ];
    }

    /// <summary>
    /// The length runs to the end of the last note to fade out, so rests at the end of the model
    /// are not counted, unlike in ReadNotes. Max has something to work on because ReadRecipe
    /// refuses recipes without notes.
    /// </summary>
    private static (List<Note> Notes, float Length) Borrow(RecipeLine track, List<Recipe> earlier)
    {
        var notes = Model(track, earlier).Notes;
        return (notes, notes.Max(note => note.Start + note.Length));
    }

    private static Recipe Model(RecipeLine track, List<Recipe> earlier) =>
        earlier.Find(recipe => recipe.Name == track.Words.FirstOrDefault())
        ?? throw track.Mistake("\"like\" names a sound further up in the same file.");

    /// <summary>
    /// Walks through the words, each taking its steps of time. With a step of 0.25, "C4+E4:2 . G4"
    /// starts two notes at 0 and one at 0.75, and the length is 1 second.
    /// </summary>
    private static (List<Note> Notes, float Length) ReadNotes(RecipeLine track, float step)
    {
        if (!Instrument.All.ContainsKey(track.Head))
            throw track.Mistake($"{track.Head} is not one of: {string.Join(", ", Instrument.All.Keys)}.");

        var (pan, attack, ring, strum) = (track["pan"] ?? 0, track["attack"], track["ring"] ?? 1, track["strum"] ?? 0);
        List<Note> notes = [];
        var time = 0f;
        foreach (var word in track.Words)
        {
            var (chord, steps) = word.Split(':') is [var pitches, var count]
                ? (pitches, track.Number(count))
                : (word, 1);
            // A "." is a rest that just moves the time on. "+" separates the voices of a chord,
            // each starting one strum after the last, and ">" separates the two ends of a glide;
            // without it both ends are the same pitch.
            if (chord != ".")
                foreach (var (index, glide) in chord.Split('+').Select(voice => voice.Split('>')).Index())
                    notes.Add(
                        new Note(
                            track.Head,
                            time + index * strum,
                            steps * step,
                            Hertz(glide[0], track),
                            Hertz(glide[^1], track),
                            1,
                            pan,
                            attack,
                            ring
                        )
                    );
            time += steps * step;
        }
        return (notes, time);
    }

    private static float Hertz(string pitch, RecipeLine track)
    {
        const int ConcertA = 57;
        if (NoteName().Match(pitch) is not { Success: true, Groups: var parts })
            return track.Number(pitch) is > 0 and var hertz ? hertz : throw track.Mistake($"{pitch} is not a pitch.");

        var accidental = parts[2].Value switch
        {
            "#" => 1,
            "b" => -1,
            _ => 0,
        };
        // The place of the letter in the string is its semitone above C, the dots being the black
        // keys. A4 is 9 + 12 * 4 = 57 and so 440 Hz; C4 is 48, nine semitones lower, about 261.6
        // Hz.
        var semitone = "C.D.EF.G.A.B".IndexOf(pitch[0]) + accidental + 12 * (pitch[^1] - '0');
        return 440 * Interval(semitone - ConcertA);
    }

    /// <summary>
    /// The frequency ratio of an interval: 12 semitones double the pitch, -12 halve it.
    /// </summary>
    private static float Interval(float semitones) => MathF.Pow(2, semitones / 12);

    /// <summary>
    /// A single octave digit at the end is what lets Hertz read the octave from the last character.
    /// </summary>
    [GeneratedRegex("^([A-G])([#b]?)[0-8]$")]
    private static partial Regex NoteName();
}
