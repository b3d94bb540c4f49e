using static Velmora.TownLife.SpecialEventsManager;

namespace Velmora.TownLife;

/// <summary>
/// Shows a place as it looks in a season: in the pictures, colours and clips that its sheets have under the season's name, at
/// Christmas below snow.
/// </summary>
sealed class Costume(SpecialEventName season)
{
    readonly string name = season.ToString();
    readonly string colors = season.ToString().ToLowerInvariant();
    readonly Dictionary<Subject, int> palettes = [];
    readonly Dictionary<Picture, Picture> changed = [];

    /// <summary>For places that are built anew for each visit.</summary>
    public static Costume OfThisSeason => new(SpecialEventsManager.Instance.currentEvent.eventName);

    static PictureBook Pictures => Game.Current.Pictures;

    public void PutOn(SceneObject place)
    {
        foreach (var map in place.FindAllBelow<TileMap>())
            map.Dress(picture => Changed(picture) is var other ? (other, PaletteOf(other)) : default);
        foreach (var picture in place.FindAllBelow<ScrollingPicture>())
            picture.Palette = PaletteOf(picture.Picture!);
        foreach (var animator in place.FindAllBelow<Animator>())
            if (animator.Subject?.Clips.ContainsKey(name) == true)
                animator.Play(name);
        foreach (var sprite in place.FindAllBelow<Sprite>())
            if (sprite.Picture is { } picture)
                PutOn(sprite, picture);
    }

    void PutOn(Sprite sprite, Picture picture)
    {
        if (season == SpecialEventName.Christmas && CapOf(picture) is { } cap)
            sprite.Object.AddChild("Snow").Add(new Sprite { Picture = cap, Order = sprite.Order + 1 });
        if (Changed(picture) is var other && other != picture)
            sprite.Picture = other;
        if (PaletteOf(other) is not 0 and var palette)
            sprite.Palette = palette;
    }

    /// <summary>What looks different has a picture that ends with the season's name, on the same sheet.</summary>
    Picture Changed(Picture picture)
    {
        if (!changed.TryGetValue(picture, out var other))
            changed[picture] = other = Pictures
                .SubjectOf(picture)
                .Pictures.GetValueOrDefault($"{picture.Name.Split('/')[^1]}-{colors}", picture);
        return other;
    }

    static Picture? CapOf(Picture picture) =>
        Pictures.Subject("snow_cap").Pictures.GetValueOrDefault(Pictures.SubjectOf(picture).Name);

    int PaletteOf(Picture picture)
    {
        var subject = Pictures.SubjectOf(picture);
        if (!palettes.TryGetValue(subject, out var palette))
            palettes[subject] = palette = ColorSwapTool.PaletteFor(picture, [.. ColorsOf(subject)]);
        return palette;
    }

    /// <summary>For what is recoloured anyway: a window shows the season, too.</summary>
    public IEnumerable<ColorSwapColors> ColorsOf(Subject subject) =>
        subject.Colors.GetValueOrDefault(colors, []).Select(pair => new ColorSwapColors(pair));
}
