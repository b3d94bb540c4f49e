namespace Velmora.World;

/// <summary>
/// Lets a cloud of dust rise from a wall when somebody runs into it, and leaves, paint or notes fly off, as the world
/// has it.
/// </summary>
sealed class WallDust : Component
{
    /// <summary>The distance from the middle of the wall's cell to the surface that is hit.</summary>
    const float SurfaceDistance = 0.4f;

    /// <summary>The height of the dust: the hero hits the wall with his head.</summary>
    const float DustHeight = 0.4f;

    SceneObject holder = null!;

    /// <summary>The leaves, paint or notes that fly off the wall.</summary>
    Particles? chips;
    Particles? cloud;

    protected override void OnCreated() => holder = Object.AddChild("Wall Dust");

    /// <summary>Chooses the dust that flies off the walls of a world.</summary>
    public void Choose(WorldKind world)
    {
        holder.DestroyChildren();
        chips = Add(world.Dust);
        cloud = Add("wall_dust/Cloud");
    }

    Particles Add([ContentName(ContentKind.Particles)] string effect)
    {
        var particles = holder.AddChild(effect).Add(new Particles(effect));
        particles.Object.LocalPosition = new Vector2(SurfaceDistance, 0);
        return particles;
    }

    /// <param name="place">The middle of the wall's cell.</param>
    /// <param name="way">The direction of whoever runs into the wall.</param>
    public void Play(Vector2 place, Vector2 way)
    {
        if (chips is null || cloud is null)
            return;
        var behindHero = Extensions.GetSortingOrder(-(int)MathF.Floor((place - way).Y)) + DrawingOrder.BehindHero;
        chips.Order = behindHero;
        // Dust from a wall below the hero covers only his feet, but the head of an animal that he rides.
        var hidesNoFace = way.Y == -1 && !GameManager.Instance.player.mountEnabled;
        cloud.Order = hidesNoFace ? DrawingOrder.WallDust : behindHero;
        holder.LocalRotation = way.VectorToAngle() + 180;
        holder.Position = place + new Vector2(0, DustHeight);
        chips.Play();
        cloud.Play();
    }
}
