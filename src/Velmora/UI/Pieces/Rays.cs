namespace Velmora.UI;

/// <summary>They turn slowly behind what he has won.</summary>
public sealed class Rays : Image
{
    const float Speed = 12;

    /// <summary>Always in motion, so nobody counts their pixels.</summary>
    const float Reach = 1.75f;

    public Rays()
        : base("hud/rays")
    {
        LocalScale = new Vector2(Reach);
        Add(new RotateZ { speed = Speed });
    }
}
