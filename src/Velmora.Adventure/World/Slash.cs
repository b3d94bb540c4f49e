namespace Velmora.World;

/// <summary>The arc of a blow. There is one for the hero's, and one for those that he takes: a new blow takes it over.</summary>
sealed class Slash : Component
{
    /// <summary>From his feet to the middle of his body, around which the arc is drawn.</summary>
    const float Waist = 0.4f;

    /// <summary>Downwards he leans further into his blow.</summary>
    const float DownwardsNearer = 0.5f;

    Sprite sprite = null!;
    Animator animator = null!;

    public Color Color { get; init; } = Color.White;

    protected override void OnCreated()
    {
        var arc = Object.AddChild("Slash");
        sprite = arc.Add(new Sprite { Tint = Color });
        animator = arc.Add(new Animator("hero"));
        arc.IsActiveItself = false;
    }

    /// <param name="place">What is struck.</param>
    /// <param name="way">From whoever strikes.</param>
    public void Play(Vector2 place, Vector2 way, float scale, float speed)
    {
        var arc = sprite.Object;
        var from = place - way * (way.Y < 0 ? DownwardsNearer : 1);
        arc.IsActiveItself = true;
        arc.LocalPosition = from + new Vector2(0, Waist);
        // Drawn to the left.
        arc.LocalScale = new Vector2(way.X > 0 ? -scale : scale, scale);
        arc.LocalRotation = way.Y * -90;
        sprite.Order = Extensions.GetSortingOrder(1 - (int)MathF.Floor(Math.Min(place.Y, from.Y))) + 19;
        animator.Speed = speed;
        animator.Play("Strike");
    }
}
