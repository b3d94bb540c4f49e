using Velmora.House;
using Velmora.Journal;
using Velmora.Online;
using Velmora.Prizes;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Dungeon;

/// <summary>
/// The runs through the dungeon: which room lies behind each door, which boosts the hero has for this run, and what he
/// keeps when it ends.
/// </summary>
public sealed class DungeonManager : Manager<DungeonManager>, IRun, ILoadsSave
{
    public enum BoostType
    {
        Critical,
        Evasion,

        /// <summary>Absorbs the next hit.</summary>
        Shield,
    }

    /// <summary>The names of the depths in statistics.</summary>
    public enum TilesetName
    {
        Forest,
        Mushroom,
        Stone,
        Fire,
    }

    /// <summary>The lamp in a player's very first chest.</summary>
    const int FirstLamp = 66;

    /// <summary>The saved number of rooms while no run is under way.</summary>
    const int NoRun = -1;

    RoomPools? pools;
    Descent? descent;

    /// <summary>
    /// Whether an orb has appeared in this run. There is only one, whether the hero picks it up or not.
    /// </summary>
    bool hasDroppedOrb;

    public DungeonProgress Progress { get; } = new();
    public DungeonRelic Relic { get; } = new();

    /// <summary>Whether the hero is on a run.</summary>
    public bool IsUnderWay { get; private set; }

    /// <summary>The present run, or the last one.</summary>
    public Descent Descent => descent ??= new Descent(currentTilesetDifficulty, Pools, Game.Random);

    /// <summary>The chest of this room, and its reward.</summary>
    public (DungeonContent Chest, Reward Reward) CurrentChest { get; private set; } =
        (DungeonContent.All[0], DungeonContent.All[0].Rewards.First());

    /// <summary>Cleared rooms that counted for the next unlock before this run.</summary>
    public int qtyRoomsClearedWhenStartedRun { get; private set; }

    /// <summary>Whether the hero has found an orb in this run.</summary>
    public bool HasFoundOrb { get; private set; }

    /// <summary>The depth of today's runs, from 0.</summary>
    public int currentTilesetDifficulty => Save.DungeonDifficulty;

    RoomPools Pools => pools ??= new RoomPools(Places.Campaign.Find, Game.Random);

    static SaveManager Save => SaveManager.Instance;
    static LocationManager Places => LocationManager.Instance;
    static Player Hero => GameManager.Instance.player;

    // ---- A run begins

    public void Begin()
    {
        InitDungeon();
        Places.MoveToFirstDungeonRoom();
    }

    public void InitDungeon()
    {
        GameManager.Instance.RenewReviveOffer();
        descent = new Descent(currentTilesetDifficulty, Pools, Game.Random);
        IsUnderWay = true;
        hasDroppedOrb = false;
        HasFoundOrb = false;
        qtyRoomsClearedWhenStartedRun = Progress.qtyRoomsCleared;
        Places.Run = this;
        StartRoutine(PrepareRooms());
    }

    /// <summary>Lays out all rooms one after another, so that no door has to wait for the room behind it.</summary>
    IEnumerator<Wait> PrepareRooms()
    {
        var depth = Worlds.Depths[Descent.Depth];
        foreach (var room in Pools.All.ToList())
        {
            Landscape.Prepare(room.Map, Game.Pictures, depth);
            yield return Wait.NextStep;
        }
    }

    public Stage NewStage() => new DungeonRoom(Descent.Depth);

    // ---- The rooms

    public StageTemplate GetFirstStage() => Enter(Descent.GetFirstStage());

    /// <summary>Returns the next room, which the hero is about to enter.</summary>
    public StageTemplate Behind(Door door)
    {
        var left = Descent.Room;
        var next = Enter(Descent.GetCurrentStage(door.direction.OpositeDirection()));
        RoomBanner.Instance.AnimateStageTransition(left);
        return next;
    }

    StageTemplate Enter(StageTemplate room)
    {
        Save.RoomsClearedCurrentDungeonRun = Descent.CurrentRoom;
        if (Descent.currentStageIsChestRoom)
            SetCurrentChestReward();
        return room;
    }

    void SetCurrentChestReward()
    {
        if (!Save.AlreadyGaveFirstDungeonReward)
            CurrentChest = (
                DungeonContent.All.First(content => content.chestType == DungeonChestType.Decoration),
                new Reward(new DecorationPrize(DecorationItem.Category.Decorative, FirstLamp))
            );
        else
            CurrentChest = new ChestDraw(
                Game.Random,
                Progress.GetUnlockedChests(),
                static reward => reward.IsOwned
            ).Draw(Descent.qtyChestRoomsReached - 1);
    }

    public void OnChestOpened() => Save.AlreadyGaveFirstDungeonReward = true;

    // ---- Orbs

    /// <summary>Lets a broken thing or a beaten enemy drop an orb, if chance wants it.</summary>
    /// <returns>Whether it has dropped one. Then it drops nothing else.</returns>
    public bool TryDropOrb(GridThing thing)
    {
        if (thing.Place is not DungeonRoom || !WillDropOrb())
            return false;
        ItemManager.Instance.DropItemRandomPosition(
            ItemManager.ItemType.DungeonOrb,
            thing.Object.LocalPosition,
            thing.currentPosIndex,
            qty: 1,
            distance: 1,
            isDiffuse: false,
            thing.Place
        );
        return true;
    }

    /// <summary>Draws by chance whether an orb drops now. At most one does in a run.</summary>
    public bool WillDropOrb()
    {
        if (Relic.RelicAlreadyCollected || hasDroppedOrb)
            return false;
        hasDroppedOrb = Game.Random.Percent(Relic.probabilityDropOrb);
        return hasDroppedOrb;
    }

    public void CollectOrb()
    {
        HasFoundOrb = true;
        Relic.AddRelicCollectible();
        ScreenNotifications.Instance.ShowDefaultNotification(
            "OrbFound",
            Relic.Orbs,
            DungeonRelic.qtyCollectibleDungeonRelicMax
        );
    }

    // ---- Boosts for one run

    /// <summary>Gives the hero a boost for this run, before the first room.</summary>
    public static void AddBoost(BoostType type)
    {
        Hero.SetBoostEnabled(type, enabled: true);
        AnalyticsManager.LogEvent("dungeon_boost", ("type", type), ("location", "Entrance"));
    }

    static void DisableDungeonBoost()
    {
        foreach (var type in Enum.GetValues<BoostType>())
            if (Hero.HasBoost(type))
                Hero.SetBoostEnabled(type, enabled: false);
    }

    // ---- The end of a run

    public void OnFinishDungeon()
    {
        if (!IsUnderWay)
            return;
        IsUnderWay = false;
        var depth = $"{(TilesetName)Descent.Depth}".ToLowerInvariant();
        AnalyticsManager.LogEvent($"game_over_dungeon_{depth}", ("level_reached", Descent.CurrentRoom + 1));
        DisableDungeonBoost();
        Finish(Descent.CurrentRoom);
        AccountManager.Instance.TrySaveGameOnServer();
    }

    /// <summary>Ends a run that was cut off when the game was closed.</summary>
    public void LoadSave(SaveManager save)
    {
        if (!IsUnderWay && save.RoomsClearedCurrentDungeonRun != NoRun)
            Finish(save.RoomsClearedCurrentDungeonRun);
    }

    void Finish(int rooms)
    {
        using var together = Save.Together();
        Save.RoomsClearedCurrentDungeonRun = NoRun;
        Progress.Add(rooms);
        if (Progress.IsTilesetUnlocked(currentTilesetDifficulty + 1))
            Save.DungeonDifficulty++;
    }

    /// <summary>Returns to the first depth, when a new day begins.</summary>
    public void ResetDifficulty()
    {
        using var together = Save.Together();
        for (var depth = 0; depth < Worlds.Depths.Count; depth++)
            Save.SetAnimatedDungeonDifficulty(depth, isAnimated: false);
        Save.DungeonDifficulty = 0;
    }

    public void StartDungeonPlaylist() => DungeonPlaylist.Start(Game);
}
