using Microsoft.Xna.Framework.Graphics;

namespace Velmora.Engine.Drawing.Card;

/// <summary>
/// A coarse picture of the world, shown behind a screen that covers it. It is taken when the first frame needs it, and
/// stays the same until no frame needs it any more.
/// </summary>
sealed class Backdrop(GraphicsDevice device) : IDisposable
{
    /// <summary>
    /// How many times the picture is halved. It is shown enlarged again, so each of its pixels becomes a block of eight
    /// by eight: soft as a whole, and yet as clear-cut as all that is drawn before it.
    /// </summary>
    const int Halvings = 3;

    readonly Target[] halves = [.. Enumerable.Range(0, Halvings).Select(_ => new Target(device))];

    /// <summary>The size of the world when its picture was taken; null if there is none.</summary>
    (int Width, int Height)? taken;

    public void Forget() => taken = null;

    public bool IsMissing(int width, int height) => taken != (width, height);

    /// <param name="copy">Fills a target with a texture, smoothly scaled.</param>
    public Texture2D Take(Texture2D world, Action<Texture2D, RenderTarget2D> copy)
    {
        taken = (world.Width, world.Height);
        var picture = world;
        foreach (var half in halves)
        {
            var target = half.OfSize(Math.Max(1, (picture.Width + 1) / 2), Math.Max(1, (picture.Height + 1) / 2));
            copy(picture, target);
            picture = target;
        }
        return picture;
    }

    public void Dispose()
    {
        foreach (var half in halves)
            half.Dispose();
    }
}
