using Velmora.Engine.Desktop;
using Velmora.Engine.Drawing;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Engine;

/// <summary>The desktop's own. What was copied ends with the game, unless the desktop keeps it.</summary>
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
        return offer?.TryMake(png, text) == true;
    }

    /// <summary>Whoever pastes asks for it, once a frame.</summary>
    public void Answer() => offer?.Answer();

    public void Dispose() => offer?.Dispose();
}
