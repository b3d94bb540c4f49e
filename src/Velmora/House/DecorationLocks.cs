using LockInfo = Velmora.House.DecorationItem.LockInfo;

namespace Velmora.House;

/// <summary>Tells which pieces the player's progress has unlocked.</summary>
public static class DecorationLocks
{
    public static bool IsUnlocked(this DecorationItem item)
    {
        var save = SaveManager.Instance;
        var world = item.UnlockWorld;
        return !item.locked
            || item.lockInfo switch
            {
                LockInfo.Stage => save.HasReached(world, item.minimumStage),
                LockInfo.World => save.currentWorldId >= world,
                LockInfo.WorldHard => save.currentHardStageIds.ElementAtOrDefault(Math.Max(0, world - 1))
                    == SaveManager.AllHardStagesDone,
                _ => false,
            };
    }
}
