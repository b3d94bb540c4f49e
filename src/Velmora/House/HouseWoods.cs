using Velmora.World.Landscapes;

namespace Velmora.House;

/// <summary>
/// Crown beside crown around a house's garden, and between them the way to its door and a few glades. Only along such open
/// ground do they stand singly: further off they are one picture that repeats. All in art pixels, as the garden is.
/// </summary>
sealed class HouseWoods(
    (int Left, int Top, int Right, int Bottom) garden,
    int door,
    IReadOnlyList<(int X, int Y)> glades
)
{
    /// <summary>How far apart crowns stand, as in the far woods.</summary>
    const int Across = 36;
    const int Down = 18;

    /// <summary>No wood ends in a straight line.</summary>
    const int Ragged = 12;

    /// <summary>So far from open ground crowns still get light.</summary>
    const int Lit = 44;

    /// <summary>And so far they stand singly.</summary>
    const int Deep = 150;

    /// <summary>From the middle of the way to the crowns beside it.</summary>
    const int Way = 50;

    /// <summary>A fir's tip stands so far above the other crowns. None hides what lies behind it.</summary>
    const int FirsRise = 48;

    /// <summary>Half of a glade.</summary>
    static readonly Vector2 glade = new(122, 84);

    static readonly string[] leafy = ["0", "1", "2", "3"];

    /// <summary>All crowns, from back to front.</summary>
    public IEnumerable<(string Picture, int X, int Y)> Crowns()
    {
        for (var row = (garden.Top - Deep) / Down; row <= (garden.Bottom + Deep) / Down; row++)
        for (var column = (garden.Left - 2 * Deep) / Across; column <= (garden.Right + 2 * Deep) / Across; column++)
        {
            var x = column * Across + (row & 1) * Across / 2 + (int)(Chance.Of(column, row, 1) * Ragged) - Ragged / 2;
            var y = row * Down + (int)(Chance.Of(column, row, 2) * Ragged) - Ragged / 2;
            var away = AwayFromOpen(x, y);
            if (away is <= 0 or >= Deep)
                continue;
            var kind = Kind(column, row, mayRise: AwayFromOpen(x, y - FirsRise) > 0);
            yield return ($"house_woods/{kind}-{(away < Lit ? 1 : 2)}", x, y);
        }
    }

    static string Kind(int column, int row, bool mayRise)
    {
        // Firs keep together, four crowns across and eight lines down.
        var isGrove = Chance.Of(column >> 2, row >> 3, 3) < 0.3f;
        return Chance.Of(column, row, 4) switch
        {
            var chance when mayRise && chance < (isGrove ? 0.7f : 0.08f) => "fir",
            > 0.95f => "4",
            _ => leafy[(int)(Chance.Of(column, row, 5) * leafy.Length)],
        };
    }

    /// <summary>How far a crown stands from what shall be seen; below zero it would cover some of it.</summary>
    float AwayFromOpen(int x, int y)
    {
        var away = new Vector2(
            Math.Max(garden.Left - x, x - garden.Right),
            Math.Max(garden.Top - y, y - garden.Bottom)
        );
        var nearest = Math.Max(away.X, away.Y) < 0 ? -1 : Vector2.Max(away, Vector2.Zero).Length();
        if (y > garden.Bottom)
            nearest = Math.Min(nearest, Math.Abs(x - door) - Way);
        foreach (var (middle, centre) in glades)
            nearest = Math.Min(nearest, ((new Vector2(x - middle, y - centre) / glade).Length() - 1) * glade.Y);
        return nearest;
    }
}
