using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>Draws the interface: parents before their children, siblings in their order.</summary>
public sealed class Brush
{
    readonly Canvas canvas;
    DrawList list = new();
    float alpha = 1;

    internal Brush(Canvas canvas) => this.canvas = canvas;

    /// <summary>A picture in its drawn size, its lower left corner at this point of the widget's space.</summary>
    public void Picture(Widget widget, Picture picture, Vector2 corner, in Look look)
    {
        var pivot = new Vector2(picture.Pivot.X, picture.Size.Y - picture.Pivot.Y);
        list.Add(picture, PlaceOf(widget, corner + pivot), 0, Faded(look));
    }

    internal void DrawTree(DrawList target)
    {
        list = target;
        alpha = 1;
        Draw(canvas);
    }

    void Draw(Widget widget)
    {
        var outside = alpha;
        alpha *= widget.Alpha;
        if (alpha > 0)
        {
            widget.Draw(this);
            for (var i = 0; i < widget.Children.Count; i++)
                if (widget.Children[i] is Widget { IsActive: true } child)
                    Draw(child);
            widget.DrawOver(this);
        }
        alpha = outside;
    }

    Look Faded(in Look look) => look with { Tint = look.Tint.WithAlpha(look.Tint.A * alpha) };

    static Matrix3x2 PlaceOf(Widget widget, Vector2 point)
    {
        var place = Matrix3x2.CreateTranslation(point) * widget.World;
        // Whole units keep the pixels of neighbours on one grid; while something turns or grows, nobody sees it.
        if (place is { M11: 1, M22: 1 })
            (place.M31, place.M32) = (MathF.Round(place.M31), MathF.Round(place.M32));
        return place;
    }
}
