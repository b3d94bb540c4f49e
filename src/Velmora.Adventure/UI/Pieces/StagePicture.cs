using Velmora.Rides;
using Velmora.World.Maps;

namespace Velmora.UI;

/// <summary>
/// A small picture of a whole stage, for the cards of stages that players have built. A cell takes eight pixels, or a
/// multiple of eight if the stage is small enough.
/// </summary>
public sealed class StagePicture : Widget
{
    public const int Cell = 8;
    const int WallColours = 5;

    /// <summary>The sheets of templates whose parameters name no sheet, or a different one for each side.</summary>
    static readonly Dictionary<string, string> others = new()
    {
        ["AB-ForestTree"] = "forest_tree",
        ["MI-Minecart"] = "cart",
        ["FTR-DirectionalFloor"] = "pusher_floor",
    };

    /// <summary>The sheet that shows what each template creates.</summary>
    static readonly Dictionary<string, string> sheets = Templates
        .Marked(typeof(StagePicture).Assembly)
        .ToDictionary(template => template.Mark.Name, template => UsualSheet(template.Mark));

    /// <summary>All pieces of the picture with their middles, measured from the field's middle, y downwards.</summary>
    readonly List<(Picture Picture, Vector2 Place)> pieces = [];
    Picture around = null!;

    /// <summary>The size of the stage's open part. The walls around it may be cut off, so they don't count.</summary>
    Vector2 field;

    public StagePicture(MapFile map)
    {
        Clips = true;
        Show(map);
    }

    public void Show(MapFile map)
    {
        pieces.Clear();
        var (first, end) = OpenPart(map);
        field = (end - first) * Cell;
        var kind = map.IsTestRoom ? "testroom" : map.World.ToLowerInvariant();
        around = Game.Pictures[$"stage_ground/{kind}-around"];
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
            Put($"stage_ground/{kind}-{GroundAt(map, x, row)}", x, row);
        var rails = new Rails(map);
        foreach (var cell in rails.Cells)
            Put($"minis/rails-{string.Join('-', rails.SidesOf(cell)).ToLowerInvariant()}", cell.x, cell.y);
        foreach (var thing in map.Things)
            if (SheetOf(map, thing) is { } sheet)
                Put($"minis/{sheet}", thing.X, thing.Row);
        if (map.Start is { } start)
            Put("minis/start", start.x, start.y);

        void Put(string picture, int x, int row) =>
            pieces.Add((Game.Pictures[picture], (new Vector2(x + 0.5f, row + 0.5f) - (first + end) / 2) * Cell));
    }

    /// <summary>How many times as large as usual the picture is, so that it fills the room.</summary>
    int ZoomFor(Vector2 room) => Math.Max(1, (int)Math.Min(room.X / field.X, room.Y / field.Y));

    /// <summary>Finds the corners of the smallest rectangle that holds every cell without a wall.</summary>
    static (Vector2 First, Vector2 End) OpenPart(MapFile map)
    {
        var first = new Vector2(map.Width, map.Height);
        var end = Vector2.Zero;
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
            if (map.MarkAt(x, row) != MapMark.Wall)
            {
                first = Vector2.Min(first, new(x, row));
                end = Vector2.Max(end, new(x + 1, row + 1));
            }
        // A stage that is all wall is shown as a whole.
        return end == Vector2.Zero ? (Vector2.Zero, first) : (first, end);
    }

    /// <summary>The name of the picture that shows a cell's ground.</summary>
    static string GroundAt(MapFile map, int x, int row)
    {
        bool Is(MapMark mark, int down) => map.Contains(x, row + down) && map.MarkAt(x, row + down) == mark;

        if (Is(MapMark.Wall, 0))
        {
            var showsFront = map.Contains(x, row + 1) && !Is(MapMark.Wall, 1);
            // Wall blocks are two cells long.
            return $"wall-{(x / 2 + row / 2) % WallColours}{(showsFront ? "-front" : "")}";
        }
        if (Is(MapMark.Barrier, 0))
            return Is(MapMark.Barrier, -1) ? "barrier" : "barrier-shore";
        var shade = (x + row) % 2 == 0 ? "light" : "dark";
        return map.GroundAt(x, row) == "path" ? $"detail-{shade}" : shade;
    }

    /// <summary>The sheet of a template's things, whatever a map says of them.</summary>
    static string UsualSheet(TemplateAttribute template)
    {
        if (others.TryGetValue(template.Name, out var other))
            return other;
        var parameters = Parameters.Parse(template.Parameters);
        return parameters.Has("art") ? parameters.Text("art") : parameters.Text("picture");
    }

    /// <summary>The sheet that shows a thing in this map's world; null for a thing that isn't shown.</summary>
    string? SheetOf(MapFile map, MapThing thing)
    {
        var dressed = Worlds.Of(map).Dress(thing).Text("art", sheets.GetValueOrDefault(thing.Template, ""));
        return dressed == "" ? null
            : Game.Pictures.Subject("minis").Pictures.ContainsKey(dressed) ? dressed
            : $"{dressed}_{thing.Parameters.Text("face", "up").ToLowerInvariant()}";
    }

    protected override void Draw(Brush brush)
    {
        var look = new Look(Color.White);
        var zoom = ZoomFor(Size);
        var pose = Pose.Rest with { Scale = new(zoom) };
        var middle = Corner + Size / 2;
        var tile = around.Size * zoom;
        for (var x = 0f; x < Size.X; x += tile.X)
        for (var y = 0f; y < Size.Y; y += tile.Y)
            brush.Picture(around, Corner + new Vector2(x, y) + tile / 2, pose, look);
        foreach (var (picture, place) in pieces)
            brush.Picture(picture, middle + new Vector2(place.X, -place.Y) * zoom, pose, look);
    }
}
