namespace Velmora.Enemies.Toy;

/// <summary>Jumps out of a nesting doll, and hunts the hero wherever he is.</summary>
[Template(
    "E-ToyMatryoshkaSmall",
    "name=ToyMatryoshkaSmallRed xp=1 coins=1:30,2:70 type=PathFinding shadow=12 art=small_doll_red voice=toyMatryoshkaSmall falls=remains/Chips"
)]
[Template(
    "E-ToyMatryoshkaSmallGreen",
    "name=ToyMatryoshkaSmallGreen xp=1 coins=1:30,2:70 type=PathFinding shadow=12 art=small_doll_green voice=toyMatryoshkaSmall falls=remains/Chips"
)]
public sealed class EnemyToyMatryoshkaSmall : Chaser
{
    internal const string Origin = "Toy Matryoshka Small";

    protected override string AttackOrigin => Origin;
    protected override bool NoticesHero => HeroHere is not null;
    protected override string HopClip => "Move";
    protected override float WaitSeconds => moveDelay;

    /// <summary>It knows no other aim, and says nothing of it.</summary>
    protected override void OnChase(bool begins) { }
}
