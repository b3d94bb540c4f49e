using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Velmora.Engine.Drawing.Card;

/// <summary>
/// The light on each art pixel in the view. Each texel covers one art pixel and lies on the same grid as the world,
/// so that the edge of a pool of light looks like pixel art, too. Its opacity tells how much of the darkness is gone.
/// </summary>
sealed class LightMap(GraphicsDevice device) : IDisposable
{
    /// <summary>
    /// The steps in which light falls off. With three of them the pools of neighbouring lamps looked like a map's
    /// contour lines, and with many more light would look airbrushed beside the art.
    /// </summary>
    public const int Steps = 2;

    readonly Target target = new(device);
    readonly Quads pools = new();

    public Texture2D Texture => target.Texture;
    public Vector2 Size { get; private set; }

    /// <summary>The transformation from drawn pixels to the map: factors in X and Y, offsets in Z and W.</summary>
    public Vector4 Place { get; private set; }

    /// <summary>Clears the map to darkness, and returns the pools of light that are to be added.</summary>
    public Quads Begin(Frame frame)
    {
        var view = frame.World.View;
        var zoom = view.Zoom;
        var shift = new Vector2(Shift(view.Matrix.M31), Shift(view.Matrix.M32));
        Size = new Vector2(view.Width / zoom + 2, view.Height / zoom + 2);
        Place = new Vector4(1 / (zoom * Size.X), 1 / (zoom * Size.Y), shift.X / Size.X, shift.Y / Size.Y);

        device.SetRenderTarget(target.OfSize((int)Size.X, (int)Size.Y));
        device.Clear(Xna.Color.Transparent);

        pools.Clear();
        foreach (var light in frame.World.Lights)
        {
            // The middle of a light is rounded to a whole texel, or its rim would change its shape while it moves.
            var middle = Vector2.Transform(light.Place, view.Matrix) / zoom + shift;
            Add(Pixels.Round(middle), light.Radius * Frame.ArtPixels, light.Color);
        }
        pools.Sort();
        return pools;

        // The start of the first whole art pixel, in texels: the one before it is cut off by the view's edge.
        float Shift(float origin) => 1 - (origin / zoom - MathF.Floor(origin / zoom));
    }

    public void Dispose() => target.Dispose();

    void Add(Vector2 middle, float radius, Color color)
    {
        var (least, most) = (middle - new Vector2(radius), middle + new Vector2(radius));
        if (most.X < 0 || most.Y < 0 || least.X > Size.X || least.Y > Size.Y)
            return;
        pools.Add(
            null,
            0,
            new(least.X, least.Y, -1, -1),
            new(most.X, least.Y, 1, -1),
            new(most.X, most.Y, 1, 1),
            new(least.X, most.Y, -1, 1),
            new Paint(new Look(color))
        );
    }
}
