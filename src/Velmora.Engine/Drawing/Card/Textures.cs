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
    const int PatienceFrames = 1800;

    readonly Dictionary<Sheet, Held> held = [];
    readonly List<Sheet> idle = [];
    byte[] part = [];
    int frame;

    /// <summary>Returns the texture of a sheet, after uploading any changes.</summary>
    public Texture2D Of(Sheet sheet)
    {
        ref var entry = ref CollectionsMarshal.GetValueRefOrAddDefault(held, sheet, out var isKnown);
        entry.LastFrame = frame;
        if (isKnown && (entry.Version == sheet.Version || entry.IsPaintedHere))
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

    /// <summary>Uploads all missing textures first, so that none has to be uploaded while a list is drawn.</summary>
    public void Prepare(List<Run> runs)
    {
        foreach (var run in runs)
            if (run.Sheet is not null)
                Of(run.Sheet);
    }

    /// <summary>Makes a sheet show a texture that the graphics card has drawn.</summary>
    public void Set(Sheet sheet, Texture2D texture) =>
        held[sheet] = new Held
        {
            Texture = texture,
            IsPaintedHere = true,
            LastFrame = frame,
        };

    public void EndFrame()
    {
        if (++frame % 60 != 0)
            return;
        foreach (var (sheet, entry) in held)
            if (frame - entry.LastFrame > PatienceFrames && !entry.IsPaintedHere)
                idle.Add(sheet);
        foreach (var sheet in idle)
        {
            held[sheet].Texture.Dispose();
            held.Remove(sheet);
        }
        idle.Clear();
    }

    public void Dispose()
    {
        foreach (var entry in held.Values)
            entry.Texture.Dispose();
        held.Clear();
    }

    void Update(Texture2D texture, Sheet sheet, PixelArea area)
    {
        var rowBytes = area.Width * 4;
        var size = rowBytes * area.Height;
        if (part.Length < size)
            part = new byte[size];
        for (var row = 0; row < area.Height; row++)
            sheet
                .Pixels.AsSpan(((area.Y + row) * sheet.Width + area.X) * 4, rowBytes)
                .CopyTo(part.AsSpan(row * rowBytes));
        texture.SetData(0, new Rectangle(area.X, area.Y, area.Width, area.Height), part, 0, size);
    }

    struct Held
    {
        public Texture2D Texture;
        public int Version;
        public int LastFrame;
        public bool IsPaintedHere;
    }
}
