using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>Things that the townspeople have put in front of their doors.</summary>
sealed class StreetThings : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("bench/bench", Bench);
        album.AddStanding("mailbox/mailbox", Mailbox);
        album.AddStanding("planter/planter", Planter);
        album.Add("picnic/picnic", Picnic);
        album.Add("picket_fence/middle", () => Pickets(endsLeft: false, endsRight: false));
        album.Add("picket_fence/right", () => Pickets(endsLeft: false, endsRight: true));
        album.Add("picket_fence/left", () => Pickets(endsLeft: true, endsRight: false));
        album.Add("picket_fence/alone", () => Pickets(endsLeft: true, endsRight: true));
    }

    /// <summary>A bench, two cells wide.</summary>
    static Picture Bench()
    {
        var fig = Standing(64, 34, 30);
        // feet, back, seat
        foreach (var x in new[] { -26, 22 })
            fig.Part(Box(x, -10, x + 4, 0, 0.8), Steel);
        foreach (var y in new[] { -26, -19 })
            fig.Part(Box(-29, y, 29, y + 5, 1.5), Wood, light: 0.2);
        fig.Part(Polygon([(-28, -12), (28, -12), (30, -6), (-30, -6)], 1.5), Path, contact: 2);
        return fig.Image();
    }

    static Picture Mailbox()
    {
        var fig = Standing(26, 40, 36);
        // post, box, flag, slot
        fig.Part(Box(-2, -18, 2, 0, 0.8), Wood);
        fig.Part(Union(Ellipse(0, -24, 9, 8), Box(-9, -24, 9, -15)), Sky, contact: 1);
        fig.Part(Box(7, -32, 9, -24, 0.6), Berry);
        fig.Part(Box(6, -32, 11, -28, 0.8), Berry);
        fig.Fill(Box(-6, -23, 6, -22), Sky, Line);
        return fig.Image();
    }

    static Picture Planter()
    {
        const double half = 17;
        Tone[] flowers = [(Petal, Light), (Gold, Base), (Berry, Base)];
        var fig = Standing(40, 30, 26);
        fig.Crown([(0, -14, half - 2, 7)], Leaf, 4, 2);
        for (var i = 0; i < 5; i++)
            fig.Stamp(3 - half + i * 6, -21 + i * 5 % 7, [".f.", "fYf", ".f."], new() { ['f'] = flowers[i % 3] });
        // the trough and its rim
        fig.Part(Polygon([(-half, -11), (half, -11), (half - 3, 0), (3 - half, 0)], 2), Stone, contact: 2);
        fig.Part(Box(-half - 1, -12, half + 1, -8, 1), Stone, light: 0.3, contact: 1);
        return fig.Image();
    }

    /// <summary>A picnic: a cake and a basket on a chequered blanket.</summary>
    static Picture Picnic()
    {
        var fig = Standing(64, 40, 34);
        fig.Change(
            fig.Part(Polygon([(-24, -30), (24, -30), (30, 0), (-30, 0)], 1), Berry, smooth: 0),
            dot =>
            {
                var column = Floor((dot.X / (24 + 6 * (dot.Y + 30) / 30) + 1) * 3.5);
                var isPale = Mod(column + Floor((dot.Y + 30) / 6), 2) == 0;
                var step = isPale ? Light : Base;
                return (isPale ? Cream : Berry, dot.Y > -2 ? Shade : step);
            }
        );
        // cake on its plate
        fig.Part(Ellipse(0, -17, 9, 5), Cream, flat: Light, contact: 2);
        fig.Part(Union(Ellipse(0, -23, 6.4, 4.4), Box(-6.4, -23, 6.4, -19)), Petal);
        fig.Part(Ellipse(0, -24, 6, 2.6), Cream);
        fig.Part(Ellipse(0, -26.6, 1.9), Berry);
        // basket
        fig.Part(Box(13, -24, 23, -16, 2), Straw, contact: 1);
        fig.Part(Without(Ellipse(18, -24, 5.5), Ellipse(18, -24, 3.6)), Wood, clip: Above(-24.5));
        return fig.Image();
    }

    /// <summary>One cell of a white fence; its rails continue on sides where the fence doesn't end.</summary>
    static Picture Pickets(bool endsLeft, bool endsRight)
    {
        var fig = Standing(48, 26, 23);
        var (left, right) = (endsLeft ? -14 : -20, endsRight ? 14 : 20);
        // rails, then pickets
        foreach (var y in new[] { -13, -6 })
            fig.Part(Box(left, y, right, y + 3, 0.6), Cream, flat: Base);
        foreach (var x in new[] { -12, -4, 4, 12 })
            fig.Part(
                Polygon([(x - 2.5, -17), (x, -20), (x + 2.5, -17), (x + 2.5, 0), (x - 2.5, 0)], 1),
                Cream,
                light: 0.2
            );
        return fig.Image().Crop(8, 0, 40, 26);
    }
}
