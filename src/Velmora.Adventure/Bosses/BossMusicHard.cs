namespace Velmora.Bosses;

/// <summary>The Maestro by night: more musicians, and trombones that hardly wait for each other.</summary>
[Template(
    "BO-BossMusicHard",
    "called=BossNightMaestro name=MusicBoss xp=350 hp=8 size=3x3 art=maestro_hard under=maestro_shadow fire=maestro_fire podium=maestro_hard_podium voice=musicBoss trophy=IT-TrophyMusicHard"
)]
public sealed class BossMusicHard : BossMusic
{
    public BossMusicHard()
    {
        probabilitySpawnEnemies = [40, 20, 20, 20];
        rounds =
        [
            new(
                qtyEnemySpawns: 4,
                qtyTrombones: 3,
                tromboneSpeedMultiplier: 1.3f,
                delayBetweenTrombones: 0.7f,
                timeToHideHand: 3
            ),
            new(5, 4, 1.3f, 0.7f, 3),
            new(6, 5, 1.6f, 0.4f, 2.5f),
            new(6, 5, 1.6f, 0.3f, 2.5f),
            new(6, 5, 1.4f, 0.1f, 2),
            new(6, 5, 1.4f, 0.1f, 2),
            new(6, 6, 1.4f, 0.1f, 2),
            new(6, 6, 1.4f, 0.1f, 2),
        ];
    }
}
