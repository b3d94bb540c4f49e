namespace Velmora.Props;

/// <summary>Something that one blow, or one shot, breaks.</summary>
public class DestructibleProp : GridThing;
