namespace Velmora.Enemies.Toy;

/// <summary>A frog on a spring. A mark over its head tells that it is after him; left behind, it trots home.</summary>
[Template(
    "E-ToyHopper",
    "name=ToyHopper xp=15 coins=1:40,2:60 hp=2 hearts type=PathFinding art=toy_hopper voice=toyHopper"
)]
public class EnemyToyHopper : Chaser
{
    Sprite spriteFollowing = null!;
    ChaseMark mark = null!;

    protected override string AttackOrigin => "Toy Hopper";

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        spriteFollowing = Object.AddChild("Following").Add(new Sprite("enemy/chase"));
        mark = spriteFollowing.Object.Add<ChaseMark>();
    }

    /// <summary>The "!" hangs before it.</summary>
    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        spriteFollowing.UpdateSpriteDepth(row + 3);
    }

    protected override void OnChase(bool begins)
    {
        base.OnChase(begins);
        mark.Show(begins);
    }

    protected override void OnDie()
    {
        base.OnDie();
        mark.Show(false);
    }
}
