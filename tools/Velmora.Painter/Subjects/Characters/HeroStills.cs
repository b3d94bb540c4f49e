namespace Velmora.Painter.Subjects.Characters;

/// <summary>Draws heroes for screens. Each size is drawn anew, so that lines stay one pixel wide.</summary>
static class HeroStills
{
    /// <summary>Adds the figure for the choice of a hero and for dialogues.</summary>
    public static void AddFigure(Album album, string name, Animal animal, Skin skin)
    {
        album.Add($"{name}/large", () => Large(animal, skin, new()));
        album.Add($"{name}/large-idle", () => Large(animal, skin, Layers.BreathOut));
        album.Add($"{name}/large-blink", () => Large(animal, skin, new() { Face = Face.Blink }));
        for (var step = 0; step < Hop.Steps; step++)
        {
            var pose = Hop.Of(View.Front, step);
            album.Add($"{name}/large-hop-{step + 1}", () => Large(animal, skin, pose));
        }
        album.Add($"{name}/portrait", () => Portrait(animal, skin));
    }

    static Picture Large(Animal animal, Skin skin, Pose pose)
    {
        const double scale = 2.28;
        return Whole(animal, skin, pose, null, 100, 108, scale, (50 - Layers.Middle * scale, 103 - 46.8 * scale))
            .At(50, 103);
    }

    static Picture Portrait(Animal animal, Skin skin)
    {
        const double scale = 1.72;
        var head = animal is Dog ? 33 : 36;
        return Whole(animal, skin, new(), null, 64, 64, scale, (32 - Layers.Middle * scale, head - 20 * scale));
    }

    /// <summary>The hero in a large golden ring, for celebrations.</summary>
    public static Picture Medal(Animal animal, Skin skin, Hats.Hat? hat)
    {
        const double scale = 2.28;
        const int radius = 50;
        var head = hat is null ? 53 : 60;
        var origin = (radius - Layers.Middle * scale, head - 20 * scale);
        var hero = Whole(animal, skin, new(), hat, 2 * radius, 2 * radius, scale, origin);
        return new(
            2 * radius,
            2 * radius,
            (x, y) =>
                Hypot(x + 0.5 - radius, y + 0.5 - radius) switch
                {
                    >= radius => Rgba.Clear,
                    >= radius - 1.2 => Colour(Gold, Line),
                    >= radius - 2.6 => Colour(Gold, Shine),
                    >= radius - 4.6 => Colour(Gold, Base),
                    >= radius - 5.8 => Colour(Gold, Line),
                    _ when hero[x, y].A > 0 => hero[x, y],
                    > radius - 12 when x + y > 2 * radius => Colour(FeltMint, Base),
                    _ => Colour(FeltMint, Light),
                }
        );
    }

    static Picture Whole(
        Animal animal,
        Skin skin,
        Pose pose,
        Hats.Hat? hat,
        int width,
        int height,
        double scale,
        (double X, double Y) origin
    )
    {
        var body = new Figure(width, height, scale, origin) { Dx = Layers.Middle };
        Body.Paint(body, animal, View.Front, skin, pose);
        var head = new Figure(width, height, scale, origin) { Dx = Layers.Middle };
        animal.PutHead(head, View.Front, skin, pose, hat);
        return Picture.Layered(body.Image(), head.Image());
    }

    /// <summary>The hero's head in a disc, for the level ring.</summary>
    public static Picture Icon(Animal animal, Skin skin, Hats.Hat? hat)
    {
        const int size = 28;
        const double radius = size / 2.0;
        var (scale, down) = animal is Dog ? (0.84, 1.2) : (0.8, 2.2);
        var scarf = new Figure(size, size, scale, (radius, radius + down));
        scarf.Part(Ellipse(0, 12.6, 9, 3), skin.Scarf ?? skin.Fur);
        var head = new Figure(size, size, scale, (radius, radius + down));
        animal.PaintHead(head, View.Front, skin with { NarrowEyes = true }, Face.Open, 0);
        hat?.Invoke(head, View.Front, animal, skin);

        static double Reach(int x, int y) => Hypot(x + 0.5 - radius, y + 0.5 - radius);
        var disc = new Picture(
            size,
            size,
            (x, y) => Colour(FeltMint, Reach(x, y) > radius - 3.2 && x + y > size ? Base : Light)
        );
        var picture = Picture.Layered(disc, scarf.Image(), head.Image());
        return new(
            size,
            size,
            (x, y) =>
                Reach(x, y) switch
                {
                    >= radius => Rgba.Clear,
                    >= radius - 1.05 => Colour(Plum, Line),
                    _ => picture[x, y],
                }
        );
    }
}
