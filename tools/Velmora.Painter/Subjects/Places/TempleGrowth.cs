namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Plants and fallen things in the temple, by season: on its walls, at their feet, and flat in the lower corners. None
/// of them blocks the way.
/// </summary>
sealed class TempleGrowth : ISubjects
{
    public void AddTo(Album album)
    {
        Add(
            "temple",
            () => album["undergrowth/fern"],
            () => album["berry_bush/plain"],
            () => TempleCorners.Carpet(1, Meadow)
        );
        Add(
            "temple_blossom",
            () => TempleWallFoot.Heap(1, Petal),
            () => TempleWallFoot.PinkBush(album),
            () => TempleCorners.Carpet(2, Petal)
        );
        Add("temple_rain", TempleWallFoot.SnailAtHome, () => album["toadstools/ember"], TempleCorners.Pool);
        Add("temple_harvest", TempleWallFoot.Sheaf, () => album["barrel/apples"], TempleCorners.Windfalls);
        Add(
            "temple_autumn",
            () => TempleWallFoot.Heap(3, Ember, Gold, Wood),
            TempleWallFoot.Pumpkins,
            () => TempleCorners.Carpet(4, Ember, Gold, Wood)
        );
        Add("temple_christmas", TempleWallFoot.SnowyFir, () => album["snowman/snowman"], TempleCorners.Tracks);
        Add(
            "temple_evening",
            () => album["lantern/lantern-evening"],
            TempleWallFoot.NightFlowers,
            () => TempleCorners.Carpet(6, Violet, Gold)
        );

        foreach (var variant in Enumerable.Range(0, 5))
        {
            album.Add($"temple_christmas/creeper-{variant}", () => TempleCorners.Snow(variant));
            album.Add($"temple_evening/creeper-{variant}", () => TempleCorners.Starlight(variant));
        }
        album.Add("temple_blossom/ivy-3", () => TempleHangings.Wisteria(3));
        album.Add("temple_blossom/ivy-4", () => TempleHangings.Wisteria(4));
        album.Add("temple_harvest/ivy-3", () => TempleHangings.Grapes(3));
        album.Add("temple_harvest/ivy-4", () => TempleHangings.Grapes(4));
        album.Add("temple_christmas/ivy-3", () => TempleHangings.Garland(3));
        album.Add("temple_christmas/ivy-4", () => TempleHangings.Garland(4));
        album.Add("temple_evening/ivy-3", () => TempleHangings.Lights(3));
        album.Add("temple_evening/ivy-4", () => TempleHangings.Lights(4));

        void Add(string sheet, Func<Picture> first, Func<Picture> second, Func<Picture> flat)
        {
            album.Add($"{sheet}/lean-0", first);
            album.Add($"{sheet}/lean-1", second);
            album.Add($"{sheet}/heap", flat);
        }
    }
}
