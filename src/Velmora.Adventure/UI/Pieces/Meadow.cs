namespace Velmora.UI;

/// <summary>A picture of open grass before the edge of a wood.</summary>
public sealed class Meadow : Widget
{
    const int TreeWidth = 34;
    const int WidestMeadow = 340;

    readonly Picture[] tufts = [.. Enumerable.Range(0, 8).Select(i => Game.Current.Pictures[$"ground/grass-{i}"])];

    /// <param name="edge">Distance from the upper edge to the beginning of the grass.</param>
    public Meadow(float edge)
    {
        Add(new Grove().FillTop().High(edge - 14));
        for (var x = -26; x < WidestMeadow; x += TreeWidth)
            Add(new Image("forest_tree/leaf").At(Anchor.TopLeft, x, 73 - edge));
    }

    protected override void Draw(Brush brush)
    {
        var top = Corner.Y + Size.Y;
        for (var y = 0; y < Size.Y + 32; y += 32)
        for (var x = 0; x < Size.X + 32; x += 32)
            brush.Picture(
                tufts[(x / 32 * 3 + y / 32 * 5) % tufts.Length],
                new Vector2(Corner.X + x + 16, top - y - 16),
                Pose.Rest,
                Look.Plain
            );
    }
}
