namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Small signs on the cover that closes around the hero between two places. Each world has a colour of its own for
/// them.
/// </summary>
sealed class Passages : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var (name, sign) in new[] { ("leaf", Leaf()), ("paw", Paw()), ("bear", Bear()), ("note", Note()) })
        {
            album.Add($"passage/{name}", () => Draw(sign, size: 1));
            album.Add($"passage/{name}-near", () => Draw(sign, size: 2));
        }
    }

    static Shape Leaf()
    {
        var blade = Within(Ellipse(-5.5, -2, 12), Ellipse(5.5, 2, 12));
        var vein = Tube((-4, 7, 0.5), (4, -6, 0.5));
        return Union(Without(blade, vein), Tube((-5, 8, 0.8), (-8, 12, 0.8)));
    }

    static Shape Paw()
    {
        var half = Union(Ellipse(0, 3.4, 6.6, 5.2), Ellipse(-8, -2, 2.3, 3), Ellipse(-3, -6.6, 2.5, 3.4));
        return Union(half, Mirrored(half));
    }

    static Shape Bear()
    {
        var half = Union(Ellipse(0, 1.6, 9.4, 8), Ellipse(-6.8, -6, 3.6));
        var face = Union(Ellipse(-3.4, 0, 1.1, 1.4), Ellipse(3.4, 0, 1.1, 1.4), Ellipse(0, 3.4, 1.8, 1.2));
        return Without(Union(half, Mirrored(half)), face);
    }

    static Shape Note() =>
        Union(
            Ellipse(-3, 7, 4.6, 3.4, turn: -20),
            Tube((1, 6, 0.8), (1, -9, 0.8)),
            Tube((1, -8, 1), (6, -4, 1.4), (6, 1, 0.6))
        );

    static Picture Draw(Shape sign, int size)
    {
        var fig = new Figure(28 * size, 28 * size, origin: (14 * size, 14 * size));
        fig.Fill(new Shape((x, y) => sign.At(x / size, y / size)), White);
        return fig.Image().At(14 * size, 14 * size);
    }
}
