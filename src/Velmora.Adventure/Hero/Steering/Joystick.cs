namespace Velmora.Hero;

/// <summary>
/// A control on the screen that shows a direction while a finger lies on it. It has a picture at rest, and one for each
/// direction. Places are measured on the canvas.
/// </summary>
public abstract class Joystick : Image
{
    readonly Picture[] pictures;

    protected Joystick(string picture)
        : base($"controls/{picture}")
    {
        pictures = [.. Enum.GetValues<Direction>().Select(way => Game.Pictures[PictureFor(picture, way)])];
        LetsTouchesPass = true;
    }

    /// <summary>How far the control is pulled; up is positive. At 1 the direction is certain.</summary>
    public Vector2 Offset
    {
        get;
        protected set
        {
            field = value;
            var way = value == Vector2.Zero ? Direction.None : InputManager.GetAnalogDirection(value.VectorToAngle());
            Picture = pictures[(int)way];
        }
    }

    public abstract void OnPress(Vector2 place);

    public abstract void OnDrag(Vector2 place);

    public virtual void OnRelease() => Offset = Vector2.Zero;

    static string PictureFor(string picture, Direction way) =>
        way == Direction.None ? $"controls/{picture}" : $"controls/{picture}-{way.PictureName()}";
}
