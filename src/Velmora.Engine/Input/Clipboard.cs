using Velmora.Engine.Drawing;

namespace Velmora.Engine;

/// <summary>The clipboard, through which programs exchange text and pictures.</summary>
public interface IClipboard
{
    string Text { get; set; }

    /// <summary>Copies a picture, and a text for programs that accept no picture.</summary>
    /// <param name="png">The same picture as a PNG file.</param>
    /// <returns>False if pictures can't be copied here.</returns>
    bool TryOffer(Shot picture, byte[] png, string text);
}

sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";

    public bool TryOffer(Shot picture, byte[] png, string text)
    {
        Text = text;
        return true;
    }
}
