using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>
/// The woods around the house's garden: the Forest's tree crowns after sunset, with taller firs among them. They are
/// darker than the lawn, but each crown stays recognisable.
/// </summary>
sealed class WoodsAtDusk : ISubjects
{
    const int LeafyCrowns = 4;

    static readonly Season[] seasons =
    [
        new(
            "",
            [(Pine, 0), (Pine, 1), (Pine, 2), (Leaf, 2), (Leaf, 3)],
            [(Pine, 0), (Pine, 1), (Leaf, 1), (Leaf, 2), (Leaf, 3)],
            [(Pine, 0), (Pine, 1), (Pine, 2), (Leaf, 2), (Leaf, 3)],
            [(Pine, 0), (Leaf, 0), (Leaf, 1), (Leaf, 2), (Leaf, 3)],
            [(Pine, 0), (Pine, 1), (Leaf, 1), (Pine, 2), (Pine, 3)],
            [(Plum, 0), (Plum, 1), (Petal, 0), (Petal, 1), (Petal, 2)]
        ),
        new(
            "-halloween",
            [(Ink, 0), (Stage, 0), (Stage, 1), (Stage, 2), (Stage, 3)],
            [(Ink, 0), (Plum, 0), (Plum, 1), (Plum, 2), (Plum, 3)],
            [(Ink, 0), (Violet, 0), (HallViolet, 1), (HallViolet, 3), (Violet, 2)],
            [(Ink, 0), (Plum, 0), (HallViolet, 1), (Plum, 2), (Plum, 3)],
            [(Ink, 0), (Stage, 0), (Plum, 1), (HallViolet, 3), (Violet, 2)],
            [(Wood, 0), (Ember, 0), (Ember, 1), (Ember, 2), (Ember, 3)]
        ),
        new(
            "-christmas",
            [(Pine, 0), (Pine, 1), (Pine, 2), (Pine, 3), (Pine, 4)],
            [(Pine, 0), (HallMoss, 1), (HallMoss, 3), (Steel, 3), (Steel, 4)],
            [(Pine, 0), (HallTeal, 1), (Steel, 1), (Steel, 3), (Steel, 4)],
            [(Pine, 0), (HallMoss, 1), (HallMoss, 4), (Steel, 3), (Steel, 4)],
            [(Pine, 0), (HallTeal, 1), (HallMoss, 3), (Steel, 2), (Steel, 3)],
            [(Steel, 0), (Steel, 1), (Steel, 2), (Steel, 3), (Steel, 4)]
        ),
    ];

    public void AddTo(Album album)
    {
        foreach (var season in seasons)
        {
            album.Add($"house_woods/around{season.Name}", () => Woods.Dim(Woods.Far(season.Wear)));
            album.Add($"house_woods/glade{season.Name}", () => Glade(season));
            foreach (var depth in new[] { 1, 2 })
            {
                // The last crown is in blossom, or has autumn colours.
                for (var k = 0; k <= LeafyCrowns; k++)
                {
                    var variant = k;
                    album.Add(
                        $"house_woods/{variant}-{depth}{season.Name}",
                        () => Far(season.Wear(album[$"crown/{variant % LeafyCrowns}-{depth}"], variant), depth)
                    );
                }
                album.Add($"house_woods/fir-{depth}{season.Name}", () => Far(Fir(album, season, depth), depth));
            }
        }
    }

    /// <summary>Darkens all crowns except those beside the garden, which still get some light.</summary>
    static Picture Far(Picture crown, int depth) => depth == 1 ? crown : Woods.Dim(crown);

    /// <summary>A fir; tree crowns in front hide its foot.</summary>
    static Picture Fir(Album album, Season season, int depth)
    {
        const int over = 34;
        var fir = album[$"fir/{(depth == 1 ? "tall" : "fir")}{(season.Name == "-christmas" ? season.Name : "")}"];
        var crown = album[$"crown/{depth}-2"];
        var (foot, middle) = (fir.Pivot!.Value, crown.Pivot!.Value);
        var picture = new Picture(64, 64 + over);
        picture.Add(season.Wear(fir, depth), 32 - (int)foot.X, over + 46 - (int)foot.Y);
        picture.Add(season.Wear(crown, depth), 32 - (int)middle.X, over + 40 - (int)middle.Y);
        return picture.At(32, over + 36);
    }

    /// <summary>A grassy glade with the trees' shadow along its upper rim. Tree crowns hide its edges.</summary>
    static Picture Glade(Season season)
    {
        var (fig, wobble) = (new Figure(288, 200, origin: (144, 100)), new Hills(12, 26));
        var (ramp, shade) = season.Name switch
        {
            "-halloween" => (Pine, 0),
            "-christmas" => (Steel, 2),
            _ => (Leaf, 1),
        };
        var grass = fig.Mask((x, y) => Hypot(x / 140, y / 96) + 0.1 * wobble.At(x + 200, y + 200) < 0.98).Smoothed();
        fig.Paint(grass, ramp, shade);
        var lit = grass & grass.Shifted(0, 34) & grass.Shifted(16, 0) & grass.Shifted(-16, 0);
        fig.Paint(lit, ramp, shade + 1);
        return fig.Image().At(144, 100);
    }
}
