using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>
/// Shows a <see cref="ParticleEffect"/> everywhere, such as leaves or rain. The effect's area repeats over the whole
/// scene, and each repetition has its own particles, so they are wherever the camera looks and stay in place while it
/// moves. No particle may fly further than the area is large.
/// </summary>
/// <param name="name">Subject and effect, such as "rain/Drops".</param>
public sealed class Weather(string name) : Drawable
{
    /// <summary>The number of different moments at which the repetitions begin their bursts.</summary>
    const ulong Moments = 64;

    readonly DrawnParticles drawn = Game.Current.Pictures.Particles(name);

    /// <summary>
    /// The place of the first repetition. If the scene jumps, moving this by the same distance hides the jump.
    /// </summary>
    public Vector2 Offset { get; set; }

    public override void Draw(DrawList list)
    {
        var (effect, pictures) = drawn;
        var size = new Vector2(effect.Area.From, effect.Area.To);
        if (pictures.Length == 0 || effect.Every <= 0 || size.X <= 0 || size.Y <= 0)
            return;
        var (least, most) = ((list.View.Least - Offset) / size, (list.View.Most - Offset) / size);
        for (var row = (int)MathF.Floor(least.Y) - 1; row <= most.Y + 1; row++)
        for (var column = (int)MathF.Floor(least.X) - 1; column <= most.X + 1; column++)
        {
            var place = Matrix3x2.CreateTranslation(Offset + (new Vector2(column, row) + new Vector2(0.5f)) * size);
            DrawPiece(list, effect, pictures, SeedOf(column, row), place);
        }
    }

    /// <summary>Mixes column and row by large primes, so that no two repetitions nearby look alike.</summary>
    static uint SeedOf(int column, int row) => (uint)(column * 73856093 ^ row * 19349663);

    void DrawPiece(DrawList list, ParticleEffect effect, Picture[] pictures, ulong seed, in Matrix3x2 place)
    {
        // Neighbouring repetitions start their bursts at different moments.
        var now = Game.Time.Game.Now + effect.LongestLife + seed % Moments / (double)Moments * effect.Every;
        for (var burst = (long)((now - effect.LongestLife) / effect.Every); burst * effect.Every <= now; burst++)
        for (var i = 0; i < effect.Count; i++)
            Flight
                .Of(
                    effect,
                    pictures,
                    (seed << 32) + (ulong)(burst * effect.Count + i),
                    (float)(now - burst * effect.Every)
                )
                ?.Draw(list, place, Order, Color.White, effect.Glows);
    }
}
