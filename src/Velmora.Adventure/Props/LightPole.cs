namespace Velmora.Props;

/// <summary>
/// A lamp post of the dungeon. The lamp hangs on its hook and swings on long after a blow. Floors are painted as its
/// light shows them.
/// </summary>
[Template("AB-LightPole", "art=light_pole voice=misc_dungeon_pole_hit falls=light_pole/Sparks")]
public sealed class LightPole : AnimatedBlock
{
    const float SwingSeconds = 2;
    const float SwingDegrees = 5;
    const float Reach = 3;

    /// <summary>The place where the lamp hangs, measured from the post's foot.</summary>
    static readonly Vector2 hook = new(0, 44f / Frame.ArtPixels);

    /// <summary>How the lamp swings to and fro until it hangs still.</summary>
    static readonly Curve animationLamp = new(
        (0, 0),
        (0.12f, 1),
        (0.32f, -0.8f),
        (0.52f, 0.55f),
        (0.7f, -0.3f),
        (0.86f, 0.12f),
        (1, 0)
    );

    SceneObject lamp = null!;
    Sprite flame = null!;

    public PointLight pointLight = null!;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        lamp = bodyTransform.AddChild("Lamp");
        lamp.LocalPosition = hook;
        flame = lamp.Add(new Sprite { IsUnlit = true });
        lamp.Add(new Animator(parameters.Text("art"))).Play("Shine");
        pointLight = Object.AddChild("Light").Add(new PointLight { Range = Reach });
    }

    /// <summary>Puts the lamp out at once, flame and light.</summary>
    public void PutOut()
    {
        pointLight.Intensity = 0;
        flame.IsUnlit = false;
    }

    /// <summary>Lets the light around the lamp fade, also while game time stands still.</summary>
    public void GoOut(float seconds) => pointLight.IntensityTo(0, seconds).InRealTime();

    /// <summary>Kindles the lamp after the delay. Its light then grows for so many seconds.</summary>
    public void LightUp(float seconds, float delay)
    {
        pointLight.IntensityTo(1, seconds).Delay(delay).OnStart(Kindle);

        void Kindle() => flame.IsUnlit = true;
    }

    public override void Hit(Vector2 dir, bool isPlayer)
    {
        if (!shaking)
            SwingLamp();
        base.Hit(dir, isPlayer);
    }

    public override void ProjectileHit(Vector2 dir)
    {
        if (!shaking)
            SwingLamp();
        base.ProjectileHit(dir);
    }

    void SwingLamp()
    {
        lamp.KillTweens();
        lamp.LocalRotation = 0;
        lamp.TurnTo(SwingDegrees, SwingSeconds).Ease(animationLamp);
    }
}
