namespace Velmora.Props;

/// <summary>Lies in the floor: whoever stands there, or casts a shadow, covers it.</summary>
public abstract class FloorPiece : GridThing
{
    const int OnGround = -900;

    public override void UpdateDepth(int row, int extra = 0)
    {
        foreach (var picture in Object.FindAllBelow<Drawable>())
            picture.Order = OnGround + extra++;
    }
}
