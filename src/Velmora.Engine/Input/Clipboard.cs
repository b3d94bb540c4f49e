using Velmora.Engine.Drawing;

namespace Velmora.Engine;

/// <summary>What programs hand each other.</summary>
public interface IClipboard
{
    string Text { get; set; }

    /// <summary>A picture, and a text for programs that take none.</summary>
    /// <param name="png">The same picture, packed.</param>
    /// <returns>False where pictures can't be copied.</returns>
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
