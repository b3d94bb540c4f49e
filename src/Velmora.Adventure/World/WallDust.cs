namespace Velmora.World;

/// <summary>Lets leaves and dust fly off a wall when somebody runs into it.</summary>
sealed class WallDust : Component
{
    /// <summary>The drawing order of dust from a wall above the hero, which lies behind everybody.</summary>
    const int BehindHero = 6;

    /// <summary>From the middle of the wall's cell to the surface that is hit.</summary>
    const float Surface = 0.4f;

    /// <summary>The height of the dust: the hero hits the wall with his head.</summary>
    const float High = 0.4f;

    SceneObject holder = null!;
    Particles? particles;

    protected override void OnCreated() => holder = Object.AddChild("Wall Dust");

    /// <summary>Chooses the dust that flies off the walls of a world.</summary>
    public void Choose(WorldKind world)
    {
        holder.DestroyChildren();
        particles = holder.AddChild(world.Dust).Add(new Particles(world.Dust));
        particles.Object.LocalPosition = new Vector2(Surface, 0);
    }

    /// <param name="place">The middle of the wall's cell.</param>
    /// <param name="way">The direction of whoever runs into the wall.</param>
    public void Play(Vector2 place, Vector2 way)
    {
        if (particles is null)
            return;
        particles.Order = way.Y == 1 ? BehindHero : DrawingOrder.WallDust;
        holder.LocalRotation = way.VectorToAngle() + 180;
        holder.Position = place + new Vector2(0, High);
        particles.Play();
    }
}
