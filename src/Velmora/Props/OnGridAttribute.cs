using Velmora.World.Maps;

namespace Velmora.Props;

/// <summary>Which part of its cell a thing takes.</summary>
public enum Layer
{
    /// <summary>It stands in the scene, and the grid knows nothing of it.</summary>
    None,
    Floor,
    Above,
    AnimatedProp,
    Collectible,
}

[Flags]
public enum Stops
{
    Nothing = 0,
    Feet = 1,
    Shots = 2,
}

/// <summary>
/// How the grid knows a sort of things: by a short code that all of the sort share, on which layer, and whom it stops.
/// It stands at the class that begins the sort.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OnGridAttribute(string code, Layer layer, Stops stops = Stops.Nothing) : Attribute
{
    float? cost;

    public string Code => code;
    public Layer Layer => layer;
    public Stops Stops => stops;

    /// <summary>What its cell costs whoever seeks a way; where feet are stopped, there is none.</summary>
    public float Cost
    {
        get => cost ?? ((stops & Stops.Feet) != 0 ? Location.Impassable : Location.PlainCost);
        set => cost = value;
    }

    /// <summary>Cells beside its own that it fills, as columns x rows; a map may say otherwise where it has the word "size".</summary>
    public string Size { get; set; } = "1x1";
    public Growth Growth { get; set; }
}

/// <summary>A word that maps may give all things of a class: <c>[MapWord("delay", typeof(float))]</c>.</summary>
/// <param name="values">
/// What it can say: a whole number (int), seconds (float), steps (<see cref="MapPath"/>), cells (Vector2Int), one of an
/// enumeration's names.
/// </param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class MapWordAttribute(string name, Type values) : Attribute
{
    public MapWord Word =>
        values == typeof(int) ? new(name, "[1-9][0-9]{0,3}", "a whole number up to 9999")
        : values == typeof(float) ? new(name, @"[0-9]{1,4}(\.[0-9]+)?", "a number of seconds")
        : values == typeof(MapPath)
            ? new(name, "([LRUDN][0-9]{0,2})+", "letters of L, R, U, D and N with counts, as in R3D2")
        : values == typeof(Vector2Int) ? new(name, "[1-9]x[1-9]", "columns x rows, as in 2x2")
        : OneOf(Enum.GetNames(values).Where(value => value != "None").ToList());

    MapWord OneOf(List<string> names) =>
        new(name, string.Join('|', names), $"{string.Join(", ", names.SkipLast(1))} or {names[^1]}");
}
