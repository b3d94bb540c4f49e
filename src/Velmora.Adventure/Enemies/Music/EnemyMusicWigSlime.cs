namespace Velmora.Enemies.Music;

/// <summary>A slime that leaves its path for a hero within three cells, and returns when he has escaped.</summary>
[Template(
    "E-WigSlime",
    "name=MusicWigSlime xp=15 coins=1:40,2:60 type=PathFinding light art=wig_slime voice=blueSlime falls=remains/PinkDrops"
)]
public sealed class EnemyMusicWigSlime : Chaser
{
    protected override string AttackOrigin => "Music Wig Slime";
}
