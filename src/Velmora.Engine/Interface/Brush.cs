using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Text;

namespace Velmora.Engine.Interface;

/// <summary>
/// Draws the interface: parents before their children, siblings in their order. Places are in the coordinates of the
/// widget that draws. Tint and opacity of its parents apply to it, too.
/// </summary>
public sealed class Brush
{
    DrawList list = new();
    Matrix3x2 space;

    /// <summary>The combined tint of the widgets above the one that is being drawn.</summary>
    Color tint = Color.White;

    /// <summary>How far the current widget is shifted down because a finger presses it or a parent.</summary>
    float sunk;

    /// <summary>Draws a picture in its own size.</summary>
    /// <param name="place">The place of the picture's pivot.</param>
    public void Picture(Picture picture, Vector2 place, in Pose pose, in Look look) =>
        list.Add(picture, At(place, pose), 0, Faded(look));

    /// <summary>Draws a picture partly; the amount goes from 0 to 1.</summary>
    public void Filled(Picture picture, Fill fill, float amount, Vector2 place, in Pose pose, in Look look) =>
        list.AddFilled(picture, fill, amount, At(place, pose), 0, Faded(look));

    /// <summary>Draws a picture at another size: its corners keep their size, and the middle repeats.</summary>
    public void Stretched(Picture picture, Vector2 corner, Vector2 size, in Look look) =>
        list.AddStretched(picture, size, At(corner), 0, Faded(look));

    public void Rectangle(Vector2 corner, Vector2 size, Color color) =>
        list.AddRectangle(size, At(corner), 0, Faded(new Look(color)));

    /// <summary>
    /// Fills a widget's rectangle with a colour, and one unit more on each side, because the window's edge seldom lies
    /// on a whole unit.
    /// </summary>
    /// <param name="beyond">An additional margin on all sides.</param>
    public void Cover(Widget widget, Color color, Vector2 beyond = default)
    {
        beyond += Vector2.One;
        Rectangle(widget.Corner - beyond, widget.Size + 2 * beyond, color);
    }

    /// <summary>Shows a coarse picture of the world in a widget's rectangle.</summary>
    /// <inheritdoc cref="Cover"/>
    public void Blur(Widget widget, Color tint, Vector2 beyond = default)
    {
        beyond += Vector2.One;
        list.PushClip(widget.Size + 2 * beyond, At(widget.Corner - beyond));
        list.AddBackdrop(0, Faded(new Look(tint)));
        list.PopClip();
    }

    public void Text(TextPicture text, Vector2 corner, in Look look) => text.Draw(list, At(corner), 0, Faded(look));

    internal void DrawTree(Widget root, DrawList target)
    {
        list = target;
        tint = Color.White;
        Draw(root);
    }

    void Draw(Widget widget)
    {
        var outside = tint;
        var above = sunk;
        tint *= widget.Tint.WithAlpha(widget.Tint.A * widget.Alpha);
        if (widget is Pressable { IsDown: true } pressed)
            sunk += pressed.Depth;
        if (tint.A > 0)
        {
            space = widget.World;
            if (widget.Clips)
                list.PushClip(widget.Size, At(widget.Corner));
            widget.Draw(this);
            for (var i = 0; i < widget.Children.Count; i++)
                if (widget.Children[i] is Widget { IsActive: true } child)
                    Draw(child);
            if (widget.Clips)
                list.PopClip();
            space = widget.World;
            widget.DrawOver(this);
        }
        tint = outside;
        sunk = above;
    }

    Matrix3x2 At(Vector2 point, in Pose pose)
    {
        var place = At(point + pose.Shift);
        if (pose.Turn != 0)
            place = Matrix3x2.CreateRotation(float.DegreesToRadians(pose.Turn)) * place;
        return pose.Scale == Vector2.One ? place : Matrix3x2.CreateScale(pose.Scale) * place;
    }

    Matrix3x2 At(Vector2 point)
    {
        var place = Matrix3x2.CreateTranslation(point) * space;
        place.M32 -= sunk;
        // Whole units keep the pixels of neighbours on one grid. Rotated and scaled widgets aren't rounded, because the
        // difference isn't visible there.
        if (place is { M11: 1, M22: 1 })
        {
            place.M31 = Pixels.Round(place.M31);
            place.M32 = Pixels.Round(place.M32);
        }
        return place;
    }

    Look Faded(in Look look) => look with { Tint = look.Tint * tint };
}
