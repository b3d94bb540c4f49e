using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>
/// Where one particle is, in tiles around its source, and how it looks there. That follows from its number and its age
/// alone, so nothing is stored, and no chance is taken from the rest of the game.
/// </summary>
readonly record struct Flight(Picture Picture, Vector2 Place, float Turn, float Scale, float Alpha)
{
    /// <returns>Null when its life is over.</returns>
    public static Flight? Of(ParticleEffect effect, Picture[] pictures, ulong number, float age)
    {
        var chance = new Chance(number);
        var share = age / effect.Life.At(chance.Next());
        if (share >= 1)
            return null;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(effect.Angle.At(chance.Next())));
        var time = effect.Drag > 0 ? (1 - MathF.Exp(-effect.Drag * age)) / effect.Drag : age;
        var place =
            new Vector2(effect.Area.From * (chance.Next() - 0.5f), effect.Area.To * (chance.Next() - 0.5f))
            + new Vector2(cos, sin) * effect.Speed.At(chance.Next()) * time
            - new Vector2(0, effect.Fall * age * age / 2);
        var turn = effect.Turn.At(chance.Next()) * age;
        var shown = pictures[(int)((effect.PlaysPictures ? share : chance.Next()) * pictures.Length)];
        return new Flight(shown, place, turn, effect.Scale.At(share), effect.Alpha.At(share));
    }

    /// <param name="source">Where it comes from.</param>
    public void Draw(DrawList list, in Matrix3x2 source, int order, Color tint, bool glows) =>
        list.Add(
            Picture,
            Matrix3x2.CreateScale(Scale / Frame.ArtPixels)
                * Matrix3x2.CreateRotation(float.DegreesToRadians(Turn))
                * Matrix3x2.CreateTranslation(Place)
                * source,
            order,
            new Look(tint.WithAlpha(tint.A * Alpha), Glow: glows)
        );

    /// <summary>One particle's own chance, the same in every picture.</summary>
    struct Chance(ulong seed)
    {
        ulong state = seed * 0xBF58476D1CE4E5B9;

        /// <summary>From 0 up to, but never, 1.</summary>
        public float Next()
        {
            state += 0x9E3779B97F4A7C15;
            var mixed = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
            mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
            return ((mixed ^ (mixed >> 31)) >> 40) * (1f / (1 << 24));
        }
    }
}
