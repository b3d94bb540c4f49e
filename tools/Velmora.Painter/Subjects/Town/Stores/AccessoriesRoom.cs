using static Velmora.Painter.Subjects.Town.Stores.StoreRoom;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The accessories store, inside the hollow tree.</summary>
sealed class AccessoriesRoom : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddRoom("accessories_room", (TrunkWall, 128), Grain, step: (Plum, Line), mat: Gold);
        album.Add("accessories_room/floor", TreeRings);
    }

    static Tone Grain(double x, double y)
    {
        var vein = Floor(x / 16);
        return (Soil, Mod(x + 3 * Sin(y * PI / 32 + vein * 2.4), 16) < 1 && Mod(y + vein * 57, 64) < 46 ? Shade : Line);
    }

    static Tone TrunkWall(double x, double y)
    {
        var vein = Floor(x / 16);
        var isGrain = Mod(x + 3 * Sin(y / 13 + vein * 2.4), 16) < 1 && Mod(y + vein * 57, 50) < 38;
        return (Soil, isGrain || y > 60 ? Line : Shade);
    }

    /// <summary>The floor of the accessories store: a tree's rings and a crack.</summary>
    static Picture TreeRings()
    {
        const int wide = 11 * Tile;
        const int high = 7 * Tile;
        return Draw(
            wide,
            high,
            (x, y) =>
            {
                var (u, v) = (x - wide / 2, y - high / 2);
                var reach = Hypot(u, v / 0.8) + 2.6 * Sin(Atan2(v, u) * 5);
                var isCrack = u > 74 && Abs(v - u * 0.36) < 0.8;
                return (Plum, isCrack || (reach > 12 && Mod(reach, 22) < 1.5) ? Line : Shade);
            }
        );
    }
}
