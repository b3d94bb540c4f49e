using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Tweens;

namespace Velmora.Engine.Sprites;

/// <summary>Tweens for sprites, tile maps and lights.</summary>
public static class SpriteTweens
{
    static readonly ReadValue readTint = static o => From(((Sprite)o).Tint);
    static readonly WriteValue writeTint = static (o, v) => ((Sprite)o).Tint = new Color(v.X, v.Y, v.Z, v.W);
    static readonly ReadValue readAlpha = static o => new Vector4(((Sprite)o).Alpha);
    static readonly WriteValue writeAlpha = static (o, v) => ((Sprite)o).Alpha = v.X;
    static readonly ReadValue readFlash = static o => new Vector4(((Sprite)o).Flash);
    static readonly WriteValue writeFlash = static (o, v) => ((Sprite)o).Flash = v.X;
    static readonly ReadValue readMapTint = static o => From(((TileMap)o).Tint);
    static readonly WriteValue writeMapTint = static (o, v) => ((TileMap)o).Tint = new Color(v.X, v.Y, v.Z, v.W);
    static readonly ReadValue readIntensity = static o => new Vector4(((PointLight)o).Intensity);
    static readonly WriteValue writeIntensity = static (o, v) => ((PointLight)o).Intensity = v.X;
    static readonly ReadValue readRange = static o => new Vector4(((PointLight)o).Range);
    static readonly WriteValue writeRange = static (o, v) => ((PointLight)o).Range = v.X;
    static readonly ReadValue readSize = static o => new Vector4(((Sprite)o).SizeNow, 0, 0);
    static readonly WriteValue writeSize = static (o, v) => ((Sprite)o).Size = new Vector2(v.X, v.Y);

    public static Tween TintTo(this Sprite sprite, Color tint, float seconds) =>
        To(sprite, readTint, writeTint, From(tint), seconds);

    public static Tween FadeTo(this Sprite sprite, float alpha, float seconds) =>
        To(sprite, readAlpha, writeAlpha, new Vector4(alpha), seconds);

    public static Tween FlashTo(this Sprite sprite, float amount, float seconds) =>
        To(sprite, readFlash, writeFlash, new Vector4(amount), seconds);

    /// <summary>Changes the sprite's size, in tiles.</summary>
    public static Tween SizeTo(this Sprite sprite, Vector2 size, float seconds) =>
        To(sprite, readSize, writeSize, new Vector4(size, 0, 0), seconds);

    public static Tween TintTo(this TileMap map, Color tint, float seconds) =>
        To(map, readMapTint, writeMapTint, From(tint), seconds);

    public static Tween IntensityTo(this PointLight light, float intensity, float seconds) =>
        To(light, readIntensity, writeIntensity, new Vector4(intensity), seconds);

    public static Tween RangeTo(this PointLight light, float range, float seconds) =>
        To(light, readRange, writeRange, new Vector4(range), seconds);

    public static void KillTweens(this Component component) => component.Game.Tweens.Kill(component);

    static Tween To(Component subject, ReadValue read, WriteValue write, Vector4 to, float seconds) =>
        subject.Game.Tweens.To(subject.Object, subject, read, write, to, seconds);

    static Vector4 From(Color color) => new(color.R, color.G, color.B, color.A);
}
