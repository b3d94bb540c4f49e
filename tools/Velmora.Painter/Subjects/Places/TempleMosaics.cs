namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Mosaics in the middle of a temple, where a lost heart may wait. They are flat, and paler than the characters on
/// them.
/// </summary>
static class TempleMosaics
{
    /// <summary>Half the width of a mosaic. The motif stays within 44 and 38 pixels.</summary>
    const double Wide = 64;

    /// <summary>Half the height of a mosaic.</summary>
    const double High = 56;

    /// <summary>
    /// For each sheet: the colours of the mosaic's field and ring, and a motif for each of the two shapes.
    /// </summary>
    public static readonly (string Sheet, Tone Field, Tone Band, Action<Figure>[] Motifs)[] All =
    [
        ("temple", (Path, Shine), (Path, Base), [ForestMotifs.Paw, ForestMotifs.Sun]),
        ("temple_blossom", (Cream, Shine), (Petal, Light), [ForestMotifs.Rosette, ForestMotifs.Cherry]),
        ("temple_rain", (FeltMint, Shine), (Water, Base), [ForestMotifs.Drop, ForestMotifs.Frog]),
        ("temple_harvest", (Straw, Shine), (Gold, Base), [ForestMotifs.Wheat, ForestMotifs.Apple]),
        ("temple_autumn", (Ember, Shine), (Ember, Light), [ForestMotifs.Maple, ForestMotifs.Acorn]),
        ("temple_christmas", (White, Line), (Water, Light), [ForestMotifs.Flake, ForestMotifs.Fir]),
        ("temple_evening", (HallViolet, Light), (Gold, Light), [ForestMotifs.Star, ForestMotifs.Moon]),
        ("temple_teal", (FeltMint, Shine), (Sky, Base), [ToyMotifs.Ball, ToyMotifs.Boat]),
        ("temple_moss", (FeltButter, Shine), (Meadow, Base), [ToyMotifs.Kite, ToyMotifs.Top]),
        ("temple_rust", (FeltButter, Shine), (Ember, Base), [ToyMotifs.Ball, ToyMotifs.Bear]),
        ("temple_serenade", (HallWine, Base), (Gold, Light), [MusicMotifs.Notes, MusicMotifs.Bell]),
        ("temple_nocturne", (Stage, Base), (Steel, Light), [ForestMotifs.Star, ForestMotifs.Moon]),
        ("temple_waltz", (HallWine, Shade), (Gold, Base), [MusicMotifs.Disc, MusicMotifs.Notes]),
    ];

    /// <param name="isCut">Whether the mosaic has eight corners; otherwise it is round.</param>
    /// <param name="motif">Paints the mosaic's middle.</param>
    public static Picture Mosaic(Tone field, Tone band, bool isCut, Action<Figure> motif)
    {
        var fig = new Figure(2 * (int)Wide + 4, 2 * (int)High + 4, origin: (Wide + 2, High + 2));
        double Reach(double x, double y)
        {
            var (across, down) = (Abs(x / Wide), Abs(y / High));
            return isCut ? Max(Max(across, down), (across + down) * 0.72) : Hypot(across, down);
        }
        Ring(1, (band.Ramp, Max(band.Step - 1, Shade)));
        Ring(0.97, band);
        Ring(0.86, (band.Ramp, Max(band.Step - 1, Shade)));
        Ring(0.83, field);
        // Small stones in the field's colour lie in the ring.
        for (var i = 0; i < 24; i++)
        {
            var angle = i * 15 + 7.5;
            var far = 0.915 / Reach(Cos(Radians(angle)) * Wide, Sin(Radians(angle)) * High);
            var (x, y) = OnEllipse(0, 0, Wide * far, High * far, angle);
            fig.Fill(Ellipse(x, y, 2.2, 2), field);
        }
        motif(fig);
        return fig.Image();

        void Ring(double reach, Tone tone) => fig.Paint(fig.Mask((x, y) => Reach(x, y) < reach), tone);
    }
}
