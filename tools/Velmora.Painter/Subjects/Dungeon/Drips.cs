using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>Small things that fall from the dungeon's roof now and then: water, a spore, a pebble, a spark.</summary>
sealed class Drips : ISubjects
{
    /// <summary>
    /// The drops that fall at one depth, and their splashes. The rows are pixels, from 1 (shade) to 4 (shine).
    /// </summary>
    readonly record struct Drip(Ramp Ramp, string[] Drop, string[] Splash, string[] WideSplash);

    static readonly string[] ring = [".3..3.", "......", ".3333.", "3....3", ".3333."];
    static readonly string[] wideRing = ["..4....4..", "..........", ".33333333.", "3........3", ".33333333."];
    static readonly string[] crumbs = ["..3..3.", "......."];
    static readonly string[] scatteredCrumbs = ["..3....3..", "3........3"];

    /// <summary>The drops in the forest, among the mushrooms, between the stones and by the fire.</summary>
    static readonly Drip[] drips =
    [
        new(Water, [".4.", ".3.", "332", "322", ".2."], ring, wideRing),
        new(Petal, [".33.", "3433", "2332", ".22."], ring, wideRing),
        new(Stone, [".33.", "3322", ".211"], crumbs, scatteredCrumbs),
        new(Ember, [".4.", "343", "232", ".2."], crumbs, scatteredCrumbs),
    ];

    public void AddTo(Album album)
    {
        void Add(string name, Func<Drip, string[]> rows) =>
            album.AddForEachDepth("drip", (_, depth) => Draw(drips[depth].Ramp, rows(drips[depth])), name);

        Add("drop", drip => drip.Drop);
        // Before it falls, only its lower end looks out of the roof.
        Add("swell", drip => drip.Drop[^2..]);
        Add("splash", drip => drip.Splash);
        Add("splash-wide", drip => drip.WideSplash);
        // An empty picture, for the time before the fall.
        album.AddForEachDepth("drip", (_, _) => new Picture(1, 1).At(0.5, 0), "none");
    }

    static Picture Draw(Ramp ramp, string[] rows) => Air.Bits(rows, ramp).At(rows[0].Length / 2.0, rows.Length - 1);
}
