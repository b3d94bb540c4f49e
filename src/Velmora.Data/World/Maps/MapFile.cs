namespace Velmora.World.Maps;

/// <summary>
/// A place as somebody drew it: a head, what stands on each cell, what the ground shows. Cells are {x, row}, rows
/// counted from the top. Nothing here moves; a loader makes the running place of it.
/// </summary>
public sealed class MapFile
{
    readonly MapMark[,] marks;
    readonly string[,] ground;

    /// <summary>Where whoever says nothing belongs.</summary>
    internal const string FirstWorld = "Forest";

    internal MapFile(string name, Parameters head, string[] plan, int planRow, MapMark[,] marks, string[,] ground)
    {
        (Name, Head, Plan, PlanRow) = (name, head, plan, planRow);
        (this.marks, this.ground) = (marks, ground);
    }

    /// <summary>The file's name without its ending: "forest-03", "room-11".</summary>
    public string Name { get; }

    /// <summary>Every line of the head, as it was written.</summary>
    public Parameters Head { get; }

    public string Title => Head.Text("name", Name);
    public bool IsStage => Head.Text("place") == "stage";
    public bool IsRoom => Head.Text("place") == "room";

    /// <summary>Behind a boss.</summary>
    public bool IsTreasureRoom => Head.Text("place") == "treasure-room";

    /// <summary>The town, or a store there: nothing has to be won.</summary>
    public bool IsHome => Head.Text("place") is "town" or "store";

    /// <summary>Where a boss rules: seen as a whole, since its camera rests.</summary>
    public bool IsArena => Head.Text("transition") == "NextLocationIsTreasureRoom";

    /// <summary>A place to try things out, outside the campaign and its rules.</summary>
    public bool IsPractice => Head.Text("place") == "practice";
    public bool IsHard => Head.Text("set") == "hard";
    public int Number => Head.Number("number");

    /// <summary>As worlds are called in their table; "None" for rooms, which serve all.</summary>
    public string World => Head.Text("world", FirstWorld);

    /// <summary>What is special about this place: "target-marks", "badge-behind".</summary>
    public IReadOnlyList<string> Extras => Words("extras");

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
    public IReadOnlyList<MapThing> Things { get; internal init; } = [];

    /// <summary>
    /// Where the hero stands when nothing else has placed him: on the drawn marker, else inside the way back.
    /// </summary>
    public Vector2Int? Start { get; internal init; }

    /// <summary>The scene's lines: their first word, then the others.</summary>
    public IReadOnlyDictionary<string, string[]> Scene { get; internal init; } = new Dictionary<string, string[]>();

    /// <summary>The drawing itself, and the row of the file in which it begins (from 1).</summary>
    public IReadOnlyList<string> Plan { get; }
    public int PlanRow { get; }

    /// <summary>The file's own legend: each character with the row that explains it.</summary>
    public IReadOnlyDictionary<char, int> OwnLegend { get; internal init; } = new Dictionary<char, int>();

    internal MapText Text { get; init; } = null!;

    public MapMark MarkAt(int x, int row) => marks[x, row];

    /// <summary>The name of what the floor shows there ("grass", "path" …), or nothing.</summary>
    public string GroundAt(int x, int row) => ground[x, row];

    public IEnumerable<MapThing> ThingsAt(int x, int row) => Things.Where(thing => thing.Covers(x, row));

    public bool Contains(int x, int row) => x >= 0 && x < Width && row >= 0 && row < Height;

    /// <summary>
    /// Reads a map from its text. A test may give the plan alone, without head and sections. With a vocabulary, whatever
    /// it doesn't know is a mistake.
    /// </summary>
    /// <exception cref="MapException">The text has mistakes.</exception>
    public static MapFile Parse(string name, string text, MapVocabulary? vocabulary = null) =>
        MapReader.Read(name, text, vocabulary);

    /// <inheritdoc cref="Parse"/>
    public static MapFile Load(string path, MapVocabulary? vocabulary = null) =>
        Parse(Path.GetFileNameWithoutExtension(path), File.ReadAllText(path), vocabulary);

    /// <summary>The same map as text, as people would write it.</summary>
    public override string ToString() => MapWriter.Write(this);

    string[] Words(string key) => Head.Text(key).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    float[] Numbers(string key) => [.. Words(key).Select(word => float.Parse(word, CultureInfo.InvariantCulture))];
}
