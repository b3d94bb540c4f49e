using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>
/// The place of one particle, in tiles around its source, and its look. Both are computed from the particle's number
/// and age alone, so nothing is stored, and the game's own random numbers aren't used up.
/// </summary>
readonly record struct Flight(Picture Picture, Vector2 Place, float Turn, float Scale, float Alpha)
{
    /// <summary>
    /// The number of a burst's first particle; the others follow it. Bursts of neighbouring steps get numbers far
    /// apart, so that none resembles the one before.
    /// </summary>
    public static ulong FirstNumber(long step) => (ulong)step * 0x9E3779B97F4A7C15;

    /// <returns>Null if the particle's life is over.</returns>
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

    /// <param name="source">The transformation of the place from which the particles come.</param>
    public void Draw(DrawList list, in Matrix3x2 source, int order, Color tint, bool glows) =>
        list.Add(
            Picture,
            Matrix3x2.CreateScale(Scale / Frame.ArtPixels)
                * Matrix3x2.CreateRotation(float.DegreesToRadians(Turn))
                * Matrix3x2.CreateTranslation(Place)
                * source,
            order,
            list.Lit(new(tint.WithAlpha(tint.A * Alpha), Glow: glows))
        );

    /// <summary>Random numbers for one particle, which are the same in every frame.</summary>
    struct Chance(ulong seed)
    {
        ulong state = seed * 0xBF58476D1CE4E5B9;

        /// <summary>Returns a number from 0 up to, but not including, 1.</summary>
        public float Next() => GameRandom.Part(ref state);
    }
}
