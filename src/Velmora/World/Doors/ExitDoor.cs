using Velmora.Props;

namespace Velmora.World;

/// <summary>A door that leads nowhere: it only shows two states.</summary>
public sealed class ExitDoor : GridThing
{
    public Animator? animator;
    public bool open;

    public void Open() => Show(true);

    public void Close() => Show(false);

    void Show(bool state)
    {
        if (open == state)
            return;
        open = state;
        animator?.Play(state ? "Open" : "Close");
    }
}
