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
        probabilitySpawnEnemies =
        [
            new("E-WigSlime", Percent: 40),
            new("E-Singer", Percent: 20),
            new("E-BombNote", Percent: 20),
            new("E-Ballerina", Percent: 20),
        ];
        rounds =
        [
            new(Musicians: 4, Trombones: 3, Speed: 1.3f, GapSeconds: 0.7f, HandSeconds: 3),
            new(Musicians: 5, Trombones: 4, Speed: 1.3f, GapSeconds: 0.7f, HandSeconds: 3),
            new(Musicians: 6, Trombones: 5, Speed: 1.6f, GapSeconds: 0.4f, HandSeconds: 2.5f),
            new(Musicians: 6, Trombones: 5, Speed: 1.6f, GapSeconds: 0.3f, HandSeconds: 2.5f),
            new(Musicians: 6, Trombones: 5, Speed: 1.4f, GapSeconds: 0.1f, HandSeconds: 2),
            new(Musicians: 6, Trombones: 5, Speed: 1.4f, GapSeconds: 0.1f, HandSeconds: 2),
            new(Musicians: 6, Trombones: 6, Speed: 1.4f, GapSeconds: 0.1f, HandSeconds: 2),
            new(Musicians: 6, Trombones: 6, Speed: 1.4f, GapSeconds: 0.1f, HandSeconds: 2),
        ];
    }
}
