using Velmora.UI;

namespace Velmora.Menus;

/// <summary>The button in the hint that explains the controls to beginners. It leads to other controls.</summary>
public sealed class ButtonControls() : PartKey(Part.Controls)
{
    public override void Press() => Open<ScreenControls>();
}
