namespace Velmora.Painter.Subjects.Interface;

/// <summary>Icons of what a hero collects on his way, and of what he meets there.</summary>
sealed class PlayIcons : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("icons/coin", () => Alone(Props.Treasures.Coin().Image()));
        album.Add("icons/gem", Gem);
        album.Add("icons/money", Money);
        album.Add("icons/heart", Heart);
        album.Add("icons/heart_empty", EmptyHeart);
        album.Add("icons/heart_gold", () => Heart().Swapped((Berry, Gold)));
        album.Add(
            "icons/heart_gold_empty",
            () => Changed(EmptyHeart(), tone => tone.Step == Line ? (Gold, Shade) : tone)
        );
        album.Add("icons/chest", () => Alone(Props.WoodenChest.Draw("shut")));
        album.Add("icons/bush", () => Alone(Places.Trees.BerryBush()));
        album.Add("icons/slime", Slime);
        album.Add("icons/xp", () => Star(Sky));
        album.Add("icons/star", () => Star(Gold));
        album.Add("icons/star_empty", () => Changed(Star(Gold), tone => (Ink, tone.Step)));
    }

    /// <summary>Makes an icon of a thing in the world, without its rim and ground.</summary>
    static Picture Alone(Picture picture)
    {
        var cut = picture.Trimmed();
        return new(cut.Width, cut.Height, (x, y) => cut[x, y]);
    }

    /// <summary>Changes a picture's tones.</summary>
    static Picture Changed(Picture picture, Func<Tone, Tone> change) =>
        new(
            picture.Width,
            picture.Height,
            (x, y) => ToneOf(picture[x, y]) is { } tone ? Colour(change(tone)) : Rgba.Clear
        );

    /// <summary>A slime without its sprout.</summary>
    public static Picture Slime() => Alone(Slimes.Blue("rest").Crop(9, 21, 38, 45));

    public static Picture Gem() => Alone(Props.Treasures.Gem().Image());

    /// <summary>Both currencies: a coin and a gem.</summary>
    static Picture Money()
    {
        var coin = Alone(Props.Treasures.Coin().Image());
        var money = new Picture(24, 21);
        money.Add(coin, 5, 0);
        money.Add(coin, 0, 6);
        money.Add(Gem(), 12, 6);
        return money;
    }

    static Picture Heart() => Alone(Props.Treasures.Heart().Image());

    static Picture EmptyHeart() => Changed(Heart(), tone => (Ink, tone == (Berry, Line) ? Line : Base));

    public static Picture Star(Ramp ramp)
    {
        var icon = new Icon(17, 17);
        icon.Polygon(ramp, StarCorners(8.5, 9.1, 8.8, 4.42), edge: 1, seam: false);
        icon.Clean(1);
        return icon.Image();
    }
}
