using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Drawing.Card;
using Velmora.World;
using Xna = Microsoft.Xna.Framework;

namespace Velmora.Bench;

/// <summary>
/// Compares the cost of a frame of the game with the graphics library's own loop over the same sprites.
/// </summary>
sealed class FrameCost(Game game)
{
    const int WarmUps = 10;

    /// <summary>
    /// Pixels drawn in all rounds together. Large windows get fewer rounds, so each window takes about as long.
    /// </summary>
    const float PixelsOfAllRounds = 90 * 720 * 1280;
    const int FramesARound = 3;

    readonly Frame frame = new();

    /// <param name="place">The name of the place in the reported figures.</param>
    public IEnumerable<Figure> Measure(string place)
    {
        if (Machine.IsShared)
            return [];
        // The bare loop can't draw dusk, so both draw by day.
        CameraController.Instance._camera.Ambient = Color.White;
        return Offscreen.Run(renderer => Measure(renderer, place));
    }

    List<Figure> Measure(Renderer renderer, string place)
    {
        using var target = new RenderTarget2D(renderer.Device, game.Outside.Screen.Width, game.Outside.Screen.Height);
        using var batch = new SpriteBatch(renderer.Device);
        Draw(renderer, target);
        if (frame.Interface.HidesWorld)
            throw new InvalidOperationException($"A screen hides {place}.");
        var world = Sprites(renderer.Device, frame.World);
        var canvas = Sprites(renderer.Device, frame.Interface);
        var view = frame.World.View;
        using var large = view.IsScaledDown ? new RenderTarget2D(renderer.Device, view.Width, view.Height) : null;

        var rounds = (int)(PixelsOfAllRounds / (target.Width * target.Height));
        // Both loops run in turns and are measured in processor time, so that other work on the machine doesn't count.
        var ours = new List<double>();
        var shares = new List<double>();
        for (var round = -WarmUps; round < rounds; round++)
        {
            // The loop that runs first in a round costs a little more, so both take turns at that, too.
            var first = round % 2 == 0 ? Ours() : 0;
            var bare = Work(renderer, () => DrawBare(batch, world, canvas, large, target));
            var work = round % 2 == 0 ? first : Ours();
            if (round < 0)
                continue;
            ours.Add(work);
            shares.Add(work / bare);
        }
        return
        [
            new(
                $"drawing {place}, {world.Length + canvas.Length} sprites",
                ours.Middle() / FramesARound,
                "ms of processors"
            ),
            new($"drawing {place} beside a bare loop", shares.Middle(), "times", Most: 1.05),
        ];

        double Ours() => Work(renderer, () => Draw(renderer, target));
    }

    void Draw(Renderer renderer, RenderTarget2D target)
    {
        frame.Begin(new Vector2(target.Width, target.Height));
        game.Draw(frame);
        renderer.Draw(frame, target);
    }

    /// <summary>Converts what the frame has drawn into sprites of the graphics library, in the same order.</summary>
    static Sprite[] Sprites(GraphicsDevice device, DrawList list)
    {
        var textures = new Dictionary<Sheet, Texture2D>();
        var sprites = new List<Sprite>();
        foreach (var run in list.Quads.Runs)
        {
            var sheet = run.Sheet ?? new Sheet(1, 1);
            if (!textures.TryGetValue(sheet, out var texture))
            {
                textures[sheet] = texture = new Texture2D(device, sheet.Width, sheet.Height);
                texture.SetData(sheet.Pixels);
            }
            for (var i = run.First; i < run.First + run.Count; i++)
            {
                var (from, to) = (list.Quads.Sorted[i * 4].Point, list.Quads.Sorted[i * 4 + 2].Point);
                // The graphics library draws no sprite with a negative width, so a mirrored picture is cut out
                // mirrored.
                if (to.X < from.X)
                    (from.X, to.X, from.Z, to.Z) = (to.X, from.X, to.Z, from.Z);
                var (red, green, blue, opacity) = list.Quads.Sorted[i * 4].Paint.Tint;
                sprites.Add(
                    new Sprite(
                        texture,
                        Area(from.X, from.Y, to.X, to.Y),
                        Area(from.Z * sheet.Width, from.W * sheet.Height, to.Z * sheet.Width, to.W * sheet.Height),
                        new Xna.Color(red, green, blue, opacity)
                    )
                );
            }
        }
        return [.. sprites];

        static Xna.Rectangle Area(float left, float top, float right, float bottom) =>
            new(Whole(left), Whole(top), Whole(right - left), Whole(bottom - top));

        static int Whole(float pixels) => (int)MathF.Round(pixels);
    }

    /// <summary>Draws the sprites in the cheapest way that is possible: even their order is known beforehand.</summary>
    /// <param name="large">
    /// A larger target for the world if no whole zoom fits the window; it is then scaled down.
    /// </param>
    static void DrawBare(
        SpriteBatch batch,
        Sprite[] world,
        Sprite[] canvas,
        RenderTarget2D? large,
        RenderTarget2D target
    )
    {
        batch.GraphicsDevice.SetRenderTarget(large ?? target);
        batch.GraphicsDevice.Clear(Xna.Color.Black);
        DrawBare(batch, world);
        if (large is not null)
        {
            batch.GraphicsDevice.SetRenderTarget(target);
            batch.GraphicsDevice.Clear(Xna.Color.Black);
            batch.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend, SamplerState.LinearClamp);
            batch.Draw(large, target.Bounds, Xna.Color.White);
            batch.End();
        }
        DrawBare(batch, canvas);
    }

    static void DrawBare(SpriteBatch batch, Sprite[] sprites)
    {
        batch.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend, SamplerState.PointClamp);
        foreach (var sprite in sprites)
            batch.Draw(sprite.Texture, sprite.Place, sprite.Source, sprite.Tint);
        batch.End();
    }

    /// <summary>
    /// Measures the processor time of drawing, including the work of the graphics card, which is emulated here. Each
    /// frame is finished before the next one begins, as in a window. Otherwise the card collects the bare loop's frames
    /// and draws them piece by piece, several at a time, which no game can do.
    /// </summary>
    /// <returns>Milliseconds.</returns>
    static double Work(Renderer renderer, Action draw)
    {
        var before = WorkTime.OfAllThreads;
        for (var i = 0; i < FramesARound; i++)
        {
            draw();
            renderer.Finish();
        }
        return WorkTime.OfAllThreads - before;
    }

    readonly record struct Sprite(Texture2D Texture, Xna.Rectangle Place, Xna.Rectangle Source, Xna.Color Tint);
}
