using Microsoft.Xna.Framework.Graphics;

namespace Velmora.Engine.Drawing.Card;

/// <summary>A texture that the graphics card draws on. It is recreated when another size is needed.</summary>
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

    /// <summary>
    /// Reads the current target's pixels, from the upper left corner. The graphics library's own method copies them
    /// twice, which slows down a game that is being filmed.
    /// </summary>
    public static unsafe byte[] Read(int width, int height)
    {
        const uint redGreenBlueOpacity = 0x1908;
        const uint bytes = 0x1401;
        const uint alignment = 0x0d05;
        var pixels = GC.AllocateUninitializedArray<byte>(width * height * 4);
        ((delegate* unmanaged<uint, int, void>)Sdl.GraphicsCall("glPixelStorei"))(alignment, 4);
        fixed (byte* first = pixels)
            ((delegate* unmanaged<int, int, int, int, uint, uint, byte*, void>)Sdl.GraphicsCall("glReadPixels"))(
                0,
                0,
                width,
                height,
                redGreenBlueOpacity,
                bytes,
                first
            );
        return pixels;
    }

    public void Dispose() => texture?.Dispose();
}
