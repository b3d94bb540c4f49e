using Velmora.UI;

namespace Velmora.Services;

/// <summary>Darkness around a circle, which opens and closes as in old films.</summary>
sealed class Iris : Widget
{
    /// <summary>The height of a step in the circle's edge, which looks like pixel art.</summary>
    const float Row = 2;

    /// <summary>The iris opens no further than this, so the corners stay dark.</summary>
    const float WidestIris = 0.94f;

    static readonly Color dark = Tone.Plum.Line();

    /// <summary>How far the iris is open: 0 is shut, 1 is open.</summary>
    public float Share { get; set; }

    protected override void Draw(Brush brush)
    {
        var radius =
            Math.Clamp(Share, 0, WidestIris) * new Vector2(Size.X, FilmFormat.PictureHeight(Size)).Length() / 2;
        for (var y = 0f; y < Size.Y; y += Row)
        {
            var up = y + Row / 2 - Size.Y / 2;
            var half = MathF.Abs(up) < radius ? MathF.Round(MathF.Sqrt(radius * radius - up * up)) : 0;
            var side = new Vector2(Size.X / 2 - half, Row);
            if (half == 0)
                // Two halves might leave a bright gap between two pixels, so a closed row is drawn as a whole.
                brush.Rectangle(Corner + new Vector2(0, y), new(Size.X, Row), dark);
            else if (side.X > 0)
            {
                brush.Rectangle(Corner + new Vector2(0, y), side, dark);
                brush.Rectangle(Corner + new Vector2(Size.X - side.X, y), side, dark);
            }
        }
    }
}
