namespace Velmora.Enemies.Toy;

/// <summary>A frog on a spring that chases the hero. When he has escaped, it trots home.</summary>
[Template(
    "E-ToyHopper",
    "name=ToyHopper xp=15 coins=1:40,2:60 hp=2 hearts type=PathFinding light mark art=toy_hopper voice=toyHopper falls=remains/Springs"
)]
public class EnemyToyHopper : Chaser
{
    protected override string AttackOrigin => "Toy Hopper";
}
