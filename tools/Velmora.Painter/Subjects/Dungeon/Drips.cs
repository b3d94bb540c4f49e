namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>Small things that fall from the dungeon's roof now and then: water, a spore, a pebble, a spark.</summary>
sealed class Drips : ISubjects
{
    static readonly Ramp[] ramps = [Water, Petal, Stone, Ember];

    static readonly string[][] drops =
    [
        [".4.", ".3.", "332", "322", ".2."],
        [".33.", "3433", "2332", ".22."],
        [".33.", "3322", ".211"],
        [".4.", "343", "232", ".2."],
    ];

    public void AddTo(Album album)
    {
        album.AddForEachDepth("drip", (_, depth) => Stamped(depth, drops[depth]), "drop");
        album.AddForEachDepth("drip", (_, depth) => Stamped(depth, drops[depth][^2..]), "swell");
        album.AddForEachDepth(
            "drip",
            (_, depth) =>
                Stamped(depth, depth < 2 ? [".3..3.", "......", ".3333.", "3....3", ".3333."] : ["..3..3.", "......."]),
            "splash"
        );
        album.AddForEachDepth(
            "drip",
            (_, depth) =>
                Stamped(
                    depth,
                    depth < 2
                        ? ["..4....4..", "..........", ".33333333.", "3........3", ".33333333."]
                        : ["..3....3..", "3........3"]
                ),
            "splash-wide"
        );
        // An empty picture, for the time before the fall.
        album.AddForEachDepth("drip", (_, _) => new Picture(1, 1).At(0.5, 0), "none");
    }

    static Picture Stamped(int depth, string[] rows)
    {
        var (ramp, width) = (ramps[depth], rows[0].Length);
        var fig = new Figure(width, rows.Length);
        var inks = new Inks
        {
            ['1'] = (ramp, Shade),
            ['2'] = (ramp, Base),
            ['3'] = (ramp, Light),
            ['4'] = (ramp, Shine),
        };
        fig.Stamp(0, 0, rows, inks);
        return fig.Image().At(width / 2.0, rows.Length - 1);
    }
}
