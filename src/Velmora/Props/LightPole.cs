namespace Velmora.Props;

/// <summary>A lamp post. Its lamp swings on long after the blow.</summary>
[Template("AB-LightPole", "art=light_pole voice=misc_dungeon_pole_hit falls=light_pole/Sparks")]
public sealed class LightPole : AnimatedBlock
{
    const float SwingSeconds = 2;
    const float SwingDegrees = 5;
    static readonly Vector2 hook = new(0, 1.2f);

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

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        lamp = bodyTransform.AddChild("Lamp");
        lamp.LocalPosition = hook;
        lamp.Add(new Sprite($"{parameters.Text("art")}/lamp"));
        lamp.AddChild("Light").Add(new PointLight());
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
