namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>
/// Landmarks of the Toy stages: large toys on two to four cells. In other stages they lie around the playroom, in late
/// light.
/// </summary>
static class ToyLandmarks
{
    /// <summary>Adds a landmark, its further pictures, and its darker version for the playroom.</summary>
    public static void Add(
        Album album,
        string sheet,
        Func<Picture> draw,
        params (string Name, Func<Picture> Draw)[] others
    )
    {
        album.Add($"{sheet}/{sheet}", draw);
        foreach (var (name, drawOther) in others)
            album.Add($"{sheet}/{name}", drawOther);
        album.Add($"{sheet}/late", () => LateLight.On(draw()));
    }
}
