using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Tweens;

namespace Velmora.Engine.Sprites;

/// <summary>The changes of sprites that the game uses every day.</summary>
public static class SpriteTweens
{
    static readonly ReadValue ReadTint = static o => From(((Sprite)o).Tint);
    static readonly WriteValue WriteTint = static (o, v) => ((Sprite)o).Tint = new Color(v.X, v.Y, v.Z, v.W);
    static readonly ReadValue ReadAlpha = static o => new Vector4(((Sprite)o).Alpha);
    static readonly WriteValue WriteAlpha = static (o, v) => ((Sprite)o).Alpha = v.X;
    static readonly ReadValue ReadFlash = static o => new Vector4(((Sprite)o).Flash);
    static readonly WriteValue WriteFlash = static (o, v) => ((Sprite)o).Flash = v.X;

    public static Tween TintTo(this Sprite sprite, Color tint, float seconds) =>
        To(sprite, ReadTint, WriteTint, From(tint), seconds);

    public static Tween FadeTo(this Sprite sprite, float alpha, float seconds) =>
        To(sprite, ReadAlpha, WriteAlpha, new Vector4(alpha), seconds);

    public static Tween FlashTo(this Sprite sprite, float amount, float seconds) =>
        To(sprite, ReadFlash, WriteFlash, new Vector4(amount), seconds);

    public static void KillTweens(this Component component) => component.Game.Tweens.Kill(component);

    static Tween To(Component subject, ReadValue read, WriteValue write, Vector4 to, float seconds) =>
        subject.Game.Tweens.To(subject.Object, subject, read, write, to, seconds);

    static Vector4 From(Color color) => new(color.R, color.G, color.B, color.A);
}
