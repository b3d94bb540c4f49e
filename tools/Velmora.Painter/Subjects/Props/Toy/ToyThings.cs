using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props.Toy;

/// <summary>Toys on the floor: a drum, a ball, a ship's wheel on a post, and an owl that wakes.</summary>
sealed class ToyThings : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("toy_drum/toy_drum", Drum);
        album.Add("toy_ball/toy_ball", Ball);
        foreach (var (name, turn) in new[] { ("rest", 0.0), ("turn-1", 15), ("turn-2", 30) })
            album.Add($"ships_wheel/{name}", () => ShipsWheel(turn));
        foreach (var mood in Enum.GetValues<OwlMood>())
            album.Add($"wooden_owl/{mood.ToString().ToLowerInvariant()}", () => WoodenOwl(mood));
        album.Add("wooden_owl/spark", () => Air.Bits(".Y.", "YWY", ".Y."));
        album.AddDust("wooden_owl");
    }

    static Picture Drum()
    {
        var fig = Standing(48, 48, 39);
        var drum = Union(Ellipse(0, -5, 14, 5.6, 2.2), Ellipse(0, -18, 14, 5.6, 2.2), Box(-14, -18, 14, -5, 5));
        fig.Part(drum, Sky, glossy: true);
        // the drum's cords, which run up and down around it
        for (var cord = 0; cord < 5; cord++)
        {
            var x = cord * 7 - 14;
            double Upper(int i) => -15.6 - Abs(i) * 0.8;
            fig.Mark(
                Tube(
                    (x, Upper(2 - cord), 0.6),
                    (x + 3.5, -3.4 - Abs(1.5 - cord) * 0.8, 0.6),
                    (x + 7, Upper(1 - cord), 0.6)
                ),
                Cream,
                Light
            );
        }
        // the golden hoops, the skin, the drumstick
        fig.Mark(Within(drum, Without(Box(-20, -7, 20, 9), Ellipse(0, -7.6, 14.6, 5.8, 2.2))), Gold, Base);
        fig.Part(Ellipse(0, -18.6, 14.4, 5.8, 2.2), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -19.2, 12.2, 4.4, 2.2), Cream, flat: Light, seam: Seam.Shade);
        fig.Part(Tube((-7, -21.4, 1.1), (8, -18.4, 1.1)), Wood, contact: 1);
        fig.Part(Ellipse(9, -18.2, 2.2), Berry);
        return fig.Image();
    }

    static Picture Ball()
    {
        const double radius = 12;
        var fig = Standing(48, 48, 39);
        var whole = Ellipse(0, -radius, radius);
        fig.Part(whole, Berry, glossy: true);
        // a white and a blue stripe
        fig.Tint(Within(whole, Polygon([(-4, -30), (3, -30), (6, 0), (-8, 0)])), Cream);
        fig.Tint(Within(whole, Polygon([(7, -30), (30, -30), (30, 0), (11, 0)])), Sky);
        fig.Part(Ellipse(-1, -radius - 8.6, 3, 2), Gold, seam: Seam.Shade);
        return fig.Image();
    }

    static Picture ShipsWheel(double turn)
    {
        const double hub = -22;
        var fig = Standing(56, 56, 48);
        // the post and its foot
        fig.Part(Pillow(-9, -5, 9, 0, 4), Wood);
        fig.Part(Tube((0, -5, 3.2), (0, -20, 3.2)), Wood);
        // spokes that end in handles
        for (var spoke = 0; spoke < 8; spoke++)
        {
            var (x, y) = OnEllipse(0, hub, 16, 16, spoke * 45 + 22.5 + turn);
            fig.Part(Tube((0, hub, 1.2), (x, y, 1.6)), Wood);
        }
        // the rim and the hub
        fig.Part(Without(Ellipse(0, hub, 12), Ellipse(0, hub, 7.8)), Ember, glossy: true, contact: 1);
        fig.Part(Ellipse(0, hub, 3.6), Gold, glossy: true, contact: 1);
        return fig.Image();
    }

    static Picture WoodenOwl(OwlMood mood)
    {
        var up = mood.IsHooting ? -1 : 0;
        var fig = Standing(56, 64, 55);
        // The owl sits on a block.
        fig.Block(0, 0, 26, 8, 6, Wood);
        var trunk = Ellipse(0, -20, 11.6, 12.6, 2.3);
        fig.Part(trunk, Wood, contact: 1);
        // ear tufts, then the head
        foreach (var side in Sides)
            fig.Part(Polygon([(side * 3, -38 + up), (side * 10.6, -43 + up), (side * 10.8, -33 + up)], 1.4), Wood);
        fig.Part(Ellipse(0, -33 + up, 11.6, 8.6, 2.3), Wood, contact: 1);
        // eyes and wings
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 5.2, -33 + up, 4.6, 4.8), mood.IsAwake ? Gold : Cream, flat: Light);
            fig.StampMiddle(side * 5.2, -33 + up, mood == OwlMood.Asleep ? ["K....K", ".KKKK."] : ["KK", "KK"]);
            var tip = mood.IsHooting ? (side * 16, -22, 2.2) : (side * 10.2, -14, 2.2);
            fig.Part(Tube((side * 10.4, -24, 3), tip), Wood, light: -0.15);
        }
        // the beak, the feathers on the breast, and a lamp in the block
        fig.Part(Polygon([(-2, -31 + up), (2, -31 + up), (0, -27 + up)], 1), Ember);
        fig.StampMiddle(0, -18, ["c.c.c", ".c.c.", "c.c.c"], new() { ['c'] = (Wood, Light) });
        fig.Part(Ellipse(0, -4.6, 3, 2.6), mood.IsAwake ? Gold : Steel, glossy: true);
        return fig.Image();
    }
}
