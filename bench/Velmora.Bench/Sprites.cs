using System.Diagnostics;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Drawing.Card;
using Xna = Microsoft.Xna.Framework;

namespace Velmora.Bench;

/// <summary>A full frame, sorted and drawn by us, beside the graphics library's own loop over the same sprites.</summary>
sealed class Sprites : IMeasurement
{
    const int Count = 3000;
    const int Rounds = 25;
    const int WarmUps = 10;
    const int FramesARound = 10;

    readonly Sheet sheet = new(512, 512, Noise);
    readonly Picture[] pictures;
    readonly Vector2[] places;
    readonly int[] orders;

    public Sprites()
    {
        var random = new Random(1);
        pictures =
        [
            .. Enumerable
                .Range(0, 64)
                .Select(i => new Picture
                {
                    Name = "bench",
                    Sheet = sheet,
                    Source = new PixelArea(i % 8 * 64, i / 8 * 64, 32, 32),
                    Size = new Vector2(32),
                    Pivot = new Vector2(16, 32),
                }),
        ];
        places =
        [
            .. Enumerable
                .Range(0, Count)
                .Select(_ => new Vector2(random.NextSingle() * 11 - 5.5f, random.NextSingle() * 19 - 10)),
        ];
        orders = [.. places.Select(place => (int)(-place.Y * 20))];
    }

    public IEnumerable<Figure> Measure() => Offscreen.Run(Measure);

    List<Figure> Measure(Renderer renderer)
    {
        var device = renderer.Device;
        using var target = new RenderTarget2D(device, 360, 640);
        using var texture = new Texture2D(device, sheet.Width, sheet.Height);
        using var batch = new SpriteBatch(device);
        texture.SetData(sheet.Pixels);
        var frame = new Frame();
        var sorted = Enumerable.Range(0, Count).OrderBy(i => orders[i]).ToArray();

        // In turns, and by the processors' time: whatever else the machine does must not count.
        var (ours, bare) = (TimeSpan.Zero, TimeSpan.Zero);
        for (var round = -WarmUps; round < Rounds; round++)
        {
            if (round == 0)
                ours = bare = TimeSpan.Zero;
            ours += Work(() => DrawOurs(renderer, frame, target), target);
            bare += Work(() => DrawBare(device, batch, texture, target, sorted), target);
        }
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < FramesARound; i++)
            DrawOurs(renderer, frame, target);
        var garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        return
        [
            new(
                $"work for a frame of {Count} sprites",
                ours.TotalMilliseconds / Rounds / FramesARound,
                "ms of processors"
            ),
            new("same beside a bare loop", ours / bare, "times", "at most 1"),
            new("garbage of a drawn frame", garbage / FramesARound, "bytes", "0"),
        ];
    }

    void DrawOurs(Renderer renderer, Frame frame, RenderTarget2D target)
    {
        frame.Begin(new Vector2(360, 640));
        frame.LookAt(Vector2.Zero, 10);
        var art = Matrix3x2.CreateScale(1f / Frame.ArtPixels);
        for (var i = 0; i < Count; i++)
        {
            art.Translation = places[i];
            frame.World.Add(pictures[i % pictures.Length], art, orders[i], Look.Plain);
        }
        renderer.Draw(frame, target);
    }

    /// <summary>The least that any program must do: it even knows the order beforehand.</summary>
    void DrawBare(GraphicsDevice device, SpriteBatch batch, Texture2D texture, RenderTarget2D target, int[] sorted)
    {
        device.SetRenderTarget(target);
        device.Clear(Xna.Color.Black);
        batch.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend, SamplerState.PointClamp);
        foreach (var i in sorted)
        {
            var source = pictures[i % pictures.Length].Source;
            batch.Draw(
                texture,
                new Xna.Rectangle((int)(places[i].X * 32) + 164, 320 - (int)(places[i].Y * 32) - 32, 32, 32),
                new Xna.Rectangle(source.X, source.Y, source.Width, source.Height),
                Xna.Color.White
            );
        }
        batch.End();
    }

    /// <summary>With all that the card, which here is software, still has to do.</summary>
    static TimeSpan Work(Action draw, RenderTarget2D target)
    {
        using var process = Process.GetCurrentProcess();
        var before = process.TotalProcessorTime;
        for (var i = 0; i < FramesARound; i++)
            draw();
        target.GetData(0, new Xna.Rectangle(0, 0, 1, 1), Pixel, 0, 1);
        process.Refresh();
        return process.TotalProcessorTime - before;
    }

    static readonly int[] Pixel = new int[1];

    static byte[] Noise()
    {
        var pixels = new byte[512 * 512 * 4];
        new Random(2).NextBytes(pixels);
        for (var i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        return pixels;
    }
}
