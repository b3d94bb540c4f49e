namespace Velmora.Props;

/// <summary>Lies in the floor: whoever stands there, or casts a shadow, covers it.</summary>
public abstract class FloorPiece : GridThing
{
    const int OnGround = -900;
    const float ArrowAbove = 0.3f;
    const float ArrowSeconds = 5;

    SceneObject? arrow;

    public override void UpdateDepth(int row, int extra = 0)
    {
        foreach (var picture in Object.FindAllBelow<Drawable>())
            picture.Order = OnGround + extra++;
    }

    /// <summary>An arrow hops over it for a while.</summary>
    internal void PointOut()
    {
        arrow ??= HintArrow.Hang(Object, new Vector2(0, ArrowAbove));
        arrow.Get<Sprite>()!.UpdateSpriteDepth(currentPosIndex.y + 1);
        HintArrow.PopUp(arrow);
        CancelCall(EndPointing);
        Call(EndPointing, ArrowSeconds);
    }

    /// <summary>It has what it wanted.</summary>
    protected void EndPointing() => arrow?.IsActiveItself = false;
}
