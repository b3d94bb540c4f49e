using LockInfo = Velmora.House.DecorationItem.LockInfo;

namespace Velmora.House;

/// <summary>What a player's progress opens of the house's lists.</summary>
public static class DecorationLocks
{
    public static bool IsUnlocked(this DecorationItem item)
    {
        var save = SaveManager.Instance;
        var world = item.UnlockWorld;
        return !item.locked
            || item.lockInfo switch
            {
                LockInfo.Stage => save.currentWorldId > world
                    || (save.currentWorldId == world && save.currentStageId >= item.minimumStage),
                LockInfo.World => save.currentWorldId >= world,
                LockInfo.WorldHard => save.currentHardStageIds.ElementAtOrDefault(Math.Max(0, world - 1)) == -1,
                _ => false,
            };
    }
}
