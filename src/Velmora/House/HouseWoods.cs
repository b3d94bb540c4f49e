using Velmora.World.Landscapes;

namespace Velmora.House;

/// <summary>
/// The woods around a house's garden, with the way to its door and a few glades. Treetops stand singly only along such
/// open ground; the woods further away are one repeated picture. All measures are in art pixels, as in the garden.
/// </summary>
sealed class HouseWoods(
    (int Left, int Top, int Right, int Bottom) garden,
    int door,
    IReadOnlyList<(int X, int Y)> glades
)
{
    /// <summary>Distance between two treetops, the same as in the far woods.</summary>
    const int ColumnDistance = 36;
    const int RowDistance = 18;

    /// <summary>How much treetops are out of line, so that no wood ends in a straight line.</summary>
    const int MostShift = 12;

    /// <summary>Treetops within this distance from open ground still get light.</summary>
    const int LitDistance = 44;

    /// <summary>Treetops within this distance from open ground stand singly.</summary>
    const int SingleTreesDistance = 150;

    /// <summary>Distance from the middle of the way to the treetops beside it.</summary>
    const int WayDistance = 50;

    /// <summary>
    /// How far a fir's tip rises above the other treetops. Firs aren't planted where they would hide something.
    /// </summary>
    const int FirsRise = 48;

    /// <summary>Half of a glade's size.</summary>
    static readonly Vector2 halfGlade = new(122, 84);

    static readonly string[] leafy = ["0", "1", "2", "3"];

    /// <summary>What chance decides for each treetop.</summary>
    enum Question
    {
        ShiftX = 1,
        ShiftY,
        IsGroveOfFirs,
        Kind,
        Leaves,
    }

    static float Roll(int column, int row, Question question) => Chance.Of(column, row, (int)question);

    /// <summary>Returns all treetops, from back to front.</summary>
    public IEnumerable<(string Picture, int X, int Y)> Crowns()
    {
        for (
            var row = (garden.Top - SingleTreesDistance) / RowDistance;
            row <= (garden.Bottom + SingleTreesDistance) / RowDistance;
            row++
        )
        for (
            var column = (garden.Left - 2 * SingleTreesDistance) / ColumnDistance;
            column <= (garden.Right + 2 * SingleTreesDistance) / ColumnDistance;
            column++
        )
        {
            var x =
                column * ColumnDistance
                + (row & 1) * ColumnDistance / 2
                + (int)(Roll(column, row, Question.ShiftX) * MostShift)
                - MostShift / 2;
            var y = row * RowDistance + (int)(Roll(column, row, Question.ShiftY) * MostShift) - MostShift / 2;
            var away = AwayFromOpen(x, y);
            if (away is <= 0 or >= SingleTreesDistance)
                continue;
            var kind = Kind(column, row, mayRise: AwayFromOpen(x, y - FirsRise) > 0);
            yield return ($"house_woods/{kind}-{(away < LitDistance ? 1 : 2)}", x, y);
        }
    }

    static string Kind(int column, int row, bool mayRise)
    {
        // Firs stand in groups, four treetops wide and eight rows high.
        var isGrove = Roll(column >> 2, row >> 3, Question.IsGroveOfFirs) < 0.3f;
        return Roll(column, row, Question.Kind) switch
        {
            var chance when mayRise && chance < (isGrove ? 0.7f : 0.08f) => "fir",
            > 0.95f => "4",
            _ => leafy[(int)(Roll(column, row, Question.Leaves) * leafy.Length)],
        };
    }

    /// <summary>Returns how far a treetop is from open ground. Below zero it would cover some of it.</summary>
    float AwayFromOpen(int x, int y)
    {
        var away = new Vector2(
            Math.Max(garden.Left - x, x - garden.Right),
            Math.Max(garden.Top - y, y - garden.Bottom)
        );
        var nearest = Math.Max(away.X, away.Y) < 0 ? -1 : Vector2.Max(away, Vector2.Zero).Length();
        if (y > garden.Bottom)
            nearest = Math.Min(nearest, Math.Abs(x - door) - WayDistance);
        foreach (var (middle, centre) in glades)
            nearest = Math.Min(nearest, ((new Vector2(x - middle, y - centre) / halfGlade).Length() - 1) * halfGlade.Y);
        return nearest;
    }
}
