using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Velmora.Engine.Drawing.Card;

/// <summary>
/// Draws a frame on the screen. All other targets are filled before the window, because a target loses its content when
/// another one is drawn on.
/// </summary>
sealed class Renderer : IDisposable
{
    /// <summary>
    /// Where lights meet, the brighter one counts, so that each pool keeps its round rim. When they were added up, two
    /// pools melted into one lump with a neck, like drops of oil.
    /// </summary>
    static readonly BlendState brighten = new()
    {
        ColorSourceBlend = Blend.One,
        ColorDestinationBlend = Blend.One,
        ColorBlendFunction = BlendFunction.Max,
        AlphaSourceBlend = Blend.One,
        AlphaDestinationBlend = Blend.One,
        AlphaBlendFunction = BlendFunction.Max,
    };

    readonly GraphicsDevice device;
    readonly Shaders shaders;
    readonly Textures textures;
    readonly Passes passes = new();
    readonly QuadBuffer buffer;
    readonly QuadBuffer worldBuffer;
    readonly QuadBuffer canvasBuffer;
    readonly LightMap lightMap;
    readonly Target world;
    readonly Target canvas;
    readonly Target photo;
    readonly Backdrop backdrop;

    /// <summary>Pieces of one texture that are copied to the screen or to another target.</summary>
    readonly Quads pieces = new();
    readonly Covered covered = new();
    readonly Action<Texture2D, RenderTarget2D> copy;

    public Renderer(GraphicsDevice device)
    {
        this.device = device;
        shaders = new Shaders(device);
        textures = new Textures(device);
        buffer = new QuadBuffer(device);
        worldBuffer = new QuadBuffer(device);
        canvasBuffer = new QuadBuffer(device);
        lightMap = new LightMap(device);
        world = new Target(device);
        canvas = new Target(device);
        photo = new Target(device);
        backdrop = new Backdrop(device);
        copy = Copy;
    }

    public GraphicsDevice Device => device;

    /// <param name="screen">The target to draw on; null for the window.</param>
    public void Draw(Frame frame, RenderTarget2D? screen = null)
    {
        var isDark = frame.IsDark;
        if (!frame.Palettes.IsEmpty)
            shaders.SetPalettes(textures.Of(frame.Palettes.Table));
        if (isDark)
            FillLightMap(frame);

        var view = frame.World.View;
        var takesBackdrop = frame.Interface.WantsBackdrop && backdrop.IsMissing(view.Width, view.Height);
        var isWorldSeen = !frame.Interface.HidesWorld;
        var isWorldInTarget = takesBackdrop || isWorldSeen && view.IsScaledDown;
        if (isWorldSeen || isWorldInTarget)
            Load(frame.World.Quads, worldBuffer);
        if (isWorldInTarget)
            FillTarget(world, frame.World, worldBuffer, frame.Background, isDark);
        if (takesBackdrop)
            textures.Set(DrawList.Backdrop, backdrop.Take(world.Texture, copy));
        else if (!frame.Interface.WantsBackdrop)
            backdrop.Forget();
        Load(frame.Interface.Quads, canvasBuffer);
        if (frame.Interface.View.IsScaledDown)
            FillTarget(canvas, frame.Interface, canvasBuffer, Color.Clear, isDark: false);

        PaintOn(screen);
        device.Clear(Opaque(frame.Background));
        if (isWorldSeen && isWorldInTarget)
            DrawWhole(world.Texture, frame.Size, End(view));
        else if (isWorldSeen)
            Draw(frame.World.Quads, worldBuffer, frame.Size, isDark);
        if (frame.Interface.View.IsScaledDown)
            ShowCanvas(frame.Interface, frame.Size);
        else
            Draw(frame.Interface.Quads, canvasBuffer, frame.Size, isDark: false);
        passes.KeepAlive();
        textures.EndFrame();
    }

    /// <summary>Draws a frame into memory.</summary>
    public Shot Shoot(Frame frame)
    {
        var (width, height) = ((int)frame.Size.X, (int)frame.Size.Y);
        Draw(frame, photo.OfSize(width, height));
        var pixels = Target.Read(width, height);
        PaintOn(null);
        Finish();
        return new Shot(width, height, pixels);
    }

    /// <summary>Waits until everything is drawn.</summary>
    public void Finish() => passes.Finish();

    public void Dispose()
    {
        shaders.Dispose();
        textures.Dispose();
        buffer.Dispose();
        worldBuffer.Dispose();
        canvasBuffer.Dispose();
        lightMap.Dispose();
        world.Dispose();
        canvas.Dispose();
        photo.Dispose();
        backdrop.Dispose();
    }

    void FillLightMap(Frame frame)
    {
        var pools = lightMap.Begin(frame);
        if (pools.Count > 0)
        {
            Prepare(brighten);
            shaders.Use(shaders.Pool, lightMap.Size);
            buffer.Fill(pools);
            buffer.Bind();
            buffer.Draw(0, pools.Count);
        }
        shaders.SetLightMap(lightMap.Texture, lightMap.Place, frame.Ambient);
    }

    void FillTarget(Target target, DrawList list, QuadBuffer corners, Color background, bool isDark)
    {
        PaintOn(target.OfSize(list.View.Width, list.View.Height));
        device.Clear(background.A == 0 ? Xna.Color.Transparent : Opaque(background));
        Draw(list.Quads, corners, new Vector2(list.View.Width, list.View.Height), isDark);
    }

    void PaintOn(RenderTarget2D? target)
    {
        passes.KeepAlive();
        device.SetRenderTarget(target);
    }

    /// <summary>
    /// The texture coordinates at which the window ends. The last row and column of a scaled view may lie half outside.
    /// </summary>
    static Vector2 End(in View view) => view.Drawn / new Vector2(view.Width, view.Height);

    /// <summary>
    /// Copies the interface to the screen. Most of it is empty, so only the covered areas are copied.
    /// </summary>
    void ShowCanvas(DrawList list, Vector2 size)
    {
        pieces.Clear();
        covered.Find(list.Quads, list.View.Drawn);
        foreach (var (least, most) in covered.Areas)
            AddPiece(size, End(list.View), least, most);
        DrawPieces(canvas.Texture, size, BlendState.AlphaBlend);
    }

    void Copy(Texture2D picture, RenderTarget2D target)
    {
        PaintOn(target);
        DrawWhole(picture, new Vector2(target.Width, target.Height), Vector2.One);
    }

    /// <summary>Fills everything with a texture, smoothly scaled.</summary>
    void DrawWhole(Texture2D texture, Vector2 size, Vector2 end)
    {
        pieces.Clear();
        AddPiece(size, end, Vector2.Zero, Vector2.One);
        DrawPieces(texture, size, BlendState.Opaque);
    }

    /// <summary>Adds a rectangle that shows the part of the texture which belongs there.</summary>
    /// <param name="end">The texture coordinates at which the window ends.</param>
    /// <param name="least">The corner as a fraction of the window's size, like <paramref name="most"/>.</param>
    void AddPiece(Vector2 size, Vector2 end, Vector2 least, Vector2 most) =>
        pieces.Add(
            null,
            0,
            new(size * least, end.X * least.X, end.Y * least.Y),
            new(size.X * most.X, size.Y * least.Y, end.X * most.X, end.Y * least.Y),
            new(size.X * most.X, size.Y * most.Y, end.X * most.X, end.Y * most.Y),
            new(size.X * least.X, size.Y * most.Y, end.X * least.X, end.Y * most.Y),
            new Paint(Look.Plain)
        );

    void DrawPieces(Texture2D texture, Vector2 size, BlendState blend)
    {
        if (pieces.Count == 0)
            return;
        pieces.Sort();
        passes.KeepAlive();
        Prepare(blend);
        shaders.Use(shaders.Pictures(arePlain: true, isDark: false), size);
        device.SamplerStates[0] = SamplerState.LinearClamp;
        device.Textures[0] = texture;
        buffer.Fill(pieces);
        buffer.Bind();
        buffer.Draw(0, pieces.Count);
    }

    /// <summary>
    /// Sorts a list and gives the card all that it needs to draw it. Do this before painting on a target: whatever the
    /// card gets in the middle of a picture makes the driver end its pass and begin another one over the same pixels.
    /// </summary>
    void Load(Quads quads, QuadBuffer corners)
    {
        if (quads.Count == 0)
            return;
        quads.Sort();
        passes.KeepAlive();
        textures.Prepare(quads.Runs);
        corners.Fill(quads);
    }

    /// <param name="corners">The buffer that <see cref="Load"/> has filled with the corners of the quads.</param>
    void Draw(Quads quads, QuadBuffer corners, Vector2 size, bool isDark)
    {
        if (quads.Count == 0)
            return;
        Prepare(BlendState.AlphaBlend);
        corners.Bind();
        EffectTechnique? current = null;
        foreach (var run in quads.Runs)
        {
            device.BlendState = run.IsGround ? BlendState.Opaque : BlendState.AlphaBlend;
            var technique = shaders.Pictures(run.IsPlain, isDark);
            if (technique != current)
                shaders.Use(technique, size);
            current = technique;
            if (run.Sheet is not null)
                device.Textures[0] = textures.Of(run.Sheet);
            corners.Draw(run.First, run.Count);
        }
    }

    void Prepare(BlendState blend)
    {
        device.BlendState = blend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        for (var slot = 0; slot < Shaders.TextureSlots; slot++)
            device.SamplerStates[slot] = SamplerState.PointClamp;
    }

    static Xna.Color Opaque(Color color) => new(color.R, color.G, color.B);
}
