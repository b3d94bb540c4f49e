using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Velmora.Engine.Drawing.Card;

/// <summary>
/// The textures on the graphics card for the game's sheets. A texture is created when its sheet is first drawn, follows
/// the sheet's changes, and is freed when the sheet hasn't been drawn for a while; the sheet itself stays in memory.
/// </summary>
sealed class Textures(GraphicsDevice device) : IDisposable
{
    /// <summary>Frames after which an unused texture is freed: half a minute at 60 Hz.</summary>
    const int IdleFrames = 30 * 60;

    /// <summary>Frames between two searches for unused textures.</summary>
    const int SearchFrames = 60;

    readonly Dictionary<Sheet, Entry> uploaded = [];
    readonly List<Sheet> idle = [];
    byte[] changedPixels = [];
    int frame;

    /// <summary>Returns the texture of a sheet, after uploading any changes.</summary>
    public Texture2D Of(Sheet sheet)
    {
        ref var entry = ref CollectionsMarshal.GetValueRefOrAddDefault(uploaded, sheet, out var isKnown);
        entry.LastFrame = frame;
        if (isKnown && (entry.Version == sheet.Version || entry.IsDrawnByCard))
            return entry.Texture;

        if (isKnown)
        {
            Update(entry.Texture, sheet, sheet.ChangedSince(entry.Version));
        }
        else
        {
            entry.Texture = new Texture2D(device, sheet.Width, sheet.Height);
            entry.Texture.SetData(sheet.Pixels);
        }
        entry.Version = sheet.Version;
        // Filling a texture binds it without the library's knowledge, so all textures must be bound again.
        for (var slot = 0; slot < Shaders.TextureSlots; slot++)
            device.Textures[slot] = null;
        return entry.Texture;
    }

    /// <summary>
    /// Uploads the missing textures of these runs, so that none has to be uploaded while they are drawn.
    /// </summary>
    public void Prepare(List<Run> runs)
    {
        foreach (var run in runs)
            if (run.Sheet is not null)
                Of(run.Sheet);
    }

    /// <summary>Makes a sheet show a texture that the graphics card has drawn.</summary>
    public void Set(Sheet sheet, Texture2D texture) =>
        uploaded[sheet] = new Entry
        {
            Texture = texture,
            IsDrawnByCard = true,
            LastFrame = frame,
        };

    /// <summary>Counts a frame, and now and then frees the textures that no frame has used for long.</summary>
    public void EndFrame()
    {
        if (++frame % SearchFrames != 0)
            return;
        foreach (var (sheet, entry) in uploaded)
            if (frame - entry.LastFrame > IdleFrames && !entry.IsDrawnByCard)
                idle.Add(sheet);
        foreach (var sheet in idle)
        {
            uploaded[sheet].Texture.Dispose();
            uploaded.Remove(sheet);
        }
        idle.Clear();
    }

    public void Dispose()
    {
        foreach (var entry in uploaded.Values)
            entry.Texture.Dispose();
        uploaded.Clear();
    }

    void Update(Texture2D texture, Sheet sheet, PixelArea area)
    {
        var rowBytes = area.Width * 4;
        var size = rowBytes * area.Height;
        if (changedPixels.Length < size)
            changedPixels = new byte[size];
        for (var row = 0; row < area.Height; row++)
            sheet.Row(area, row).CopyTo(changedPixels.AsSpan(row * rowBytes));
        texture.SetData(0, new Rectangle(area.X, area.Y, area.Width, area.Height), changedPixels, 0, size);
    }

    struct Entry
    {
        public Texture2D Texture;
        public int Version;
        public int LastFrame;
        public bool IsDrawnByCard;
    }
}
