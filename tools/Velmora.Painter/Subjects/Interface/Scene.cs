namespace Velmora.Painter.Subjects.Interface;

/// <summary>Composes a view from the game's own pictures, for screens that show places.</summary>
/// <param name="dye">Changes the colours to another light, such as dusk.</param>
sealed class Scene(Album album, int width, int height, Func<Picture, Picture>? dye = null)
{
    /// <summary>The side of a cell, in pixels.</summary>
    public const int Cell = Places.Edges.Tile;

    readonly Picture view = new(width, height);

    /// <summary>The column at which x is 0.</summary>
    public int Left { private get; init; }

    /// <summary>Changes the colours of upright things; without it they are dyed as the ground is.</summary>
    public Func<Picture, Picture>? StandingDye { private get; init; }

    /// <summary>A view that a method paints.</summary>
    public static Picture Of(
        Album album,
        int width,
        int height,
        Action<Scene> paint,
        Func<Picture, Picture>? dye = null
    )
    {
        var scene = new Scene(album, width, height, dye);
        paint(scene);
        return scene.Image();
    }

    /// <summary>A cell of a picture that consists of many, such as all edges of a path.</summary>
    public static Picture CellOf(Picture cells, int column, int row) =>
        cells.Crop(column * Cell, row * Cell, (column + 1) * Cell, (row + 1) * Cell);

    /// <summary>One of the game's pictures, for scenes that change it before they show it.</summary>
    public Picture this[string name] => album[name];

    public void Fill(Ramp ramp, int step) => Lay(new Picture(width, height, (_, _) => Colour(ramp, step)), 0, 0);

    /// <summary>Lays a flat picture down with its upper left pixel at x, y.</summary>
    public void Lay(Picture picture, int x, int y) => Put(dye is null ? picture : dye(picture), x, y);

    void Put(Picture picture, int x, int y)
    {
        x += Left;
        for (var j = Max(0, -y); j < Min(picture.Height, height - y); j++)
        for (var i = Max(0, -x); i < Min(picture.Width, width - x); i++)
            if (picture[i, j] is { A: > 0 } pixel)
                view[x + i, y + j] = pixel.A == 255 ? pixel : Lit(view[x + i, y + j], pixel);
    }

    /// <summary>
    /// Mixes a translucent colour with the one below. Cards use only palette colours, so the result is the colour
    /// below, a step darker or lighter.
    /// </summary>
    static Rgba Lit(Rgba ground, Rgba light) =>
        ToneOf(ground) is { } tone
            ? Colour(tone.Ramp, Clamp(tone.Step + (light.R + light.G + light.B < 384 ? -1 : 1), Line, Shine))
            : ground;

    public void Lay(string name, int x, int y) => Lay(album[name], x, y);

    /// <summary>Covers a rectangle with cells of a floor.</summary>
    public void Tile(Func<int, int, string> name, int x, int y)
    {
        for (var row = 0; y + row * Cell < height; row++)
        for (var column = 0; x + column * Cell < width; column++)
            Lay(name(column, row), x + column * Cell, y + row * Cell);
    }

    /// <summary>
    /// Adds an upright thing with a shadow and with its feet at x, y. Things in front must be added last.
    /// </summary>
    public void Stand(string name, int x, int y) => Stand(album[name], x, y);

    public void Stand(Picture picture, int x, int y)
    {
        var pivot = picture.Pivot ?? throw new ArgumentException("What has no feet can't stand.");
        // The shadow lies around the foot. It is wider below a crown, but not as wide as a pinwheel's sails.
        const int footHeight = 6;
        var (left, _, right, _) = picture.Bounds();
        var foot = picture.Crop(0, (int)pivot.Y - footHeight, picture.Width, picture.Height).Bounds();
        var half = (right - left + foot.Right - foot.Left) / 4;
        var middle = x + (int)((foot.Right + foot.Left) / 2.0 - pivot.X);
        if (!HasShadow(picture))
            Lay(Picture.Shadow(half * 2 + 12, 12, half + 6, 6, half + 2, 5), middle - half - 6, y - 6);
        if (StandingDye is null)
            Lay(picture, x - (int)pivot.X, y - (int)pivot.Y);
        else
            Put(StandingDye(picture), x - (int)pivot.X, y - (int)pivot.Y);
    }

    /// <summary>Whether a thing has brought its own shadow, as houses do.</summary>
    static bool HasShadow(Picture thing) => thing.Pixels.Any(pixel => pixel is { A: > 0 and < 255 });

    /// <summary>Adds a thing that hangs in the air, with its middle at x, y.</summary>
    public void Hang(string name, int x, int y)
    {
        var picture = album[name].Trimmed();
        Lay(picture, x - picture.Width / 2, y - picture.Height / 2);
    }

    public Picture Image() => view;

    /// <summary>The finished view as a card with round corners.</summary>
    public Picture Card()
    {
        foreach (var (row, back) in new[] { 3, 1, 1 }.Index())
        foreach (var y in new[] { row, height - 1 - row })
            for (var x = 0; x < back; x++)
                view[x, y] = view[width - 1 - x, y] = Rgba.Clear;
        return view;
    }
}
