namespace Velmora.World;

/// <summary>
/// Shows a place as it looks in a season, with the pictures and colours that sheets have under the season's name.
/// Things without them look the same all year.
/// </summary>
/// <param name="name">The word by which the sheets know the season, such as "autumn".</param>
public class Season(string name, PictureBook pictures)
{
    readonly Dictionary<Subject, int> palettes = [];
    readonly Dictionary<Picture, Picture> changed = [];
    readonly Dictionary<Picture, Picture> dyed = [];

    public virtual void PutOn(SceneObject place)
    {
        foreach (var map in place.FindAllBelow<TileMap>())
            PutOn(map);
        foreach (var scrolling in place.FindAllBelow<ScrollingPicture>())
            scrolling.Picture = Dyed(scrolling.Picture!);
        PutOnThings(place);
    }

    /// <summary>
    /// Changes the ground to this season. A map may be changed only once, because its tiles are replaced.
    /// </summary>
    internal void PutOn(TileMap map) => map.Dress(picture => (Dyed(picture), 0));

    /// <summary>Changes everything in a place but its ground.</summary>
    internal void PutOnThings(SceneObject place)
    {
        foreach (var sprite in place.FindAllBelow<Sprite>())
            if (sprite.Picture is { } picture)
                PutOn(sprite, picture);
    }

    protected virtual void PutOn(Sprite sprite, Picture picture)
    {
        var other = Changed(picture);
        if (other != picture)
            sprite.Picture = other;
        if (PaletteOf(other) is not 0 and var palette)
            sprite.Palette = palette;
    }

    /// <summary>The season's colours for something that is recoloured anyway, such as a window.</summary>
    public IEnumerable<ColorSwapColors> ColorsOf(Subject subject) =>
        ColorSwapColors.Of(subject.Colors.GetValueOrDefault(name, []));

    /// <summary>
    /// Finds the picture's version for this season: its name ends with the season's, or it lies in a sheet whose name
    /// does. A picture without such a version stays as it is.
    /// </summary>
    Picture Changed(Picture picture)
    {
        if (changed.TryGetValue(picture, out var other))
            return other;
        string[] names = [$"{picture.Name}-{name}", picture.Name.Replace("/", $"_{name}/")];
        return changed[picture] = Array.Find(names, pictures.Has) is { } found ? pictures[found] : picture;
    }

    /// <summary>
    /// The picture in the season's colours. Ground fills the window, so it is painted anew: a palette would cost time
    /// for each pixel.
    /// </summary>
    internal Picture Dyed(Picture picture)
    {
        if (dyed.TryGetValue(picture, out var other))
            return other;
        other = Changed(picture);
        var subject = pictures.SubjectOf(other);
        return dyed[picture] = subject.Colors.ContainsKey(name) ? subject.Dyed(name).Of(other) : other;
    }

    int PaletteOf(Picture picture)
    {
        var subject = pictures.SubjectOf(picture);
        if (!palettes.TryGetValue(subject, out var palette))
        {
            palette = ColorSwapTool.PaletteFor(picture, [.. ColorsOf(subject)]);
            palettes[subject] = palette;
        }
        return palette;
    }
}
