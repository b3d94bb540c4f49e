using Velmora.Enemies.Toy;

namespace Velmora.Bosses;

/// <summary>A crowned frog of the Wind-up Lord's court. It hunts the hero from its first hop on.</summary>
[Template(
    "E-ToyHopperBoss",
    "coins=1:30,2:70 hp=2 hearts type=PathFinding light art=crowned_frog voice=toyHopper falls=remains/Springs"
)]
public sealed class EnemyToyHopperBoss : EnemyToyHopper
{
    /// <summary>The boss's frogs take their time, because the player has enough to watch.</summary>
    public EnemyToyHopperBoss() => moveDelay = 1.6f;

    protected override string AttackOrigin => "Toy Hopper Boss";
    protected override bool NoticesHero => HeroHere is not null;
    protected override float WaitSeconds => moveDelay;

    /// <summary>This frog always hunts the hero, so it doesn't show when it begins to.</summary>
    protected override void OnChase(bool begins) { }
}
