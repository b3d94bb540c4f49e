using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Sprites;

namespace Velmora.Tests;

/// <summary>Says in words what the player sees, for the diaries.</summary>
static class Seen
{
    const float Faint = 0.5f;

    /// <summary>
    /// The pictures of a thing from back to front, each with its distance from the thing in pixels. A mirrored picture
    /// is marked by "&lt;", a pale one by its opacity. The first figure is the order of the hindmost picture in its
    /// row.
    /// </summary>
    public static string Pictures(SceneObject thing, int row)
    {
        var shown = thing
            .FindAllBelow<Drawable>()
            .Where(static one =>
                one.Object.IsActive && one is Sprite { Alpha: > 0, Picture: not null } or Particles { AreSeen: true }
            )
            .OrderBy(static one => one.Order)
            .ToList();
        return shown.Count == 0
            ? "nothing"
            : $"[{shown[0].Order - row * 20}] {string.Join(", ", shown.Select(Describe))}";

        string Describe(Drawable one)
        {
            var away = (one.Object.Position - thing.Position) * Frame.ArtPixels;
            var look = one is not Sprite sprite
                ? "particles"
                : $"{sprite.Picture!.Name}{(sprite.IsFlipped ? "<" : "")}{(sprite.Alpha < 1 ? $" {sprite.Alpha:0.0}" : "")}";
            return away.Length() < 0.5f ? look : $"{look} {away.X:0},{away.Y:0}";
        }
    }

    /// <summary>All texts and pictures that stand on the screen, and aren't faded out or pushed aside.</summary>
    public static List<string> On(Canvas canvas)
    {
        var seen = new List<string>();
        Look(canvas, 1);
        return seen;

        void Look(SceneObject place, float alpha)
        {
            if (!place.IsActiveItself)
                return;
            if (place is Widget widget)
            {
                if ((alpha *= widget.Alpha) < Faint)
                    return;
                if (widget is Label { Text: not "" } label)
                {
                    if (IsWithin(widget))
                        seen.Add($"\"{label.Text.ReplaceLineEndings(" ")}\"");
                }
                else if (widget is Image { Picture: { } picture, Color.A: > Faint } && IsWithin(widget))
                    seen.Add(picture.Name);
            }
            foreach (var child in place.Children)
                Look(child, alpha);
        }

        bool IsWithin(Widget widget) =>
            Vector2.Abs(widget.Position) * 2 is var middle && middle.X < canvas.Size.X && middle.Y < canvas.Size.Y;
    }
}
