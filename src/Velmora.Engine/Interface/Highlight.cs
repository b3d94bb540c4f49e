using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>
/// Darkens everything except one place, over a widget or over something in the world, and follows it. Fingers reach
/// only the lit place, unless <see cref="Widget.IsSolid"/> is switched off.
/// </summary>
public sealed class Highlight : Widget
{
    static readonly Color usualDark = Color.Black.WithAlpha(0.7f);

    Vector2 middle;

    public Highlight(Color? dark = null)
    {
        Color = dark ?? usualDark;
        IsSolid = true;
        Add(Light);
    }

    public Color Color { get; set; }

    /// <summary>The widget or object that is lit.</summary>
    public SceneObject? Target { get; private set; }

    /// <summary>The lit rectangle. A child of it, such as a pointing hand, moves along.</summary>
    public Widget Light { get; } = new("Light");

    /// <summary>Lights a widget, or a thing of the world as the camera shows it.</summary>
    /// <param name="middle">The middle of the lit part, measured from the object's position in the world.</param>
    public void PointAt(SceneObject thing, Vector2 size, Vector2 middle = default)
    {
        Target = thing;
        this.middle = middle;
        Light.Size = size;
        Follow();
    }

    public override bool Contains(Vector2 point, Vector2 reach = default) =>
        base.Contains(point, reach) && !(Target is not null && Light.Contains(point - Light.LocalPosition));

    protected internal override bool TakesTouches => IsSolid && Target is not null;

    protected internal override void Draw(Brush brush)
    {
        if (Target is null)
            return;
        Follow();
        // The dark area goes one unit beyond the window's edge, as in Brush.Cover.
        var corner = Corner - Vector2.One;
        var end = Corner + Size + Vector2.One;
        // The pieces meet at whole pixels, or a bright line would stay between them.
        var lightCorner = corner + Pixels.Round(Light.LocalPosition + Light.Corner - corner);
        var lightEnd = lightCorner + Pixels.Round(Light.Size);
        Cover(corner, new Vector2(end.X, lightCorner.Y));
        Cover(new Vector2(corner.X, lightEnd.Y), end);
        Cover(new Vector2(corner.X, lightCorner.Y), new Vector2(lightCorner.X, lightEnd.Y));
        Cover(new Vector2(lightEnd.X, lightCorner.Y), new Vector2(end.X, lightEnd.Y));

        void Cover(Vector2 from, Vector2 to)
        {
            if (to.X > from.X && to.Y > from.Y)
                brush.Rectangle(from, to - from, Color);
        }
    }

    void Follow()
    {
        if (Target is { IsDestroyed: false } thing)
            Light.LocalPosition = ToLocal(
                thing is Widget widget ? widget.SceneMiddle : Game.Canvas.FromWorld(thing.Position + middle)
            );
    }
}
