namespace Velmora.Props;

/// <summary>A button in the floor. The last one opens the way on.</summary>
public class ButtonUnlockDoor : GridThing;
