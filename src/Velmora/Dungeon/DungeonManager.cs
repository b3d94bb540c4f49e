namespace Velmora.Dungeon;

/// <summary>A run through the dungeon, and what the hero has bought for it.</summary>
[AddedLater]
public sealed class DungeonManager : Manager<DungeonManager>
{
    public enum BoostType
    {
        Critical,
        Evasion,

        /// <summary>Takes the next hit.</summary>
        Shield,
    }

    /// <summary>What has just been broken holds the run's relic.</summary>
    public bool WillDropOrb() => false;
}
