using Microsoft.Xna.Framework.Graphics;

namespace Velmora.Engine.Drawing.Card;

/// <summary>A picture that the graphics card paints, as large as needed.</summary>
sealed class Target(GraphicsDevice device) : IDisposable
{
    RenderTarget2D? texture;

    public RenderTarget2D Texture => texture ?? throw new InvalidOperationException("Nothing was painted yet.");

    public RenderTarget2D OfSize(int width, int height)
    {
        if (texture?.Width == width && texture.Height == height)
            return texture;
        texture?.Dispose();
        return texture = new RenderTarget2D(device, width, height);
    }

    public void Dispose() => texture?.Dispose();
}
