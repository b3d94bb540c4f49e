using Velmora.Engine.Desktop;
using Velmora.Engine.Drawing;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Engine;

/// <summary>The desktop's clipboard. Copied content is lost when the game ends, unless the desktop keeps it.</summary>
sealed class SystemClipboard : IClipboard, IDisposable
{
    LinuxPictureOffer? offer;

    public string Text
    {
        get => Sdl.GetClipboardText();
        set => Sdl.SetClipboardText(value);
    }

    public bool TryOffer(Shot picture, byte[] png, string text)
    {
        if (OperatingSystem.IsWindows())
            return WindowsPictures.TryCopy(picture, png, text);
        if (OperatingSystem.IsMacOS())
            return MacPictures.TryCopy(png);
        offer ??= LinuxPictureOffer.Open();
        return offer?.TryOffer(png, text) == true;
    }

    /// <summary>Sends the copied picture to programs that have asked for it. Call it once per frame.</summary>
    public void Answer() => offer?.Answer();

    public void Dispose() => offer?.Dispose();
}
