namespace Velmora.Enemies;

/// <summary>The first to be met: hops, and means no harm.</summary>
[Template("E-BlueSlime")]
public sealed class EnemyBlueSlime : Enemy
{
    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite("blue_slime/rest"));
        Object.Add(new Animator("blue_slime"));
    }
}
