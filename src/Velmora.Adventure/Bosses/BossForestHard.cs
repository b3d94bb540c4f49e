namespace Velmora.Bosses;

/// <summary>The Root King's thorny twin: he throws more, aims better, and it rains twice.</summary>
[Template(
    "BO-BossForestHard",
    "called=BossThornKing name=ForestBoss xp=250 hp=6 size=3x3 art=root_king_hard under=root_king_shadow fire=root_king_fire voice=forestBoss trophy=IT-TrophyForestHard"
)]
public sealed class BossForestHard : BossForest
{
    /// <summary>The number of blows from which on the king throws as many seed shooters as he can.</summary>
    const int StepOfRage = 4;

    public BossForestHard()
    {
        qtySpawnSteps = [6, 7, 8, 9, 10, 10];
        qtyVineSpikeSteps = [3, 4, 5, 5, 7, 7];
        stepsWithTwoLaunches = [2, 3, 4];
        stepsWithRain = [1, 3];
        patternsSpikes[3] =
        [
            [1, 5, 9],
            [2, 5, 8],
            [4, 5, 6],
        ];
        patternsSpikes[7] =
        [
            [1, 2, 3, 5, 7, 8, 9],
            [1, 2, 4, 5, 6, 8, 9],
        ];
    }

    protected override int MaxEnemiesPerLaunch => CurrentStep < StepOfRage ? 3 : 5;

    protected override bool IsAimed(int acorn, bool isRaining) => IsLastOf(AcornsToAimed, acorn);

    protected override string Thorn => "FT-ThornHard";

    internal override string ShooterOrigin => "Hard Seed Shooter Fall";
    internal override string SeedOrigin => "Forest Boss Hard Seed Fall";
}
