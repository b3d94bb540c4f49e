namespace Velmora.Props;

/// <summary>A thing that lies in the floor, below everybody who stands there and below all shadows.</summary>
public abstract class FloorPiece : GridThing
{
    /// <summary>The height of the arrow's tip above the thing.</summary>
    const float ArrowHeight = 0.3f;
    const float ArrowSeconds = 5;

    SceneObject? arrow;

    public override void UpdateDepth(int row, int extra = 0)
    {
        foreach (var picture in Object.FindAllBelow<Drawable>())
            picture.Order = DrawingOrder.FlatThings + extra++;
    }

    /// <summary>Lets an arrow hop over the thing for a few seconds, because the hero overlooks it.</summary>
    internal void PointOut()
    {
        arrow ??= HintArrow.Hang(Object, new Vector2(0, ArrowHeight));
        arrow.Get<Sprite>()!.UpdateSpriteDepth(currentPosIndex.y + 1);
        HintArrow.PopUp(arrow);
        CancelCall(EndPointing);
        Call(EndPointing, ArrowSeconds);
    }

    /// <summary>Hides the arrow: its time is up, or the hero or a stone has come onto the thing.</summary>
    protected void EndPointing() => arrow?.IsActiveItself = false;
}
