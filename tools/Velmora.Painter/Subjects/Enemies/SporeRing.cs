namespace Velmora.Painter.Subjects.Enemies;

/// <summary>The ring of spores around a mushroom that has landed.</summary>
static class SporeRing
{
    /// <summary>
    /// The ring of spores in the course of its life: half its width, and the size of its clouds. It grows until it has
    /// reached the cells around the mushroom.
    /// </summary>
    static readonly (double Half, double Cloud)[] rings =
    [
        (27, 6),
        (38, 7),
        (46, 6.6),
        (51, 5.6),
        (54, 4.2),
        (56, 2.8),
    ];

    /// <summary>The place of each cloud on the ring, in degrees, and its size as a share.</summary>
    static readonly (double Angle, double Size)[] clouds =
    [
        (198, 0.9),
        (232, 1.1),
        (268, 0.86),
        (304, 1),
        (340, 1.14),
        (14, 0.94),
        (50, 0.84),
        (88, 1.16),
        (126, 0.9),
        (162, 1.04),
    ];

    public static void AddTo(Album album)
    {
        foreach (var (number, ring) in rings.Index())
        {
            album.Add($"sleepy_mushroom/behind-{number + 1}", () => Draw(ring, isBehind: true));
            album.Add($"sleepy_mushroom/before-{number + 1}", () => Draw(ring, isBehind: false));
        }
    }

    /// <summary>
    /// Half a ring of clouds around the mushroom's feet. Each half is a picture of its own, so that the mushroom stands
    /// between them, with its cap and its face free.
    /// </summary>
    static Picture Draw((double Half, double Cloud) ring, bool isBehind)
    {
        var fig = new Figure(160, 112, origin: (80, 56));
        foreach (var (angle, size) in clouds)
        {
            var (x, y) = OnEllipse(0, 0, ring.Half, ring.Half * 0.56, angle);
            if (y < 0 == isBehind)
                fig.Paste(Cloud(ring.Cloud * size), x, y);
        }
        return fig.Image().At(80, 56);
    }

    /// <summary>A soft, pale cloud of spores with a violet rim.</summary>
    static Picture Cloud(double radius)
    {
        var fig = new Figure(28, 20, origin: (14, 11));
        fig.Part(
            Union(
                Ellipse(0, 0.6, radius * 1.3, radius * 0.72),
                Ellipse(-radius * 0.62, -radius * 0.3, radius * 0.66),
                Ellipse(radius * 0.5, -radius * 0.42, radius * 0.8, radius * 0.78),
                Ellipse(radius * 1.15, 0.2, radius * 0.5)
            ),
            Violet,
            light: 0.1
        );
        fig.Change(fig.Drawn, dot => (Violet, dot.Step < Base ? dot.Step + 2 : Shine));
        return fig.Image().At(14, 11);
    }
}
