namespace Velmora.World.Maps;

/// <summary>
/// A map as somebody has drawn it: a head, the things on each cell, and the ground. Cells are {x, row}, rows counted
/// from the top. Nothing moves here; a loader makes the running place from it.
/// </summary>
public sealed class MapFile
{
    /// <summary>The world of a map that names none.</summary>
    const string FirstWorld = "Forest";

    /// <summary>The name of the dungeon's first depth.</summary>
    const string Dungeon = "Dungeon";

    readonly MapVocabulary vocabulary;
    readonly MapMark[,] marks;
    readonly string[,] ground;
    readonly MapCells cells;
    readonly MapDoors doors;

    /// <param name="text">
    /// The text from which the map was read, or that of the map from which this one was changed.
    /// </param>
    /// <param name="things">The things, in the order of their cells.</param>
    /// <param name="refuse">
    /// Called for each thing that can't stand at its place, with the reason. Such things are left out.
    /// </param>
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
        Text = text;
        Head = head;
        this.vocabulary = vocabulary;
        this.marks = marks;
        this.ground = ground;
        cells = new(marks, head.Text("place"), vocabulary);
        doors = new(head, Width, Height, vocabulary);
        var all = new List<MapThing>();
        foreach (var thing in things)
            if ((cells.Objection(thing) ?? doors.Objection(thing)) is { } objection)
                refuse(thing, objection);
            else
            {
                cells.Occupy(thing);
                all.Add(doors.Finish(thing));
            }
        Things = all;
        Start = doors.Start(all);
    }

    /// <summary>The file's name without its ending: "forest-03", "room-11".</summary>
    public string Name => Text.Name;

    /// <summary>Every line of the head, as it was written.</summary>
    public Parameters Head { get; }

    public string Title => Head.Text("name", Name);
    public int Number => Head.Number("number");

    /// <summary>The name of the map's world; "None" for rooms, which serve all worlds.</summary>
    public string World => WorldOf(Head);

    /// <summary>The special features of this place, such as "target-marks" or "badge-behind".</summary>
    public IReadOnlyList<string> Extras => field ??= Words("extras");

    /// <summary>
    /// The sheet from which the floor is shown, and one of the sheet's colours, such as "felt_dots/rose".
    /// </summary>
    public (string Sheet, string Colors) Floor =>
        Head.Text("floor").Split('/') is [var sheet, var colors] ? (sheet, colors) : (Head.Text("floor"), "");

    /// <summary>The point on which the camera rests; null if it follows the hero everywhere.</summary>
    public (float X, float Y)? Camera => Numbers("camera") is [var x, var y] ? (x, y) : null;

    /// <summary>
    /// The point, right of and below <see cref="Camera"/>, up to which the camera may follow the hero.
    /// </summary>
    public (float X, float Y)? CameraTo => Numbers("camera-to") is [var x, var y] ? (x, y) : Camera;

    /// <summary>Hand-set corrections of the camera's limits.</summary>
    public (float Left, float Top, float Right, float Bottom) CameraFix =>
        Numbers("camera-fix") is [var left, var top, var right, var bottom] ? (left, top, right, bottom) : default;

    public int Width => marks.GetLength(0);
    public int Height => marks.GetLength(1);

    /// <summary>
    /// All things in the order of their cells, row by row from the top left. Doors have their "order" and "side".
    /// </summary>
    public IReadOnlyList<MapThing> Things { get; }

    /// <summary>
    /// The cell where the hero stands when nothing else has placed him: the drawn marker, or else the cell inside the
    /// way back.
    /// </summary>
    public Vector2Int? Start { get; }

    /// <summary>The lines of the map's scene: their further words, by their first one.</summary>
    public IReadOnlyDictionary<string, string[]> Scene { get; internal init; } = new Dictionary<string, string[]>();

    /// <summary>The row of the file in which the drawing begins, from 1.</summary>
    public int PlanRow => Text.Drawing("plan")[0].Row;

    /// <summary>
    /// The characters that the map's own legend explains but nobody has drawn, each with its row in the legend.
    /// </summary>
    public IEnumerable<(char Letter, int Row)> Undrawn =>
        from letter in Legend.OwnRows
        where !Text.Drawing("plan").Any(line => line.Text.Contains(letter.Key))
        select (letter.Key, letter.Value);

    internal MapText Text { get; }
    internal MapLegend Legend => MapLegend.Of(Text, vocabulary);

    public MapMark MarkAt(int x, int row) => Contains(x, row) ? marks[x, row] : MapMark.Wall;

    /// <summary>Returns the name of the ground on a cell ("grass", "path" …); "" if the floor is plain.</summary>
    public string GroundAt(int x, int row) => ground[x, row];

    public IEnumerable<MapThing> ThingsAt(int x, int row) => Things.Where(thing => thing.Covers(x, row));

    public bool Contains(int x, int row) => x >= 0 && x < Width && row >= 0 && row < Height;

    /// <summary>
    /// Whether this map shares floor, walls and rails with another one, from which it was made by changing only things.
    /// </summary>
    public bool HasSameGround(MapFile other) =>
        marks == other.marks
        && ground == other.ground
        && Things.Where(Rides.Rails.IsRail).SequenceEqual(other.Things.Where(Rides.Rails.IsRail));

    /// <summary>Whether a big thing reaches to this cell from the cell on which it is drawn.</summary>
    internal bool IsCovered(int x, int row) => cells.IsCovered(x, row);

    /// <summary>
    /// Reads a map from its text and checks it: everything in it must exist, have its place and be possible to build. A
    /// test may give the plan alone, without head and sections.
    /// </summary>
    /// <param name="vocabulary">
    /// The names that the map may use, and its limits. By default these are the ones of the game's last build.
    /// </param>
    /// <exception cref="MapException">The text has mistakes.</exception>
    public static MapFile Parse(string name, string text, MapVocabulary? vocabulary = null) =>
        MapReader.Read(name, text, vocabulary ?? MapVocabulary.Written);

    /// <inheritdoc cref="Parse"/>
    public static MapFile Load(string path, MapVocabulary? vocabulary = null) =>
        Parse(Path.GetFileNameWithoutExtension(path), File.ReadAllText(path), vocabulary);

    /// <summary>Returns the map as text, as people would write it.</summary>
    public override string ToString() => MapWriter.Write(this);

    internal static string WorldOf(Parameters head) => head.Text("world", head.IsInDungeon ? Dungeon : FirstWorld);

    // ---- Changes. A map itself never changes, so that it can be shared: each method returns a new one.

    /// <summary>Returns why a thing can't stand at its place, with a remedy; null if it can.</summary>
    public string? Objection(MapThing thing) =>
        MapParameters.Mistakes(thing, vocabulary).FirstOrDefault()
        ?? cells.Objection(thing.Known(vocabulary))
        ?? doors.Objection(thing);

    /// <exception cref="MapException">There is an <see cref="Objection"/> to one of the things.</exception>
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

    /// <summary>
    /// Returns a map with these things instead of the present ones. Things that can't stand at their place are left
    /// out.
    /// </summary>
    /// <param name="things">The things in the order of their cells, with their <see cref="MapThing.Kind"/>.</param>
    internal MapFile Fill(IEnumerable<MapThing> things) =>
        new(Text, Head, vocabulary, marks, ground, things, refuse: static (_, _) => { }) { Scene = Scene };

    /// <param name="things">The things to remove, which must be from <see cref="Things"/>.</param>
    public MapFile Take(params IEnumerable<MapThing> things) => With(marks, ground, Things.Except(things));

    /// <exception cref="MapException">Something on one of the cells can't stand on this mark.</exception>
    public MapFile Mark(MapMark mark, params IEnumerable<Vector2Int> cells)
    {
        var changed = (MapMark[,])marks.Clone();
        foreach (var cell in cells)
            changed[cell.x, cell.y] = mark;
        return With(changed, ground, Things);
    }

    /// <summary>Changes the ground of some cells, such as to "path" or "water".</summary>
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
    /// Adds or removes columns on the right and rows below. The edge stays around the map, with everything on it.
    /// Things that lose their cell are removed.
    /// </summary>
    /// <exception cref="MapException">The new size is too large for this kind of map.</exception>
    public MapFile Resize(int width, int height)
    {
        if (vocabulary.Limits.Objection(width, height) is { } objection)
            throw new MapException([$"maps/{Name}: {objection}"]);
        var change = new MapResizing(Width, Height, width, height);
        return new(
            Text,
            Head,
            vocabulary,
            change.Apply(marks, MapMark.None),
            change.Apply(ground, ""),
            change.Apply(Things),
            refuse: static (_, _) => { }
        )
        {
            Scene = Scene,
        };
    }

    MapFile With(MapMark[,] marks, string[,] ground, IEnumerable<MapThing> things) =>
        new(Text, Head, vocabulary, marks, ground, things, Refuse) { Scene = Scene };

    void Refuse(MapThing thing, string objection) =>
        throw new MapException([$"maps/{Name}, cell {thing.X},{thing.Row}: {objection}"]);

    string[] Words(string key) => Head.Text(key).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    float[] Numbers(string key) => [.. Words(key).Select(word => float.Parse(word, CultureInfo.InvariantCulture))];
}
