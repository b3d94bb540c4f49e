using Velmora.Painter.Subjects.Dungeon;

namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// A plate in the floor with two rows of three spikes. At rest it shows dark holes; they glow as a warning; then the
/// spikes stand high over the shaded plate.
/// </summary>
sealed class FloorSpikes : ISubjects
{
    /// <summary>Spikes that stick out less than this are still in their holes, and glow.</summary>
    const double HoleDepth = 5;

    /// <summary>How far the spikes stick out of the floor in each picture.</summary>
    static readonly (string Name, double Out)[] spikes =
    [
        ("down", 0),
        ("tips", 3),
        ("low", 7),
        ("up", 16),
        ("high", 18),
    ];

    /// <summary>The spikes of each depth of the dungeon, where the plates match the floor.</summary>
    static readonly (Ramp Plate, Ramp Blade)[] dungeonSpikes =
    [
        (Pine, Steel),
        (Plum, Petal),
        (Stone, Sky),
        (Soil, Ember),
    ];

    /// <summary>The places of the spikes, the back row first.</summary>
    static readonly (int X, int Y)[] places = [(-9, -5), (0, -5), (9, -5), (-9, 6), (0, 6), (9, 6)];

    public void AddTo(Album album)
    {
        foreach (var (name, height) in spikes)
        {
            album.Add($"floor_spike/{name}", () => Draw(height));
            foreach (var (depth, (plate, blade)) in dungeonSpikes.Index())
                album.Add(
                    $"{Depths.Sheet("dungeon_spike", depth)}/{name}",
                    () => Draw(height).Swapped((Stone, plate), (Steel, blade))
                );
        }
    }

    static Picture Draw(double height)
    {
        var fig = new Figure(40, 52, origin: (20, 32));
        var isOut = height > 10;
        PaintPlate(fig, isOut ? Shade : Light);
        foreach (var (x, y) in places)
            if (height is > 0 and < HoleDepth)
                PaintWarning(fig, x, y);
            else
                fig.Fill(Ellipse(x, y, 3.4, 2), Ink, Shade);
        if (height >= HoleDepth)
            foreach (var (x, y) in places)
                PaintSpike(fig, x, y, height, light: isOut ? 0.3 : 0);
        return fig.Image().LyingAt(20, 32);
    }

    static void PaintPlate(Figure fig, int step)
    {
        fig.Part(Ellipse(0, 1, 15.4, 13.4, 5), Stone, flat: Shade);
        fig.Part(Ellipse(0, 0, 15.4, 13, 5), Stone, flat: Base, seam: Seam.Shade);
        fig.Fill(Ellipse(0.4, 0.6, 14, 11.6, 5), Stone, step);
    }

    /// <summary>Paints a glowing hole, out of which the tip of a spike looks.</summary>
    static void PaintWarning(Figure fig, double x, double y)
    {
        fig.Fill(Ellipse(x, y, 4.4, 3.6), Berry, Base);
        fig.Fill(Ellipse(x, y, 3.4, 2), Berry, Line);
        fig.Fill(Polygon([(x - 2, y + 1), (x, y - 3), (x + 2, y + 1)], 1), Cream, Shine);
    }

    static void PaintSpike(Figure fig, double x, double y, double height, double light)
    {
        var half = Min(3.4, 1 + height / 3);
        fig.Part(Polygon([(x - half, y), (x, y - height), (x + half, y)], 1.2), Steel, light: light, glossy: true);
    }
}
