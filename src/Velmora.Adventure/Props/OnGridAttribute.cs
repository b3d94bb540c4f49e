using Velmora.World.Maps;

namespace Velmora.Props;

/// <summary>
/// How the grid knows a sort of things: by a short code that all of them share, by their layer, and by whom they stop.
/// The attribute stands at the class that begins the sort.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OnGridAttribute(string code, Layer layer, Stops stops = Stops.Nothing) : Attribute
{
    float? cost;

    public string Code => code;
    public Layer Layer => layer;
    public Stops Stops => stops;

    /// <summary>
    /// The price of the thing's cell for the path finder. By default, a cell that stops feet is closed.
    /// </summary>
    public float Cost
    {
        get => cost ?? ((stops & Stops.Feet) != 0 ? Location.Impassable : Location.PlainCost);
        set => cost = value;
    }

    /// <summary>
    /// The cells that the thing fills, as columns x rows. A map may say otherwise if the thing has the word "size".
    /// </summary>
    public string Size { get; set; } = "1x1";
    public Growth Growth { get; set; }

    /// <summary>The only sort of place where the thing works, as maps call it; empty if it works everywhere.</summary>
    public string Place { get; set; } = "";
}
