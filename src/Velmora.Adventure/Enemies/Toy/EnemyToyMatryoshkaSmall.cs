namespace Velmora.Enemies.Toy;

/// <summary>A small doll that jumps out of a nesting doll and chases the hero wherever he is.</summary>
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

    /// <summary>
    /// The small doll always chases the hero, so the beginning of a chase has neither sign nor sound.
    /// </summary>
    protected override void OnChase(bool begins) { }
}
