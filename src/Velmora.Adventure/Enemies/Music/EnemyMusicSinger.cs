namespace Velmora.Enemies.Music;

/// <summary>A singer whose song hurts nobody, but puts the hero to sleep.</summary>
[Template(
    "E-Singer",
    "name=MusicSinger xp=30 coins=1:60,2:40 hp=2 hearts=all light art=singer voice=musicSinger falls=remains/Lilies shot=PR-Note"
)]
public sealed class EnemyMusicSinger : LineShooter;
