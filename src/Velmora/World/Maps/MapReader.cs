/*
 * Reads a map, or the standard legend that maps start from. Read splits the text into sections,
 * reads head and legend, checks the shape of the drawings, then walks the plan cell by cell and
 * looks up its characters; MapDoors then finishes the doors and finds the start. Mistakes gather
 * in one list, and ThrowMistakes raises them together before a step that needs sound data. A
 * reader serves one text, because its legend, ownLegend and mistakes stay filled afterwards.
 */
namespace Velmora.World.Maps;

/// <summary>Turns a map's text into a <see cref="MapFile"/> and collects every mistake on the way.</summary>
sealed class MapReader(string name, IReadOnlyCollection<string>? templates)
{
    static readonly string[] sides = ["Left", "Right", "Up", "Down"];

    /// <summary>What a head may say, and which words it may use for it.</summary>
    static readonly Dictionary<string, string[]> headLines = new()
    {
        ["name"] = [],
        ["place"] = ["stage", "room", "practice"],
        ["world"] = ["None", "Forest", "Toy", "Music"],
        ["set"] = ["normal", "hard"],
        ["number"] = [],
        ["transition"] = Enum.GetNames<Stage.StageTransitionInfo>(),
        ["in"] = sides,
        ["out"] = sides,
        ["extras"] = ["target-marks", "stuck-stone-hint"],
        ["camera"] = [],
        ["camera-fix"] = [],
    };

    /// <summary>Head lines that hold numbers, and how many.</summary>
    static readonly Dictionary<string, int> headNumbers = new()
    {
        ["number"] = 1,
        ["camera"] = 2,
        ["camera-fix"] = 4,
    };

    static readonly string[] sectionNames = ["legend", "scene", "plan", "ground"];

    readonly List<string> mistakes = [];
    /// <summary>
    /// The standard legend is itself read by a MapReader while MapLegend.Standard is still being
    /// set, so that reader must start empty: copying Standard then would meet null. Other readers
    /// get a copy, which keeps a map's own characters out of the shared legend.
    /// </summary>
    readonly MapLegend legend = name == LegendName ? new() : new(MapLegend.Standard);
    /// <summary>
    /// The file row where the map's own legend explains a character. It reveals second explanations
    /// and is handed on in the MapFile.
    /// </summary>
    readonly Dictionary<char, int> ownLegend = [];

    const string LegendName = "legend";

    /// <summary>The standard characters: legend entries, then what the ground's characters paint.</summary>
    public static MapLegend ReadLegend(string text)
    {
        // This name gives the reader an empty legend, and null for the templates turns off the
        // check of their names.
        var reader = new MapReader(LegendName, null);
        var sections = reader.Split(text);
        reader.ReadLegend(sections[""]);
        // The text must have a [ground] section, or this lookup throws. Its lines need exactly two
        // words, the first a single character; blank lines and bare comments are passed over.
        foreach (var (row, line) in sections["ground"])
            if (Words(line) is [[var character], var ground])
                reader.legend.SetGround(character, ground);
            else if (Words(line).Length > 0)
                reader.Mistake(row, $"\"{line}\" isn't a character and what it paints.");
        reader.ThrowMistakes();
        return reader.legend;
    }

    public MapFile Read(string text)
    {
        var sections = Split(text);
        if (!sections.ContainsKey("plan"))
        {
            // Without a [plan], the whole text may be a bare drawing. That holds only if no other
            // section was opened and no line has a space before its end, since a space hints at
            // head lines such as "place room". The swap below reads the old head before it writes,
            // so the plan gets those lines and the head is left empty.
            if (sections.Count > 1 || sections[""].Any(line => line.Text.TrimEnd().Contains(' ')))
                throw new MapException([$"maps/{name}: there is no [plan]."]);
            (sections["plan"], sections[""]) = (sections[""], []);
        }

        var head = ReadHead(sections[""]);
        ReadLegend(sections.GetValueOrDefault("legend", []));
        // Drawing trims the lines and drops blank ones, even between two rows. An index into plan
        // is therefore the map's row, while the Row kept beside the text is the row in the file,
        // for messages.
        var plan = Drawing(sections["plan"]);
        var floor = Drawing(sections.GetValueOrDefault("ground", []));
        CheckShape(plan, floor);
        // The loops below take their width from the first row and index plan and ground with it.
        // An empty plan or uneven rows would run out of range there, so the shape's mistakes must
        // stop the reading here.
        ThrowMistakes();

        var (width, height) = (plan[0].Text.Length, plan.Length);
        var marks = new MapMark[width, height];
        var ground = new string[width, height];
        var things = new List<MapThing>();
        for (var row = 0; row < height; row++)
        for (var x = 0; x < width; x++)
        {
            ground[x, row] = floor.Length == 0 ? "" : GroundOf(floor[row], x);
            // Null means that no legend knows the character. A "floor" entry isn't null: it has no
            // mark and no things, and passes as an empty cell.
            if (legend[plan[row].Text[x]] is not { } entry)
            {
                Mistake(plan[row].Row, $"cell {x},{row} holds \"{plan[row].Text[x]}\", which no legend explains.");
                continue;
            }
            marks[x, row] = entry.Mark;
            // The entry's things serve every cell with this character, so each cell takes copies
            // with its own place instead of changing them.
            things.AddRange(entry.Things.Select(thing => thing with { X = x, Row = row }));
        }
        // Raises what the loops found, after all cells were seen. Cells that were skipped or given
        // a makeshift ground never reach the MapFile.
        ThrowMistakes();

        // Size matters for doors whose side the head doesn't give. In a plan 10 wide and 8 high, a
        // door at 0,4 is 0, 9, 4 and 3 cells from left, right, top and bottom, so its side is
        // "Left". If it is the way back and no "P" is drawn, the start is 1,4.
        var doors = new MapDoors(head, width, height);
        return new(name, head, [.. plan.Select(line => line.Text)], plan[0].Row, marks, ground)
        {
            Things = [.. things.Select(doors.Finish)],
            Start = doors.Start(things),
            Scene = sections
                .GetValueOrDefault("scene", [])
                .Select(line => Words(line.Text))
                .Where(words => words.Length > 0)
                .ToDictionary(words => words[0], words => words[1..]),
            OwnLegend = ownLegend,
        };
    }

    /// <summary>The lines of each section with their row in the file; the head is the section without a name.</summary>
    Dictionary<string, List<(int Row, string Text)>> Split(string text)
    {
        var sections = new Dictionary<string, List<(int, string)>> { [""] = [] };
        var current = sections[""];
        var row = 0;
        foreach (var line in text.ReplaceLineEndings("\n").Split('\n'))
        {
            row++;
            // The brackets must enclose the whole trimmed line: "[plan]" opens a section, but
            // "[plan] // big" is an ordinary line of the current one.
            if (line.Trim() is ['[', .. var section, ']'])
            {
                if (!sectionNames.Contains(section))
                    Mistake(row, $"there is no section [{section}].{Likely.Name(section, sectionNames)}");
                else if (sections.ContainsKey(section))
                    Mistake(row, $"[{section}] stands here for the second time.");
                // Opened even after a mistake, so that the lines of a misspelt section don't land
                // in the one before and cause further mistakes there.
                sections[section] = current = [];
            }
            else
                current.Add((row, line));
        }
        return sections;
    }

    Parameters ReadHead(List<(int Row, string Text)> lines)
    {
        var values = new Dictionary<string, string>();
        foreach (var (row, text) in lines)
        {
            if (Words(text) is not [var key, .. var words])
                continue;
            // The value is stored before its words are checked, so a wrong line still claims its
            // key and a later one counts as the second. This does no harm to the result, as Read
            // throws before it uses the head.
            if (!headLines.TryGetValue(key, out var known))
                Mistake(row, $"a head has no line \"{key}\".{Likely.Name(key, headLines.Keys)}");
            else if (!values.TryAdd(key, string.Join(' ', words)))
                Mistake(row, $"\"{key}\" stands here for the second time.");
            else if (words.Length == 0)
                Mistake(row, $"\"{key}\" says nothing.");
            else if (headNumbers.TryGetValue(key, out var count))
            {
                if (words.Length != count || !words.All(word => float.TryParse(word, out _)))
                    Mistake(row, $"\"{key}\" needs {count} number{(count == 1 ? "" : "s")}.");
            }
            else if (known.Length > 0)
                foreach (var word in words.Except(known))
                    Mistake(row, $"{key} can't be \"{word}\".{Likely.Name(word, known)}");
        }
        return new(values);
    }

    void ReadLegend(List<(int Row, string Text)> lines)
    {
        foreach (var (row, text) in lines)
        {
            if (Words(text) is not [var character, .. var words])
                continue;
            if (character.Length != 1 || words.Length == 0)
            {
                Mistake(row, $"\"{text.Trim()}\" isn't one character and what it puts on its cell.");
                continue;
            }
            // A map may explain a standard character anew, and its entry replaces the copied one;
            // only a second explanation within the same map is a mistake. The standard legend
            // skips this test, and there the last entry wins.
            if (name != LegendName && !ownLegend.TryAdd(character[0], row))
                Mistake(row, $"\"{character}\" is explained for the second time.");
            legend.Set(character[0], ReadEntry(row, words));
        }
    }

    MapLegendEntry ReadEntry(int row, string[] words)
    {
        var mark = MapMark.None;
        var things = new List<MapThing>();
        // Words are joined by single spaces, so a "+" parts the entry however wide the gaps were,
        // but it must stand alone. "barrier + floor" gives the mark Barrier and no things; of
        // several marks, the last one counts.
        foreach (var part in string.Join(' ', words).Split(" + "))
        {
            var (template, parameters) = (part.Split(' ')[0], part.Split(' ')[1..]);
            if (template is "wall" or "barrier" or "no-drop")
                mark = template switch
                {
                    "wall" => MapMark.Wall,
                    "barrier" => MapMark.Barrier,
                    _ => MapMark.NoDrop,
                };
            else if (template != "floor")
                things.Add(new(template, ReadParameters(row, template, parameters), 0, 0));
        }
        return new(mark, things, row);
    }

    Parameters ReadParameters(int row, string template, string[] words)
    {
        // Names that begin with "DO-" aren't looked up, because MapDoors.Finish sets the template
        // of doors later.
        if (templates != null && !template.StartsWith("DO-") && !templates.Contains(template))
            Mistake(row, $"nothing is called \"{template}\".{Likely.Name(template, templates)}");

        var values = new Dictionary<string, string>();
        foreach (var word in words)
        {
            if (word.Split('=') is not [var key, var value])
                Mistake(row, $"\"{word}\" isn't a parameter and its value, as in hp=2.");
            else if (MapParameters.Mistake(template.Split('-')[0], key, value) is { } mistake)
                Mistake(row, mistake);
            else if (!values.TryAdd(key, value))
                Mistake(row, $"{key} stands here twice.");
        }
        return new(values);
    }

    /// <summary>The rows of a drawing, without the empty ones around it.</summary>
    static (int Row, string Text)[] Drawing(List<(int Row, string Text)> lines) =>
        [.. lines.Select(line => (line.Row, line.Text.Trim())).Where(line => line.Item2 != "")];

    void CheckShape((int Row, string Text)[] plan, (int Row, string Text)[] ground)
    {
        if (plan.Length == 0)
        {
            // Added directly, since an empty plan has no row to name. The return keeps plan[0]
            // from being read.
            mistakes.Add($"maps/{name}: the plan is empty.");
            return;
        }
        var width = plan[0].Text.Length;
        // Ground rows are measured against the plan too, because both are read with the same x.
        foreach (var (row, text) in plan.Concat(ground).Where(line => line.Text.Length != width))
            Mistake(row, $"this line has {text.Length} cells, the plan's first has {width}.");
        if (ground.Length > 0 && ground.Length != plan.Length)
            Mistake(ground[0].Row, $"the ground has {ground.Length} rows, the plan {plan.Length}.");
    }

    string GroundOf((int Row, string Text) line, int x)
    {
        if (legend.Ground(line.Text[x]) is { } ground)
            return ground;
        // Empty text lets the loops go on and find more mistakes. It is also what "nothing" in the
        // legend paints, but there the lookup succeeds and no mistake is noted.
        Mistake(line.Row, $"\"{line.Text[x]}\" in column {x} paints no ground.");
        return "";
    }

    /// <summary>The words of a line, without its comment.</summary>
    static string[] Words(string line) =>
        [.. line.Split(' ', StringSplitOptions.RemoveEmptyEntries).TakeWhile(word => !word.StartsWith("//"))];

    /// <summary>
    /// The row is the file's, counted from 1, unlike the cells and columns inside the messages,
    /// which count from 0.
    /// </summary>
    void Mistake(int row, string what) => mistakes.Add($"maps/{name}, row {row}: {what}");

    void ThrowMistakes()
    {
        if (mistakes.Count > 0)
            throw new MapException(mistakes);
    }
}
