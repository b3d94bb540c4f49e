using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Velmora.Engine.Drawing.Card;

/// <summary>Puts a frame on the screen. Everything but the window is filled first: targets lose what is in them.</summary>
sealed class Renderer : IDisposable
{
    readonly GraphicsDevice device;
    readonly Effect effect;
    readonly Textures textures;
    readonly QuadBuffer buffer;
    readonly LightMap lightMap;
    readonly Target world;
    readonly Target canvas;
    readonly Quads whole = new();

    public Renderer(GraphicsDevice device)
    {
        this.device = device;
        effect = Shaders.Load(device);
        textures = new Textures(device);
        buffer = new QuadBuffer(device);
        lightMap = new LightMap(device);
        world = new Target(device);
        canvas = new Target(device);
    }

    /// <param name="screen">Where to draw; null is the window.</param>
    public void Draw(Frame frame, RenderTarget2D? screen = null)
    {
        var isDark = !frame.Lights.IsDaylight;
        effect.Parameters["palettes"].SetValue(textures.Of(frame.Palettes.Table));
        if (isDark)
            FillLightMap(frame);
        if (frame.World.View.IsScaledDown)
            FillTarget(world, frame.World, frame.Background, isDark);
        if (frame.Interface.View.IsScaledDown)
            FillTarget(canvas, frame.Interface, Color.Clear, isDark: false);

        device.SetRenderTarget(screen);
        device.Clear(Opaque(frame.Background));
        Show(world, frame.World, frame.Size, isDark);
        Show(canvas, frame.Interface, frame.Size, isDark: false);
        textures.EndFrame();
    }

    /// <summary>Draws a frame into memory.</summary>
    public Shot Shoot(Frame frame)
    {
        var (width, height) = ((int)frame.Size.X, (int)frame.Size.Y);
        using var screen = new RenderTarget2D(device, width, height);
        Draw(frame, screen);
        device.SetRenderTarget(null);
        var pixels = new byte[width * height * 4];
        screen.GetData(pixels);
        return new Shot(width, height, pixels);
    }

    public void Dispose()
    {
        effect.Dispose();
        textures.Dispose();
        buffer.Dispose();
        lightMap.Dispose();
        world.Dispose();
        canvas.Dispose();
    }

    void FillLightMap(Frame frame)
    {
        var quads = lightMap.Begin(frame);
        Prepare("Light", lightMap.Size, BlendState.Additive);
        buffer.Fill(quads);
        buffer.Draw(0, quads.Count);
        effect.Parameters["lightMap"].SetValue(lightMap.Texture);
        var place = lightMap.Place;
        effect.Parameters["LightPlace"].SetValue(new Xna.Vector4(place.X, place.Y, place.Z, place.W));
    }

    void FillTarget(Target target, DrawList list, Color background, bool isDark)
    {
        device.SetRenderTarget(target.OfSize(list.View.Width, list.View.Height));
        device.Clear(background.A == 0 ? Xna.Color.Transparent : Opaque(background));
        Draw(list.Quads, new Vector2(list.View.Width, list.View.Height), isDark);
    }

    /// <summary>Draws a list straight onto the screen, or what stands in its target, scaled down.</summary>
    void Show(Target target, DrawList list, Vector2 size, bool isDark)
    {
        if (!list.View.IsScaledDown)
        {
            Draw(list.Quads, size, isDark);
            return;
        }
        var drawn = list.View.Drawn;
        var end = new Vector2(drawn.X / list.View.Width, drawn.Y / list.View.Height);
        DrawWhole(target.Texture, size, end);
    }

    /// <summary>Fills everything with a texture, smoothly scaled.</summary>
    void DrawWhole(Texture2D texture, Vector2 size, Vector2 end)
    {
        whole.Clear();
        whole.Add(
            null,
            0,
            Vector4.Zero,
            new(size.X, 0, end.X, 0),
            new(size.X, size.Y, end.X, end.Y),
            new(0, size.Y, 0, end.Y),
            new Paint(Look.Plain)
        );
        whole.Sort();
        Prepare("Daylight", size, BlendState.AlphaBlend);
        device.SamplerStates[0] = SamplerState.LinearClamp;
        device.Textures[0] = texture;
        buffer.Fill(whole);
        buffer.Draw(0, 1);
    }

    void Draw(Quads quads, Vector2 size, bool isDark)
    {
        if (quads.Count == 0)
            return;
        quads.Sort();
        Prepare(isDark ? "Dark" : "Daylight", size, BlendState.AlphaBlend);
        buffer.Fill(quads);
        foreach (var run in quads.Runs)
        {
            if (run.Sheet is not null)
                device.Textures[0] = textures.Of(run.Sheet);
            buffer.Draw(run.First, run.Count);
        }
    }

    void Prepare(string technique, Vector2 size, BlendState blend)
    {
        device.BlendState = blend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        for (var slot = 0; slot < 3; slot++)
            device.SamplerStates[slot] = SamplerState.PointClamp;
        effect.Parameters["View"].SetValue(new Xna.Vector4(2 / size.X, -2 / size.Y, -1, 1));
        effect.CurrentTechnique = effect.Techniques[technique];
        effect.CurrentTechnique.Passes[0].Apply();
    }

    static Xna.Color Opaque(Color color) => new(color.R, color.G, color.B);
}
