using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>An owl statue on 2 x 2 cells. It wakes when the puzzle in front of it is solved.</summary>
sealed class OwlStatue : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var mood in Enum.GetValues<OwlMood>())
            album.Add($"owl_statue/{mood.ToString().ToLowerInvariant()}", () => Draw(mood));
        album.Add("owl_statue/spark", () => Air.Bits(".Y.", "YWY", ".Y."));
        album.AddDust("owl_statue", Stone);
        album.Add("owl_light/ring", LampLight);
    }

    static Picture Draw(OwlMood mood)
    {
        var fig = Standing(80, 88, 84);
        PaintPlinth(fig, mood);
        PaintBody(fig, mood);
        PaintHead(fig, mood);
        PaintMoss(fig);
        // The statue is placed by the upper left of its cells.
        return fig.Image().At(40 - 16, 84 - 32);
    }

    /// <summary>Returns how far the head rises, because an owl stretches when it hoots.</summary>
    static double Stretch(OwlMood mood) => mood.IsHooting ? -1.5 : 0;

    /// <summary>Paints the plinth, whose sign lights up.</summary>
    static void PaintPlinth(Figure fig, OwlMood mood)
    {
        fig.Part(Box(-26, -14, 26, -1, 2), Stone, flat: Shade);
        fig.Part(Box(-28, -19, 28, -12, 2), Stone, flat: Base);
        fig.Fill(Box(-28, -19, 28, -17), Stone, Light);
        fig.Part(Ellipse(0, -6.5, 6, 4.6), mood.IsAwake ? Gold : Steel, glossy: true);
    }

    /// <summary>Paints body and wings.</summary>
    static void PaintBody(Figure fig, OwlMood mood)
    {
        fig.Part(Ellipse(0, -36 + Stretch(mood) * 0.4, 20, 21, 2.3), Stone, contact: 2);
        for (var row = 0; row < 3; row++)
        for (var feather = -2; feather <= 2; feather++)
            if (Abs(feather) + row < 4)
                fig.Fill(Arc(feather * 6 + row % 2 * 3, -36 + row * 6, 2.6, 2.2, 20, 160, 0.6), Stone, Shade);
        foreach (var side in Sides)
        {
            var lift = mood.IsHooting ? 8 : 0;
            fig.Part(
                Tube(
                    (side * 17, -44, 5),
                    (side * (18 + lift * 0.6), -32 - lift, 5.4),
                    (side * (15 + lift), -22 - lift, 2.4)
                ),
                Stone,
                light: -0.15
            );
        }
    }

    /// <summary>Paints ears, head, eyes and beak.</summary>
    static void PaintHead(Figure fig, OwlMood mood)
    {
        var up = Stretch(mood);
        foreach (var side in Sides)
            fig.Part(Polygon([(side * 6, -68 + up), (side * 19, -78 + up), (side * 19, -60 + up)], 2), Stone);
        fig.Part(Ellipse(0, -60 + up, 20, 14, 2.3), Stone, contact: 2, light: 0.1);
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 8.4, -60 + up, 8, 8), mood.IsAwake ? Gold : Stone, flat: Light);
            var eye = mood switch
            {
                OwlMood.Asleep => new[] { "K......K", ".KK..KK.", "...KK..." },
                OwlMood.Peeks => ["........", "KKKKKKKK", ".KYYYYK.", "..KKKK.."],
                _ => ["..KKKK..", ".KKWWKK.", "KKKWWKKK", "KKKKKKKK", ".KKKKKK.", "..KKKK.."],
            };
            fig.StampMiddle(side * 8.4, -59 + up, eye);
        }
        fig.Part(Polygon([(-3.4, -57 + up), (3.4, -57 + up), (0, -50 + up)], 1.4), Ember);
    }

    static void PaintMoss(Figure fig)
    {
        foreach (var (x, y, width) in new[] { (-22, -19, 6.0), (20, -2, 6), (12, -73, 4.4) })
        {
            fig.Part(Ellipse(x, y, width, 2.6), Leaf, flat: Base);
            fig.Fill(Ellipse(x - 1, y - 0.8, width * 0.6, 1.2), Leaf, Light);
        }
    }

    /// <summary>
    /// A ring of light that runs over the ground when an owl wakes; the clip begins with a small one.
    /// </summary>
    static Picture LampLight() =>
        Picture
            .Glow(
                196,
                132,
                (0.82, Rgba.Clear),
                (0.9, Faint(Gold, Shine, 25)),
                (0.96, Faint(Gold, Shine, 70)),
                (1, Faint(Gold, Light, 45))
            )
            .At(98, 66);
}
