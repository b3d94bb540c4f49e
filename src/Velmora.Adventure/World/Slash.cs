namespace Velmora.World;

/// <summary>
/// The arc of a blow. One instance shows the hero's blows, another one those that hit him. A new blow takes the arc
/// over.
/// </summary>
sealed class Slash : Component
{
    /// <summary>The height from the striker's feet to the middle of his body, around which the arc is drawn.</summary>
    const float WaistHeight = 0.4f;

    /// <summary>
    /// The distance from the arc to its target in a blow up or down. The hero is taller than his cell, so from further
    /// away the arc would lie on himself.
    /// </summary>
    const float NearerInColumn = 0.5f;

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

    /// <param name="place">Where the struck body stands.</param>
    /// <param name="way">The direction of the blow.</param>
    public void Play(Vector2 place, Vector2 way, float scale, float speed)
    {
        var arc = sprite.Object;
        var from = place - way * (way.Y != 0 ? NearerInColumn : 1);
        arc.IsActiveItself = true;
        arc.LocalPosition = from + new Vector2(0, WaistHeight);
        // The picture shows a blow to the left.
        arc.LocalScale = new Vector2(way.X > 0 ? -scale : scale, scale);
        arc.LocalRotation = way.Y * -90;
        // An arc above the hero is drawn before the one he strikes, but behind his own head.
        var row = (int)MathF.Floor(place.Y) - (way.Y > 0 ? 0 : 1);
        sprite.Order = Extensions.GetSortingOrder(-row) + Extensions.layersDistance - 1;
        animator.Speed = speed;
        animator.Play("Strike");
    }
}
