namespace Velmora.UI;

/// <summary>What stands on the stack of screens. Only the top one hears Back and Confirm.</summary>
public interface IScreen
{
    void Show(float delay);

    void Hide();

    /// <summary>Escape, or a gamepad's cancel.</summary>
    void Back();

    /// <summary>Enter, or a gamepad's confirm.</summary>
    void Confirm();
}
