namespace Velmora.Props;

/// <summary>A button in the floor. The last one opens the way on.</summary>
public class ButtonUnlockDoor : GridThing
{
    public bool pressed;

    /// <summary>Counts once, however he got onto it.</summary>
    public virtual void Press()
    {
        if (pressed)
            return;
        pressed = true;
        LocationManager.Instance.currentStage?.SetButtonFloorPressed();
    }
}
