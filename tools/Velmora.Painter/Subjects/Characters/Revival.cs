namespace Velmora.Painter.Subjects.Characters;

/// <summary>A fallen hero's ghost, and the light in which the hero comes back to life.</summary>
sealed class Revival : ISubjects
{
    /// <summary>
    /// Half the width of the light and its height, frame by frame. In the sixth frame the hero stands there again.
    /// </summary>
    static readonly (double Wide, int High)[] beam =
    [
        (2, 30),
        (4, 60),
        (9, 84),
        (14, 88),
        (17, 88),
        (18, 88),
        (16, 88),
        (10, 88),
        (4, 88),
        (1, 88),
    ];

    const int LightWidth = 56;
    const int LightHeight = 96;

    /// <summary>The row on which the light stands.</summary>
    const int LightGround = LightHeight - 8;

    public void AddTo(Album album)
    {
        album.Add("hero/ghost-dog", () => Ghost(new Dog()));
        album.Add("hero/ghost-cat", () => Ghost(new Cat()));
        foreach (var (frame, (wide, high)) in beam.Index())
        {
            album.Add($"revive_behind/{frame + 1}", () => LightBehind(wide, high));
            album.Add($"revive_front/{frame + 1}", () => LightInFront(wide, frame));
        }
    }

    /// <summary>The fallen hero's ghost: pale and content, with a halo and a wisp for legs.</summary>
    static Picture Ghost(Animal animal)
    {
        var pale = new Skin
        {
            Fur = Steel,
            Muzzle = Cream,
            Ear = Steel,
            EarLining = Violet,
        };
        var fig = new Figure { Dx = Layers.Middle };
        var wisp = Tube((0, 34, 7), (0.5, 39, 6), (3.5, 43, 3.6), (8, 44.6, 1.4));
        fig.Part(wisp, Steel, light: 0.3);
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 8, 35, 3, 2.4, turn: side * 20), Steel, light: 0.35);
        fig.Dy = 20;
        animal.PaintHead(fig, View.Front, pale, Face.Happy, ear: 0.5);
        fig.Dy = 0;
        fig.Part(Without(Ellipse(0, 2.6, 8, 2.6), Ellipse(0, 2.6, 5.6, 1)), Gold, glossy: true, light: 0.2);
        var picture = fig.Image();
        return new Picture(
            fig.Width,
            fig.Height,
            (x, y) => picture[x, y] with { A = (byte)(picture[x, y].A * 0.85) }
        ).At(Layers.Middle, Layers.Ground);
    }

    /// <summary>Shafts of light that stand on the ground, the middle ones brightest and highest.</summary>
    static Picture LightBehind(double wide, int high) =>
        new Picture(
            LightWidth,
            LightHeight,
            (x, y) =>
            {
                var (dx, dy) = (Abs(x + 0.5 - LightWidth / 2.0), y + 0.5 - LightGround);
                // a shaft is three pixels wide, and every second one is shorter
                var shaft = Floor(dx / 3);
                var top = high - shaft * 5 - shaft % 2 * 9;
                bool IsIn(double width) => dx < width && dy < Sqrt(width * width - dx * dx) * 0.3 && dy > -top;

                return IsIn(wide * 0.45) ? Colour(White, Line, 235)
                    : IsIn(wide * 0.8) ? Colour(Gold, Shine, 215)
                    : IsIn(wide) ? Colour(Gold, Light, 170)
                    : Hypot(dx / (wide + 6), dy / (wide * 0.3 + 2)) < 1 ? Colour(Gold, Light, 120)
                    : Rgba.Clear;
            }
        ).At(LightWidth / 2.0, LightGround);

    /// <summary>Sparks that rise in front of the revived hero.</summary>
    static Picture LightInFront(double wide, int frame)
    {
        var fig = Standing(LightWidth, LightHeight, LightGround);
        string[] large = ["..y..", "..Y..", "yYWYy", "..Y..", "..y.."];
        string[] small = [".Y.", "YWY", ".Y."];
        for (var spark = 0; spark < 7; spark++)
        {
            // each spark starts a little later than the one before it, and climbs faster and faster
            var age = frame - spark * 0.7;
            if (age is < 0 or > 6)
                continue;
            var x = (spark * 5 % 7 - 3) * (wide * 0.2 + 3);
            fig.Stamp(x, -6 - age * 5 - age * age, age < 4 ? large : small);
        }
        return fig.Image();
    }
}
