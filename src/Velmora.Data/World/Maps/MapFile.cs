namespace Velmora.World.Maps;

/// <summary>
/// A place as somebody drew it: a head, what stands on each cell, what the ground shows. Cells are {x, row}, rows
/// counted from the top. Nothing here moves; a loader makes the running place of it.
/// </summary>
public sealed class MapFile
{
    const string OreCart = "ore-cart";

    /// <summary>Where whoever says nothing belongs.</summary>
    const string FirstWorld = "Forest";

    /// <summary>So the dungeon's first depth is called.</summary>
    const string Dungeon = "Dungeon";

    readonly MapVocabulary vocabulary;
    readonly MapMark[,] marks;
    readonly string[,] ground;
    readonly MapCells cells;

    /// <param name="text">Which it was read from, or what it was before it changed.</param>
    /// <param name="things">In the order of their cells.</param>
    /// <param name="refuse">Is told which of them can't stand where they want to, and why. They are left out.</param>
    internal MapFile(
        MapText text,
        Parameters head,
        MapVocabulary vocabulary,
        MapMark[,] marks,
        string[,] ground,
        IEnumerable<MapThing> things,
        Action<MapThing, string> refuse
    )
    {
        (Text, Head, this.vocabulary, this.marks, this.ground) = (text, head, vocabulary, marks, ground);
        cells = new(marks, head.Text("place"), vocabulary);
        var doors = new MapDoors(head, Width, Height, vocabulary);
        var all = new List<MapThing>();
        foreach (var thing in things)
            if (cells.Objection(thing) is { } objection)
                refuse(thing, objection);
            else
            {
                cells.Give(thing);
                all.Add(doors.Finish(thing));
            }
        (Things, Start) = (all, doors.Start(all));
    }

    /// <summary>The file's name without its ending: "forest-03", "room-11".</summary>
    public string Name => Text.Name;

    /// <summary>Every line of the head, as it was written.</summary>
    public Parameters Head { get; }

    public string Title => Head.Text("name", Name);
    public bool IsStage => Head.Text("place") == "stage";
    public bool IsRoom => Head.Text("place") == "room";

    /// <summary>Behind a boss.</summary>
    public bool IsTreasureRoom => Head.Text("place") == "treasure-room";

    /// <summary>A room of the dungeon: it can lie at any depth.</summary>
    public bool IsDungeon => IsInDungeon(Head);

    /// <summary>The town, or a store there: nothing has to be won.</summary>
    public bool IsHome => Head.Text("place") is "town" or "store";

    /// <summary>A small stage of a race, without doors.</summary>
    public bool IsRace => Head.Text("place") == "race";

    /// <summary>Where a small game or a duel is played, by rules of its own.</summary>
    public bool IsMinigame => Head.Text("place") is "duel" or "notes" or OreCart;

    /// <summary>Its cart chooses its way: any two rails beside each other are joined.</summary>
    public bool HasFreeRails => Head.Text("place") == OreCart;

    /// <summary>Somebody has built it in the workshop.</summary>
    public bool IsBuilt => Head.Text("place") == "workshop";

    /// <summary>Where a boss rules: seen as a whole, since its camera rests.</summary>
    public bool IsArena => Head.Text("transition") == "NextLocationIsTreasureRoom";

    /// <summary>A place to try things out, outside the campaign and its rules.</summary>
    public bool IsPractice => Head.Text("place") == "practice";
    public bool IsHard => Head.Text("set") == "hard";
    public int Number => Head.Number("number");

    /// <summary>As worlds are called in their table; "None" for rooms, which serve all.</summary>
    public string World => WorldOf(Head);

    /// <summary>What is special about this place: "target-marks", "badge-behind".</summary>
    public IReadOnlyList<string> Extras => field ??= Words("extras");

    /// <summary>From which sheet its floor is shown, and in which of the sheet's colours: "felt_dots/rose".</summary>
    public (string Sheet, string Colors) Floor =>
        Head.Text("floor").Split('/') is [var sheet, var colors] ? (sheet, colors) : (Head.Text("floor"), "");

    /// <summary>The point on which a room's camera rests.</summary>
    public (float X, float Y)? Camera => Numbers("camera") is [var x, var y] ? (x, y) : null;

    /// <summary>It may follow him from there to this point, right of it and below.</summary>
    public (float X, float Y)? CameraTo => Numbers("camera-to") is [var x, var y] ? (x, y) : Camera;

    /// <summary>Hand-set corrections of the camera's limits.</summary>
    public (float Left, float Top, float Right, float Bottom) CameraFix =>
        Numbers("camera-fix") is [var left, var top, var right, var bottom] ? (left, top, right, bottom) : default;

    public int Width => marks.GetLength(0);
    public int Height => marks.GetLength(1);

    /// <summary>In the order of the cells, row by row from the top left. Doors come with their "order" and "side".</summary>
    public IReadOnlyList<MapThing> Things { get; }

    /// <summary>
    /// Where the hero stands when nothing else has placed him: on the drawn marker, else inside the way back.
    /// </summary>
    public Vector2Int? Start { get; }

    /// <summary>The scene's lines: their first word, then the others.</summary>
    public IReadOnlyDictionary<string, string[]> Scene { get; internal init; } = new Dictionary<string, string[]>();

    /// <summary>The row of the file in which the drawing begins, from 1.</summary>
    public int PlanRow => Text.Drawing("plan")[0].Row;

    /// <summary>Characters that its legend explains and nobody has drawn, each with its row there.</summary>
    public IEnumerable<(char Letter, int Row)> Undrawn =>
        from letter in Legend.OwnRows
        where !Text.Drawing("plan").Any(line => line.Text.Contains(letter.Key))
        select (letter.Key, letter.Value);

    internal MapText Text { get; }
    internal MapLegend Legend => MapLegend.Of(Text, vocabulary);

    public MapMark MarkAt(int x, int row) => marks[x, row];

    /// <summary>The name of what the floor shows there ("grass", "path" …), or nothing.</summary>
    public string GroundAt(int x, int row) => ground[x, row];

    public IEnumerable<MapThing> ThingsAt(int x, int row) => Things.Where(thing => thing.Covers(x, row));

    public bool Contains(int x, int row) => x >= 0 && x < Width && row >= 0 && row < Height;

    /// <summary>Floor, walls and rails are the same: only what stands there may differ.</summary>
    public bool HasSameGround(MapFile other) =>
        marks == other.marks
        && ground == other.ground
        && Things.Where(Rides.Rails.IsRail).SequenceEqual(other.Things.Where(Rides.Rails.IsRail));

    /// <summary>A big thing reaches to this cell from another one.</summary>
    internal bool IsCovered(int x, int row) => cells.IsCovered(x, row);

    /// <summary>
    /// Reads a map from its text, and proves it: whatever stands there exists, has its place and can be built. A test may
    /// give the plan alone, without head and sections.
    /// </summary>
    /// <param name="vocabulary">All that it may name, and how much it may hold; else what the game had in writing.</param>
    /// <exception cref="MapException">The text has mistakes.</exception>
    public static MapFile Parse(string name, string text, MapVocabulary? vocabulary = null) =>
        MapReader.Read(name, text, vocabulary ?? MapVocabulary.Written);

    /// <inheritdoc cref="Parse"/>
    public static MapFile Load(string path, MapVocabulary? vocabulary = null) =>
        Parse(Path.GetFileNameWithoutExtension(path), File.ReadAllText(path), vocabulary);

    /// <summary>The same map as text, as people would write it.</summary>
    public override string ToString() => MapWriter.Write(this);

    internal static string WorldOf(Parameters head) => head.Text("world", IsInDungeon(head) ? Dungeon : FirstWorld);

    static bool IsInDungeon(Parameters head) => head.Text("place") == "dungeon";

    // ---- Changes. A map itself stays as it is, so that it can be shared: each gives a new one.

    /// <summary>Why a thing can't stand where it says, and what helps; null when it can.</summary>
    public string? Objection(MapThing thing) =>
        MapParameters.Mistakes(thing, vocabulary).FirstOrDefault() ?? cells.Objection(thing.Known(vocabulary));

    /// <exception cref="MapException">There is an <see cref="Objection"/>.</exception>
    public MapFile Put(params IEnumerable<MapThing> things)
    {
        var all = Things.ToList();
        foreach (var thing in things)
        {
            if (MapParameters.Mistakes(thing, vocabulary).FirstOrDefault() is { } mistake)
                Refuse(thing, mistake);
            all.Insert(
                all.FindLastIndex(other => (other.Row, other.X).CompareTo((thing.Row, thing.X)) <= 0) + 1,
                thing.Known(vocabulary)
            );
        }
        return With(marks, ground, all);
    }

    /// <summary>With these things and no others. What can't stand where it says is left out.</summary>
    /// <param name="things">In the order of their cells, known to its vocabulary.</param>
    internal MapFile Fill(IEnumerable<MapThing> things) =>
        new(Text, Head, vocabulary, marks, ground, things, refuse: static (_, _) => { }) { Scene = Scene };

    /// <param name="things">Of <see cref="Things"/>.</param>
    public MapFile Take(params IEnumerable<MapThing> things) => With(marks, ground, Things.Except(things));

    /// <exception cref="MapException">What stands there can't stand on that.</exception>
    public MapFile Mark(MapMark mark, params IEnumerable<Vector2Int> cells)
    {
        var changed = (MapMark[,])marks.Clone();
        foreach (var cell in cells)
            changed[cell.x, cell.y] = mark;
        return With(changed, ground, Things);
    }

    /// <summary>Lets the floor show something else there: "path", "water".</summary>
    public MapFile Paint(string name, params IEnumerable<Vector2Int> cells)
    {
        if (Legend.GroundLetter(name) is null)
            throw new ArgumentException($"No floor shows \"{name}\".");
        var changed = (string[,])ground.Clone();
        foreach (var cell in cells)
            changed[cell.x, cell.y] = name;
        return With(marks, changed, Things);
    }

    /// <summary>
    /// Gives or takes columns on the right and rows below. Its edge stays around it, with all that stands there; what
    /// loses its place is gone.
    /// </summary>
    /// <exception cref="MapException">Nobody may draw so large a map.</exception>
    public MapFile Resize(int width, int height)
    {
        if (vocabulary.Limits.Objection(width, height) is { } objection)
            throw new MapException([$"maps/{Name}: {objection}"]);
        var (newMarks, newGround) = (new MapMark[width, height], new string[width, height]);
        for (var row = 0; row < height; row++)
        for (var x = 0; x < width; x++)
        {
            var (oldX, oldRow) = (Before(x, width, Width), Before(row, height, Height));
            var isEdge = x == 0 || row == 0 || x == width - 1 || row == height - 1;
            // A longer edge goes on as its corner is.
            (newMarks[x, row], newGround[x, row]) =
                isEdge || oldX is not null && oldRow is not null
                    ? (marks[oldX ?? Width - 1, oldRow ?? Height - 1], ground[oldX ?? Width - 1, oldRow ?? Height - 1])
                    : (MapMark.None, "");
        }
        return new(
            Text,
            Head,
            vocabulary,
            newMarks,
            newGround,
            from thing in Things
            let x = After(thing.X, width, Width)
            let row = After(thing.Row, height, Height)
            where x is not null && row is not null
            select thing with
            {
                X = x.Value,
                Row = row.Value,
            },
            refuse: (_, _) => { }
        )
        {
            Scene = Scene,
        };

        static int? Before(int line, int count, int before) =>
            line == count - 1 ? before - 1
            : line < before - 1 ? line
            : null;

        static int? After(int line, int count, int before) => Before(line, before, count);
    }

    MapFile With(MapMark[,] marks, string[,] ground, IEnumerable<MapThing> things) =>
        new(Text, Head, vocabulary, marks, ground, things, Refuse) { Scene = Scene };

    void Refuse(MapThing thing, string objection) =>
        throw new MapException([$"maps/{Name}, cell {thing.X},{thing.Row}: {objection}"]);

    string[] Words(string key) => Head.Text(key).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    float[] Numbers(string key) => [.. Words(key).Select(word => float.Parse(word, CultureInfo.InvariantCulture))];
}
