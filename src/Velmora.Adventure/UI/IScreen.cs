namespace Velmora.UI;

/// <summary>A screen on the stack of screens. Only the top screen receives Back and Confirm.</summary>
public interface IScreen
{
    void Show(float delay);

    void Hide();

    /// <summary>Called for Escape or a gamepad's cancel button.</summary>
    void Back();

    /// <summary>Called for Enter or a gamepad's confirm button.</summary>
    void Confirm();
}
