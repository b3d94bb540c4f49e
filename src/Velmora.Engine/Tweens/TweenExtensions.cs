using System.Numerics;

namespace Velmora.Engine.Tweens;

/// <summary>
/// The usual tweens of scene objects. Those with "To" in their name lead to a value, those with "By" add to it.
/// </summary>
public static class TweenExtensions
{
    static readonly ReadValue readPosition = static o => From(((SceneObject)o).Position);
    static readonly WriteValue writePosition = static (o, v) => ((SceneObject)o).Position = Point(v);
    static readonly ReadValue readLocal = static o => From(((SceneObject)o).LocalPosition);
    static readonly WriteValue writeLocal = static (o, v) => ((SceneObject)o).LocalPosition = Point(v);
    static readonly WriteValue writeLocalX = static (o, v) => SetLocal(o, v.X, null);
    static readonly WriteValue writeLocalY = static (o, v) => SetLocal(o, null, v.Y);
    static readonly ReadValue readScale = static o => From(((SceneObject)o).LocalScale);
    static readonly WriteValue writeScale = static (o, v) => ((SceneObject)o).LocalScale = Point(v);
    static readonly ReadValue readRotation = static o => new Vector4(((SceneObject)o).LocalRotation);
    static readonly WriteValue writeRotation = static (o, v) => ((SceneObject)o).LocalRotation = v.X;

    public static Tween MoveTo(this SceneObject thing, Vector2 scenePlace, float seconds) =>
        To(thing, readPosition, writePosition, From(scenePlace), seconds);

    public static Tween MoveLocalTo(this SceneObject thing, Vector2 place, float seconds) =>
        To(thing, readLocal, writeLocal, From(place), seconds);

    public static Tween MoveLocalXTo(this SceneObject thing, float x, float seconds) =>
        To(thing, readLocal, writeLocalX, new Vector4(x, 0, 0, 0), seconds);

    public static Tween MoveLocalYTo(this SceneObject thing, float y, float seconds) =>
        To(thing, readLocal, writeLocalY, new Vector4(0, y, 0, 0), seconds);

    public static Tween MoveBy(this SceneObject thing, Vector2 way, float seconds) =>
        By(thing, readLocal, writeLocal, From(way), seconds);

    public static Tween ScaleTo(this SceneObject thing, float scale, float seconds) =>
        thing.ScaleTo(new Vector2(scale), seconds);

    public static Tween ScaleTo(this SceneObject thing, Vector2 scale, float seconds) =>
        To(thing, readScale, writeScale, From(scale), seconds);

    /// <summary>Rotates the object to an angle in degrees; more than 360 means more than one turn.</summary>
    public static Tween TurnTo(this SceneObject thing, float degrees, float seconds) =>
        To(thing, readRotation, writeRotation, new Vector4(degrees), seconds);

    public static Tween TurnBy(this SceneObject thing, float degrees, float seconds) =>
        By(thing, readRotation, writeRotation, new Vector4(degrees), seconds);

    public static void KillTweens(this SceneObject thing) => thing.Game.Tweens.Kill(thing);

    static Tween To(SceneObject thing, ReadValue read, WriteValue write, Vector4 to, float seconds) =>
        thing.Game.Tweens.To(thing, thing, read, write, to, seconds);

    static Tween By(SceneObject thing, ReadValue read, WriteValue write, Vector4 by, float seconds) =>
        thing.Game.Tweens.By(thing, thing, read, write, by, seconds);

    static void SetLocal(object o, float? x, float? y)
    {
        var thing = (SceneObject)o;
        thing.LocalPosition = new Vector2(x ?? thing.LocalPosition.X, y ?? thing.LocalPosition.Y);
    }

    static Vector4 From(Vector2 point) => new(point, 0, 0);

    static Vector2 Point(Vector4 value) => new(value.X, value.Y);
}
