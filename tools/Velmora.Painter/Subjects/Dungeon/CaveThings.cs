namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>Things that stand and hang in the caves.</summary>
sealed class CaveThings : ISubjects
{
    public void AddTo(Album album)
    {
        void Add(string name, Func<Picture> draw, params Ramp[] shining) =>
            album.Add($"cave_things/{name}", () => Gloom.Darken(draw(), shining));

        Add("roots", CavePlants.Roots);
        Add("fern", CavePlants.Fern);
        foreach (var (name, first, second) in new[] { ("caps-red", Berry, Sky), ("caps-blue", Sky, Berry) })
            Add(name, () => CavePlants.Caps(first, second), Sky, Water);
        foreach (var (name, ramp) in new[] { ("crystals-violet", Violet), ("crystals-blue", Sky) })
            Add(name, () => CaveStones.Crystals(ramp), Sky, Water, Violet);
        Add("basalt", () => CaveFires.Basalt(glow: 1, 58, 36, 70, 30), Ember);
        Add("basalt-low", () => CaveFires.Basalt(glow: -1, 34, 50, 26, 18), Ember);
        Add("kitten", CaveStones.Kitten);
        Add("roost", Roost);
        Add("stairs", CaveStones.Stairs);
        Add("nightcaps", CavePlants.Nightcaps, Sky, Water);
        Add("kettle", CaveFires.Kettle, Ember, Gold);
        Add("skulls", CaveFires.Skulls, Ember);
        Add("column", () => CaveStones.Column(isBroken: false));
        Add("column-broken", () => CaveStones.Column(isBroken: true));
        Add("lava", CaveFires.FurnaceLava, Ember, Gold);
        Add("lava-river", CaveFires.LavaRiver, Ember, Gold);
    }

    /// <summary>Bats that sleep, hanging from the roof.</summary>
    static Picture Roost()
    {
        var fig = Standing(80, 92, 88);
        // the branch from which they hang, on two ropes from the roof
        foreach (var side in Sides)
            fig.Part(Tube((side * 28, -78, 1.2), (side * 28, -41, 1.2)), Wood);
        fig.Part(Tube((-33, -41, 2.4), (33, -41, 2.4)), Wood);
        foreach (var (x, fur) in new[] { (-20, Plum), (0, Violet), (20, Plum) })
        {
            // ears, head, folded wings
            foreach (var side in Sides)
                fig.Part(Polygon([(x + side * 2, -9), (x + side * 5, -1), (x + side * 6, -9)], 1), fur);
            fig.Part(Ellipse(x, -11, 6, 5.4, 2.3), fur);
            fig.Part(
                Polygon([(x - 4, -38), (x + 4, -38), (x + 8, -26), (x + 5, -15), (x - 5, -15), (x - 8, -26)], 2.4),
                fur,
                contact: 1
            );
            fig.Stroke([(x, -37), (x, -16)], fur, Line, 0.6);
            // closed eyes, and the feet on the branch
            fig.Stamp(x - 3, -11, ["KK.KK"]);
            fig.Stamp(x - 3, -42, ["kk.kk", "kk.kk"]);
        }
        return fig.Image();
    }
}
