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
            [(Pine, Line), (Pine, Shade), (Pine, Base), (Leaf, Base), (Leaf, Light)],
            [(Pine, Line), (Pine, Shade), (Leaf, Shade), (Leaf, Base), (Leaf, Light)],
            [(Pine, Line), (Pine, Shade), (Pine, Base), (Leaf, Base), (Leaf, Light)],
            [(Pine, Line), (Leaf, Line), (Leaf, Shade), (Leaf, Base), (Leaf, Light)],
            [(Pine, Line), (Pine, Shade), (Leaf, Shade), (Pine, Base), (Pine, Light)],
            [(Plum, Line), (Plum, Shade), (Petal, Line), (Petal, Shade), (Petal, Base)]
        ),
        new(
            "-halloween",
            [(Ink, Line), (Stage, Line), (Stage, Shade), (Stage, Base), (Stage, Light)],
            [(Ink, Line), (Plum, Line), (Plum, Shade), (Plum, Base), (Plum, Light)],
            [(Ink, Line), (Violet, Line), (HallViolet, Shade), (HallViolet, Light), (Violet, Base)],
            [(Ink, Line), (Plum, Line), (HallViolet, Shade), (Plum, Base), (Plum, Light)],
            [(Ink, Line), (Stage, Line), (Plum, Shade), (HallViolet, Light), (Violet, Base)],
            [(Wood, Line), (Ember, Line), (Ember, Shade), (Ember, Base), (Ember, Light)]
        ),
        new(
            "-christmas",
            [(Pine, Line), (Pine, Shade), (Pine, Base), (Pine, Light), (Pine, Shine)],
            [(Pine, Line), (HallMoss, Shade), (HallMoss, Light), (Steel, Light), (Steel, Shine)],
            [(Pine, Line), (HallTeal, Shade), (Steel, Shade), (Steel, Light), (Steel, Shine)],
            [(Pine, Line), (HallMoss, Shade), (HallMoss, Shine), (Steel, Light), (Steel, Shine)],
            [(Pine, Line), (HallTeal, Shade), (HallMoss, Light), (Steel, Base), (Steel, Light)],
            [(Steel, Line), (Steel, Shade), (Steel, Base), (Steel, Light), (Steel, Shine)]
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
                foreach (var variant in Enumerable.Range(0, LeafyCrowns + 1))
                    album.Add(
                        $"house_woods/{variant}-{depth}{season.Name}",
                        () => Far(season.Wear(album[$"crown/{variant % LeafyCrowns}-{depth}"], variant), depth)
                    );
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
        var foot = fir.Pivot!.Value;
        var middle = crown.Pivot!.Value;
        var picture = new Picture(64, 64 + over);
        picture.Add(season.Wear(fir, depth), 32 - (int)foot.X, over + 46 - (int)foot.Y);
        picture.Add(season.Wear(crown, depth), 32 - (int)middle.X, over + 40 - (int)middle.Y);
        return picture.At(32, over + 36);
    }

    /// <summary>A grassy glade with the trees' shadow along its upper rim. Tree crowns hide its edges.</summary>
    static Picture Glade(Season season)
    {
        var fig = new Figure(288, 200, origin: (144, 100));
        var wobble = new Hills(12, 26);
        var (ramp, shade) = season.Name switch
        {
            "-halloween" => (Pine, Line),
            "-christmas" => (Steel, Base),
            _ => (Leaf, Shade),
        };
        var grass = fig.Mask((x, y) => Hypot(x / 140, y / 96) + 0.1 * wobble.At(x + 200, y + 200) < 0.98).Smoothed();
        fig.Paint(grass, ramp, shade);
        var lit = grass & grass.Shifted(0, 34) & grass.Shifted(16, 0) & grass.Shifted(-16, 0);
        fig.Paint(lit, ramp, shade + 1);
        return fig.Image().At(144, 100);
    }
}
