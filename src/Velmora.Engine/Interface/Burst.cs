using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;

namespace Velmora.Engine.Interface;

/// <summary>
/// Particles that burst from a place on a screen, once for each <see cref="Play"/>. They fly in real time, because most
/// screens pause the game.
/// </summary>
public sealed class Burst : Widget
{
    readonly ParticleEffect effect;
    readonly Picture[] pictures;
    double begin = double.NegativeInfinity;
    ulong seed;

    /// <param name="name">Subject and effect, such as "gifts/Coins".</param>
    public Burst([ContentName(ContentKind.Particles)] string name) =>
        (effect, pictures) = Game.Current.Pictures.Particles(name);

    public void Play()
    {
        begin = Game.Time.Real.Now;
        seed = Flight.FirstNumber(Game.Time.Steps);
    }

    protected internal override void Draw(Brush brush)
    {
        var age = (float)(Game.Time.Real.Now - begin);
        if (pictures.Length == 0 || age >= effect.LongestLife)
            return;
        for (var i = 0; i < effect.Count; i++)
            if (Flight.Of(effect, pictures, seed + (ulong)i, age) is { } flight)
                brush.Picture(
                    flight.Picture,
                    Corner + Size / 2,
                    Pose.Rest with
                    {
                        Shift = flight.Place * Frame.ArtPixels,
                        Scale = new Vector2(flight.Scale),
                        Turn = flight.Turn,
                    },
                    new Look(Color.White.WithAlpha(flight.Alpha), Glow: effect.Glows)
                );
    }
}
