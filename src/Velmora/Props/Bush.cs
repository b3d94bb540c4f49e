namespace Velmora.Props;

/// <summary>Soft, and sometimes something shines in it.</summary>
[Template("DP-Bush")]
public sealed class Bush : DestructibleProp
{
    protected override void Build(Parameters parameters)
    {
        Object.AddChild("Shadow").Add(new Sprite("shadow/20"));
        Object.AddChild("Picture").Add(new Sprite("berry_bush"));
    }
}
