namespace Velmora.Props;

/// <summary>A floor that acts on whatever has just come to rest on it.</summary>
[OnGrid(TileCodes.FLOOR_TRIGGER, Layer.Floor)]
public abstract class FloorTrigger : FloorPiece
{
    public abstract void OnTrigger();
}
