using Velmora.UI;

namespace Velmora.Menus;

/// <summary>The hint's button for other controls.</summary>
public sealed class ButtonControls() : PartKey(Part.Controls)
{
    public override void Press() => Open<ScreenControls>();
}
