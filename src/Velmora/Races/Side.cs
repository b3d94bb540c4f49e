using Velmora.UI;

namespace Velmora.Races;

/// <summary>
/// One of two panels that are seen at once. In a wide window the second stands at the right of the first, in a tall one
/// below it.
/// </summary>
sealed class Side : Widget
{
    const float Gap = 4;

    readonly bool isSecond;

    public Side(bool isSecond, Widget panel)
    {
        this.isSecond = isSecond;
        Add(panel);
        this.Fill();
    }

    protected override void Arrange()
    {
        var isWide = Size.X >= ScreenManager.TwoColumnsWidth;
        var half = isWide ? new Vector2(MathF.Floor(Size.X / 2), Size.Y) : new(Size.X, MathF.Floor(Size.Y / 2));
        var corner = isSecond == isWide ? Size - half : Vector2.Zero;
        var panel = (Widget)Children[0];
        var room = half - new Vector2(2 * Gap);
        var wanted = panel.Ask(room.X);
        var size = Vector2.Min(room, wanted);
        var free = half - size;
        // In a tall window the second panel stands on the lower edge.
        var place = corner + new Vector2(free.X / 2, isWide || !isSecond ? free.Y / 2 : Gap);
        Place(panel, new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y)), size);
    }
}
