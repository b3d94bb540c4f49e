using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>A value between two buttons that decrease and increase it.</summary>
public sealed class Stepper : Row
{
    public Stepper(string icon, Label value, Action less, Action more)
        : base(gap: 4)
    {
        Add(new SignButton("minus", less));
        Add(
            new Well(gap: 4, padding: 4) { new Image(icon), value }
                .High(32)
                .Growing()
        );
        Add(new SignButton("plus", more));
    }
}
