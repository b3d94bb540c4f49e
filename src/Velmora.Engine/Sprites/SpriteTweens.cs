using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Tweens;

namespace Velmora.Engine.Sprites;

/// <summary>Tweens for sprites, tile maps and lights.</summary>
public static class SpriteTweens
{
    static readonly ReadValue ReadTint = static o => From(((Sprite)o).Tint);
    static readonly WriteValue WriteTint = static (o, v) => ((Sprite)o).Tint = new Color(v.X, v.Y, v.Z, v.W);
    static readonly ReadValue ReadAlpha = static o => new Vector4(((Sprite)o).Alpha);
    static readonly WriteValue WriteAlpha = static (o, v) => ((Sprite)o).Alpha = v.X;
    static readonly ReadValue ReadFlash = static o => new Vector4(((Sprite)o).Flash);
    static readonly WriteValue WriteFlash = static (o, v) => ((Sprite)o).Flash = v.X;
    static readonly ReadValue ReadMapTint = static o => From(((TileMap)o).Tint);
    static readonly WriteValue WriteMapTint = static (o, v) => ((TileMap)o).Tint = new Color(v.X, v.Y, v.Z, v.W);
    static readonly ReadValue ReadIntensity = static o => new Vector4(((PointLight)o).Intensity);
    static readonly WriteValue WriteIntensity = static (o, v) => ((PointLight)o).Intensity = v.X;
    static readonly ReadValue ReadRange = static o => new Vector4(((PointLight)o).Range);
    static readonly WriteValue WriteRange = static (o, v) => ((PointLight)o).Range = v.X;
    static readonly ReadValue ReadSize = static o => new Vector4(((Sprite)o).SizeNow, 0, 0);
    static readonly WriteValue WriteSize = static (o, v) => ((Sprite)o).Size = new Vector2(v.X, v.Y);

    public static Tween TintTo(this Sprite sprite, Color tint, float seconds) =>
        To(sprite, ReadTint, WriteTint, From(tint), seconds);

    public static Tween FadeTo(this Sprite sprite, float alpha, float seconds) =>
        To(sprite, ReadAlpha, WriteAlpha, new Vector4(alpha), seconds);

    public static Tween FlashTo(this Sprite sprite, float amount, float seconds) =>
        To(sprite, ReadFlash, WriteFlash, new Vector4(amount), seconds);

    /// <summary>Changes the sprite's size, in tiles.</summary>
    public static Tween SizeTo(this Sprite sprite, Vector2 size, float seconds) =>
        To(sprite, ReadSize, WriteSize, new Vector4(size, 0, 0), seconds);

    public static Tween TintTo(this TileMap map, Color tint, float seconds) =>
        To(map, ReadMapTint, WriteMapTint, From(tint), seconds);

    public static Tween IntensityTo(this PointLight light, float intensity, float seconds) =>
        To(light, ReadIntensity, WriteIntensity, new Vector4(intensity), seconds);

    public static Tween RangeTo(this PointLight light, float range, float seconds) =>
        To(light, ReadRange, WriteRange, new Vector4(range), seconds);

    public static void KillTweens(this Component component) => component.Game.Tweens.Kill(component);

    static Tween To(Component subject, ReadValue read, WriteValue write, Vector4 to, float seconds) =>
        subject.Game.Tweens.To(subject.Object, subject, read, write, to, seconds);

    static Vector4 From(Color color) => new(color.R, color.G, color.B, color.A);
}
