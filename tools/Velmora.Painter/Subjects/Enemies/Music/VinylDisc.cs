using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>The records that a gramophone throws. They spin, and break into shards.</summary>
sealed class VinylDisc : ISubjects
{
    /// <summary>Pictures of the record, and how far the gloss on it has turned.</summary>
    static readonly (string Name, double Phase)[] turns =
    [
        ("vinyl_disc", 0),
        ("turn-2", 45),
        ("turn-3", 90),
        ("turn-4", 135),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, phase) in turns)
            album.Add($"vinyl_disc/{name}", () => Draw(phase));
        album.Add("vinyl_disc/shard", () => Air.Bits([".33", "321", "22."], Berry));
        album.Add("vinyl_disc/shard-small", () => Air.Bits(["32", "21"], Berry));
        album.Add("vinyl_disc/label", () => Air.Bits([".32", "322", "21."], Gold));
        album.Add("vinyl_disc/streak", () => Air.Bits(["333333"], Berry));
    }

    static Picture Draw(double phase)
    {
        const double radius = 9.4;
        const double high = radius * 0.86;
        var fig = new Figure(48, 40, origin: (24, 20));
        // the record's edge, its surface, two grooves
        fig.Part(Ellipse(0, 1.4, radius, high), Berry, flat: Shade);
        fig.Part(Ellipse(0, 0, radius, high), Berry, flat: Base, seam: Seam.Shade);
        foreach (var share in new[] { 0.8, 0.62 })
            fig.Fill(
                Without(
                    Ellipse(0, 0, radius * share, high * share),
                    Ellipse(0, 0, radius * share - 0.9, high * share - 0.9)
                ),
                Berry,
                Shade
            );
        // the gloss, which turns with the record
        foreach (var (start, step) in new[] { (0, Shine), (180, Light) })
            fig.Fill(
                Within(
                    Ellipse(0, 0, radius - 0.6, high - 0.6),
                    Polygon([
                        (0, 0),
                        OnEllipse(0, 0, 20, 20, start - 125 + phase),
                        OnEllipse(0, 0, 20, 20, start - 98 + phase),
                    ])
                ),
                Berry,
                step
            );
        // label and hole
        fig.Fill(Ellipse(0, 0, radius * 0.42, high * 0.42), Gold, Base);
        fig.Fill(Ellipse(-0.5, -0.6, radius * 0.24, high * 0.2), Gold, Light);
        fig.Fill(Ellipse(0, 0, 0.9, 0.8), Ink, Line);
        return fig.Image().At(24, 20);
    }
}
