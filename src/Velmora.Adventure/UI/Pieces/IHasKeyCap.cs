namespace Velmora.UI;

/// <summary>A button that also has a key on the keyboard or gamepad, and shows which.</summary>
public interface IHasKeyCap
{
    KeyCap Cap { get; }
}
