using Microsoft.Xna.Framework.Graphics;

namespace Velmora.Engine.Drawing.Card;

/// <summary>
/// A blurred picture of the world, shown behind a screen that covers it. It is taken when the first frame needs it, and
/// stays the same until no frame needs it any more.
/// </summary>
sealed class Backdrop(GraphicsDevice device) : IDisposable
{
    /// <summary>
    /// How many times the picture is halved. Scaling it up again doesn't bring back the lost detail, which blurs it.
    /// </summary>
    const int Steps = 3;

    readonly Target[] down = Targets(device);
    readonly Target[] up = Targets(device);
    (int Width, int Height) taken;

    public void Forget() => taken = default;

    public bool IsMissing(int width, int height) => taken != (width, height);

    /// <param name="copy">Fills a target with a texture, smoothly scaled.</param>
    public Texture2D Take(Texture2D world, Action<Texture2D, RenderTarget2D> copy)
    {
        taken = (world.Width, world.Height);
        var picture = world;
        for (var step = 1; step <= Steps; step++)
            picture = Copy(picture, down[step], step);
        for (var step = Steps - 1; step >= 0; step--)
            picture = Copy(picture, up[step], step);
        return picture;

        Texture2D Copy(Texture2D from, Target to, int step)
        {
            var target = to.OfSize(Math.Max(1, world.Width >> step), Math.Max(1, world.Height >> step));
            copy(from, target);
            return target;
        }
    }

    public void Dispose()
    {
        foreach (var target in down)
            target.Dispose();
        foreach (var target in up)
            target.Dispose();
    }

    static Target[] Targets(GraphicsDevice device) =>
        [.. Enumerable.Range(0, Steps + 1).Select(_ => new Target(device))];
}
