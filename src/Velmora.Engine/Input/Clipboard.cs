namespace Velmora.Engine;

/// <summary>Text that programs hand each other.</summary>
public interface IClipboard
{
    string Text { get; set; }
}

sealed class OwnClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
