using System.Text;
using Velmora.Props;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// Converts players' stages to the text in which they are stored and sent: one line with the number of the world, the
/// size, and all cells row by row. Every text that can be read gives a map that can be built.
/// </summary>
/// <example>
/// <c>2|5,5|_4,1,3,0,/1///…</c>: in the Forest, 5 x 5; the hero begins on the first cell, the second is blocked.
/// </example>
public static class StageText
{
    public const int SmallestSize = 5;
    public const int LargestSize = 12;

    /// <summary>The cells of wall on both sides of a stage, which its size doesn't count.</summary>
    internal const int Walls = 2;

    /// <summary>Added to a cell's digit where nobody can walk.</summary>
    const int Barrier = 1;

    /// <summary>Added to a cell's digit where the floor is decorated.</summary>
    const int Detail = 2;

    /// <summary>The name of the ground on a decorated floor.</summary>
    internal const string DetailGround = "path";

    static readonly WorkshopCatalogue catalogue = WorkshopCatalogue.Written;
    static readonly MapFile[] empty = [.. catalogue.Themes.Select(Empty)];

    /// <summary>Returns an empty stage: a floor with a wall around it.</summary>
    public static MapFile Begin(WorkshopTheme theme, int width = SmallestSize, int height = SmallestSize) =>
        empty[theme.world - WorldNumber.TestRoom].Resize(width + Walls, height + Walls);

    /// <exception cref="FormatException">The map has something that players can't build.</exception>
    public static string Write(MapFile map)
    {
        var text = new StringBuilder();
        var width = map.Width - Walls;
        var height = map.Height - Walls;
        text.Append(CultureInfo.InvariantCulture, $"{catalogue.ThemeOf(map).world}|{width},{height}|");
        var things = map.Things;
        var next = 0;
        for (var row = 1; row <= height; row++)
        for (var x = 1; x <= width; x++)
        {
            if ((x, row) != (1, 1))
                text.Append('/');
            var terrain =
                (map.MarkAt(x, row) == MapMark.Barrier ? Barrier : 0)
                + (map.GroundAt(x, row) == DetailGround ? Detail : 0);
            if (terrain > 0)
                text.Append(terrain);

            // Things come in the order of their cells. What lies on the floor is written first, whichever was put there
            // last.
            var first = next;
            while (next < things.Count && things[next].Cell == new Vector2Int(x, row))
                next++;
            var introducer = '_';
            var here = things.Skip(first).Take(next - first);
            foreach (var thing in here.OrderBy(thing => thing.Kind.Layer != Layer.Floor))
            {
                Write(text.Append(introducer), map, thing);
                introducer = '#';
            }
        }
        return text.ToString();
    }

    static void Write(StringBuilder text, MapFile map, MapThing thing)
    {
        var piece =
            catalogue.Of(thing) ?? throw new FormatException($"maps/{map.Name}: players can't build {thing.Words}.");
        var words = thing.Parameters;
        var path = (IReadOnlyList<Direction>)[];
        var side = piece.HasDirection ? words.One("face", Direction.Down) : Direction.Down;
        if (piece.type == WorkshopObject.Type.Minecart)
            path = Track.PathOf(map, thing);
        else if (piece.HasPath)
            path = MapPath.Read(words.Text("path"));
        text.Append((int)piece.category).Append(',').Append(piece.id).Append(',').Append((int)side).Append(',');
        text.Append(piece.HasStartTime ? words.Text("delay", "0") : "0").Append(',');
        foreach (var step in path)
            text.Append((int)step);
    }

    /// <summary>Reads a stage. Unknown and broken pieces are left out.</summary>
    /// <returns>Null if the text is no stage: it is too large or too small, or hasn't exactly one start.</returns>
    public static MapFile? Read(string text)
    {
        if (
            text.Length > MapLimits.Players.Letters
            || text.Split('|') is not [var place, var size, var cells]
            || Array.ConvertAll(size.Split(','), SavedList.Number)
                is not [
                    >= SmallestSize
                    and <= LargestSize
                    and { } width,
                    >= SmallestSize
                    and <= LargestSize
                    and { } height,
                ]
        )
            return null;
        var theme = catalogue.Themes.FirstOrDefault(
            candidate => candidate.world == SavedList.Number(place),
            catalogue.Themes[0]
        );
        return new Cells(width, height, cells).BuildOn(Begin(theme, width, height));
    }

    static MapFile Empty(WorkshopTheme theme)
    {
        var edge = new string('#', SmallestSize + Walls);
        var row = $"#{new string('.', SmallestSize)}#\n";
        var plan = $"{edge}\n{string.Concat(Enumerable.Repeat(row, SmallestSize))}{edge}";
        return MapFile.Parse(
            "workshop",
            $"place  workshop\n{theme.Head}\n\n[plan]\n{plan}\n",
            MapVocabulary.ForPlayers
        );
    }

    /// <summary>The contents of a stage's cells, as its text describes them.</summary>
    sealed class Cells
    {
        const int LongestDelaySeconds = 1000;

        /// <summary>The digits that stand for a step's direction.</summary>
        const char FirstDirection = '0';
        const char LastDirection = '3';

        readonly List<Vector2Int> barriers = [];
        readonly List<Vector2Int> details = [];
        readonly List<MapThing> things = [];
        readonly List<Vector2Int> starts = [];
        (WorkshopObject Piece, Vector2Int Cell, Direction[] Path)? cart;

        public Cells(int width, int height, ReadOnlySpan<char> text)
        {
            var number = 0;
            foreach (var cell in text.Split('/'))
                if (number < width * height)
                    Read(text[cell], new Vector2Int(number % width + 1, number++ / width + 1));
        }

        public MapFile? BuildOn(MapFile map)
        {
            if (starts is not [var start] || barriers.Contains(start))
                return null;
            things.RemoveAll(thing => thing.Cell == start && thing.Kind.Layer == Layer.Above);
            map = map.Mark(MapMark.Barrier, barriers).Paint(DetailGround, details).Fill(things);
            // The cart's rails lie where everything else leaves room.
            return
                cart is var (piece, cell, path)
                && map.Objection(piece.At(cell)) is null
                && Track.Fit(map, cell, path) is { Count: >= Track.FewestSteps } way
                ? map.Put(Track.Lay(piece, cell, way))
                : map;
        }

        void Read(ReadOnlySpan<char> text, Vector2Int cell)
        {
            var parts = text.Split('_');
            if (parts.MoveNext() && Number(text[parts.Current]) is var terrain and (> 0 and <= (Barrier | Detail)))
            {
                if ((terrain & Barrier) != 0)
                    barriers.Add(cell);
                if ((terrain & Detail) != 0)
                    details.Add(cell);
            }
            if (!parts.MoveNext())
                return;
            var entries = text[parts.Current];
            foreach (var entry in entries.Split('#'))
                ReadThing(entries[entry], cell);
        }

        void ReadThing(ReadOnlySpan<char> text, Vector2Int cell)
        {
            // There is room for one part more, which shows that there are too many.
            const int partsOfThing = 5;
            Span<Range> parts = stackalloc Range[partsOfThing + 1];
            if (
                text.Split(parts, ',') != partsOfThing
                || Number(text[parts[0]]) is not { } category
                || Number(text[parts[1]]) is not { } id
                || Number(text[parts[2]]) is not (>= 0 and <= (int)Direction.None and var side)
                || Decimals.Read<float>(text[parts[3]]) is not (>= 0 and < LongestDelaySeconds and var startTime)
                || PathOf(text[parts[4]]) is not { } path
                || catalogue.GetObjectById((WorkshopObject.Category)category, id) is not { } piece
            )
                return;
            switch (piece.type)
            {
                case WorkshopObject.Type.Minecart:
                    cart ??= (piece, cell, path);
                    break;
                // Rails follow from the cart's path.
                case WorkshopObject.Type.MinecartRail:
                    break;
                default:
                    if (piece.category == WorkshopObject.Category.Player)
                        starts.Add(cell);
                    things.Add(piece.At(cell, (Direction)side, startTime, path));
                    break;
            }
        }

        static Direction[]? PathOf(ReadOnlySpan<char> text)
        {
            if (text.Length > MapLimits.Players.Steps || text.ContainsAnyExceptInRange(FirstDirection, LastDirection))
                return null;
            var path = new Direction[text.Length];
            for (var i = 0; i < path.Length; i++)
                path[i] = (Direction)(text[i] - FirstDirection);
            return path;
        }

        static int? Number(ReadOnlySpan<char> text) =>
            int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
                ? number
                : null;
    }
}
