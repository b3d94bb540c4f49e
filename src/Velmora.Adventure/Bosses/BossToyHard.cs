namespace Velmora.Bosses;

/// <summary>
/// The Wind-up Lord by night: at the end he crouches for only 0.1 s, and calls a shooter to his court.
/// </summary>
[Template(
    "BO-BossToyHard",
    "called=BossNightLord name=ToyBoss xp=300 hp=5 art=wind_up_lord_hard under=wind_up_lord_shadow fire=wind_up_lord_fire voice=toyBoss trophy=IT-TrophyToyHard"
)]
public sealed class BossToyHard : BossToy
{
    /// <summary>The number of blows from which on a shooter leads each group of enemies.</summary>
    const int StepWithShooters = 2;

    public BossToyHard() =>
        stepValues = [
            new(timePreparingJump: 0.5f, qtyJumps: 3, qtyEnemiesToSummon: 3, delayPreAttack: 1.5f),
            new(timePreparingJump: 0.3f, qtyJumps: 5, qtyEnemiesToSummon: 4, delayPreAttack: 1),
            new(timePreparingJump: 0.2f, qtyJumps: 7, qtyEnemiesToSummon: 4, delayPreAttack: 1),
            new(timePreparingJump: 0.1f, qtyJumps: 8, qtyEnemiesToSummon: 7, delayPreAttack: 0.5f),
            new(timePreparingJump: 0.1f, qtyJumps: 8, qtyEnemiesToSummon: 7, delayPreAttack: 0.5f),
        ];

    internal override string PushOrigin => "Boss Toy Hard";
    protected override string BlowOrigin => "Toy Boss Hard";
    internal override string Shot => "PR-RocketHard";

    /// <summary>This boss always looks the same way.</summary>
    internal override void TurnTo(Vector2Int cell) { }

    internal override string NextGuest(int number) =>
        number == 0 && CurrentStep >= StepWithShooters ? "E-ToyShooter2"
        : Game.Random.Percent(50) ? "E-ToyHopperBoss"
        : "E-ToyMatryoshkaSmall";
}
