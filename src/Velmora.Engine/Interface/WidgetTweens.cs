/*
 * Animates single properties of widgets and images by handing the game's tweens a pair of
 * delegates, one that reads the property and one that writes it. Values travel as a Vector4,
 * whatever the property's own type, so each pair must agree on which components it uses. The
 * public methods choose the pair and pack the target the same way, then all go through To.
 */
using System.Numerics;
using Velmora.Engine.Tweens;

namespace Velmora.Engine.Interface;

/// <summary>Tweens for widgets, in addition to those for all scene objects.</summary>
public static class WidgetTweens
{
    /// <summary>
    /// The delegates capture nothing and get their widget as an argument, so one static instance
    /// serves all widgets. The single number fills all four components, and the writer takes back
    /// X.
    /// </summary>
    static readonly ReadValue readAlpha = static o => new Vector4(((Widget)o).Alpha);
    static readonly WriteValue writeAlpha = static (o, v) => ((Widget)o).Alpha = v.X;
    static readonly ReadValue readPlace = static o => new Vector4(((Widget)o).AnchoredPosition, 0, 0);
    static readonly WriteValue writePlace = static (o, v) => ((Widget)o).AnchoredPosition = new Vector2(v.X, v.Y);
    static readonly ReadValue readSize = static o => new Vector4(((Widget)o).Size, 0, 0);
    static readonly WriteValue writeSize = static (o, v) => ((Widget)o).Size = new Vector2(v.X, v.Y);
    static readonly WriteValue writeWidth = static (o, v) => ((Widget)o).Width = v.X;
    /// <summary>
    /// The cast needs an Image, which To doesn't check; the methods that use this pair accept
    /// nothing else.
    /// </summary>
    static readonly ReadValue readAmount = static o => new Vector4(((Image)o).Amount);
    static readonly WriteValue writeAmount = static (o, v) => ((Image)o).Amount = v.X;
    static readonly ReadValue readFlash = static o => new Vector4(((Image)o).Flash);
    static readonly WriteValue writeFlash = static (o, v) => ((Image)o).Flash = v.X;

    /// <summary>Fades the widget and everything below it.</summary>
    public static Tween FadeTo(this Widget widget, float alpha, float seconds) =>
        To(widget, readAlpha, writeAlpha, new Vector4(alpha), seconds);

    /// <summary>Moves the widget to a place relative to its anchors.</summary>
    public static Tween MoveAnchoredTo(this Widget widget, Vector2 place, float seconds) =>
        To(widget, readPlace, writePlace, new Vector4(place, 0, 0), seconds);

    public static Tween SizeTo(this Widget widget, Vector2 size, float seconds) =>
        To(widget, readSize, writeSize, new Vector4(size, 0, 0), seconds);

    /// <summary>
    /// Borrows the size reader, whose X is the width. For a widget of 50 by 20 and a target of 80,
    /// Y runs from 20 towards 80 too, but writeWidth ignores it.
    /// </summary>
    public static Tween WidthTo(this Widget widget, float width, float seconds) =>
        To(widget, readSize, writeWidth, new Vector4(width), seconds);

    /// <summary>Fills or empties the image gradually.</summary>
    public static Tween AmountTo(this Image image, float amount, float seconds) =>
        To(image, readAmount, writeAmount, new Vector4(amount), seconds);

    public static Tween FlashTo(this Image image, float flash, float seconds) =>
        To(image, readFlash, writeFlash, new Vector4(flash), seconds);

    /// <summary>
    /// Reaches the tweens through the widget's Game, so the widget must already have one when a
    /// tween is started.
    /// </summary>
    static Tween To(Widget widget, ReadValue read, WriteValue write, Vector4 to, float seconds) =>
        widget.Game.Tweens.To(widget, widget, read, write, to, seconds);
}
