namespace Velmora.Props;

/// <summary>A floor that acts on whatever has just come to rest on it.</summary>
public abstract class FloorTrigger : FloorPiece
{
    public abstract void OnTrigger();
}
