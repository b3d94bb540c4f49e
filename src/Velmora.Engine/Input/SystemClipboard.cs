using Velmora.Engine.Drawing.Card;

namespace Velmora.Engine;

sealed class SystemClipboard : IClipboard
{
    public string Text
    {
        get => Sdl.GetClipboardText();
        set => Sdl.SetClipboardText(value);
    }
}
