using Velmora.World.Landscapes;

namespace Velmora.UI;

/// <summary>Tree crowns that fill the window behind the screens before the first stage.</summary>
public sealed class Grove : Widget
{
    const int Seed = 71;

    /// <summary>Pixels within which a crown may stand off its place in the line.</summary>
    const int MostShift = 7;

    /// <summary>Width of the large patches in which the two kinds of green alternate, in trees.</summary>
    const int PatchCells = 4;

    static readonly Color shade = Color.Parse("#003336");

    readonly Picture[,] crowns = new Picture[5, 2];

    public Grove()
    {
        Clips = true;
        for (var variant = 0; variant < crowns.GetLength(0); variant++)
        for (var depth = 0; depth < crowns.GetLength(1); depth++)
            crowns[variant, depth] = Game.Pictures[$"crown/{variant}-{depth + 1}"];
    }

    protected override void Draw(Brush brush)
    {
        brush.Cover(this, shade);
        var rows = (int)(Size.Y + 2 * Woods.Overhang) / Woods.Down;
        for (var row = 0; row <= rows; row++)
        for (var column = -1; column <= Size.X / Woods.Across + 1; column++)
        {
            // In each patch one of the two greens prevails, but never alone.
            var patch = Chance.Of(column / PatchCells, row / PatchCells / 2, Seed);
            var crown = crowns[
                (int)(Chance.Of(column, row, Seed + 1) * crowns.GetLength(0)),
                Chance.Of(column, row, Seed + 2) < 0.2f + 0.6f * patch ? 0 : 1
            ];
            var place = new Vector2(
                column * Woods.Across
                    + row % 2 * (Woods.Across / 2)
                    + MathF.Floor(Chance.Of(column, row, Seed + 3) * MostShift),
                Size.Y + Woods.Overhang - row * Woods.Down
            );
            brush.Picture(crown, Corner + place, Pose.Rest, Look.Plain);
        }
    }
}
