using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>Shows a <see cref="ParticleEffect"/> around its object.</summary>
public sealed class Particles : Drawable
{
    const string Template = "Particles";

    readonly Action goHome;
    ParticleEffect? effect;
    Picture[] pictures = [];
    double begin = double.PositiveInfinity;
    double end = double.PositiveInfinity;
    ulong seed;

    public Particles() => goHome = () => Game.Pools.Return(Object);

    /// <param name="name">Subject and effect, such as "bush/Leaves".</param>
    public Particles(string name)
        : this() => Show(name);

    public Color Tint { get; set; } = Color.White;

    /// <summary>Whether new particles appear or old ones still fly.</summary>
    public bool AreSeen =>
        effect is not null && Game.Time.Game.Now < (effect.Every > 0 ? end : begin) + effect.LongestLife && begin < end;

    /// <summary>Shows a single burst on an object from a pool, which returns there afterwards.</summary>
    public static Particles Burst(string name, SceneObject parent, Vector2 localPlace, int order)
    {
        var game = parent.Game;
        if (!game.Templates.Knows(Template))
            game.Templates.Add(Template, static (above, _) => above.AddChild(Template).Add<Particles>().Object);
        var thing = game.Pools.Take(Template, parent);
        thing.LocalPosition = localPlace;
        var particles = thing.Get<Particles>()!;
        particles.Order = order;
        particles.Show(name);
        particles.Play();
        particles.Call(particles.goHome, particles.effect!.LongestLife);
        return particles;
    }

    public void Show(string name) => (effect, pictures) = Game.Current.Pictures.Particles(name);

    /// <summary>Starts the effect again; particles that still fly disappear.</summary>
    public void Play()
    {
        begin = Game.Time.Game.Now;
        end = double.PositiveInfinity;
        var place = Object.Position;
        seed = Flight.FirstNumber(Game.Time.Steps) ^ (ulong)HashCode(place.X) << 32 ^ HashCode(place.Y);

        static uint HashCode(float number) => BitConverter.SingleToUInt32Bits(number);
    }

    /// <summary>Lets no new particles appear; those in flight finish their way.</summary>
    public void Stop() => end = Math.Min(end, Game.Time.Game.Now);

    /// <summary>Removes all particles at once.</summary>
    public void Clear() => begin = double.PositiveInfinity;

    public override void Draw(DrawList list)
    {
        if (effect is null || pictures.Length == 0)
            return;
        var passed = (float)(Game.Time.Game.Now - begin);
        if (passed < 0)
            return;
        var first = 0;
        var last = 0;
        if (effect.Every > 0)
        {
            first = Math.Max(0, (int)((passed - effect.LongestLife) / effect.Every));
            last = (int)((float)Math.Min(Game.Time.Game.Now - begin, end - begin) / effect.Every);
        }
        for (var burst = first; burst <= last; burst++)
        for (var i = 0; i < effect.Count; i++)
            Draw(list, effect, seed + (ulong)(burst * effect.Count + i), passed - burst * effect.Every);
    }

    protected override void Reset()
    {
        Clear();
        Tint = Color.White;
    }

    void Draw(DrawList list, ParticleEffect effect, ulong number, float age) =>
        Flight.Of(effect, pictures, number, age)?.Draw(list, Object.World, Order, Tint, effect.Glows);
}
