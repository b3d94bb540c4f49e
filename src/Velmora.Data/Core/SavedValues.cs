using System.Runtime.CompilerServices;

namespace Velmora.Core;

/// <summary>
/// Declares whose a saved value is. Every value needs this, so that no player inherits what another has left on the
/// device.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public abstract class OwnerAttribute : Attribute;

/// <summary>
/// The value belongs to the saved game. Starting a new game deletes it, and every account has its own.
/// </summary>
public sealed class ProgressAttribute : OwnerAttribute;

/// <summary>The value belongs to the player. Starting a new game keeps it, but every account has its own.</summary>
public sealed class PersonalAttribute : OwnerAttribute;

/// <summary>
/// The value belongs to the device, whoever plays there: options, and what needn't be explained there again.
/// </summary>
public sealed class DeviceAttribute : OwnerAttribute;

/// <summary>The server has a copy of this value, at this place of the player's record.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class OnServerAttribute(int item) : Attribute
{
    public int Item => item;
}

/// <summary>
/// The value belongs to the account on one server. It is kept for later while the player uses another server.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PerServerAttribute : Attribute;

/// <summary>
/// All values that a player keeps, one per line: whose it is, whether the server has a copy, its name, and its type
/// with its first, lowest and highest value. A value is read at every get and stored at every set, so there is no
/// moment at which "the game is saved". The running game's values are <c>SaveManager.Instance</c>, a server's are those
/// of a player's record.
/// </summary>
public abstract class SavedValues
{
    public const int HighestLevel = 50;

    /// <summary>The parts of <see cref="DungeonSave"/>: first the numbers, then the moments.</summary>
    public const int DungeonNumbers = 5;
    public const int DungeonParts = 7;

    const string LongAgo = "01/01/1990 00:00:00";

    /// <summary>Stands for free gems that were never taken. Older versions have this moment at noon.</summary>
    const string LongAgoAtNoon = "01/01/1990 12:00:00";

    // csharpier-ignore-start
    // The key is the property's name, or the text given last. Players' files hold these keys, so whoever renames a
    // property gives its old name as the key.

    // ---- Progress and places
    [Progress, OnServer(RecordItem.World)] public int currentWorldId { get => Int(key: "CurrentWorld"); protected set => Set(value, "CurrentWorld"); }
    [Progress, OnServer(RecordItem.Stage)] public int currentStageId { get => Int(key: "CurrentStage"); protected set => Set(value, "CurrentStage"); }
    [Personal, OnServer(RecordItem.HardStages)] public string CurrentHardStagesString { get => Text(key: "CurrentHardStages"); protected set => Set(value, "CurrentHardStages"); }
    [Progress] public int StagesPractised { get => Int(0, 0); set => Set(value); }
    [Progress, OnServer(RecordItem.SkippedStages)] public string SkippedStages { get => Text(); set => Set(value); }
    [Progress] public string SolvedPuzzles { get => Text(); set => Set(value); }
    [Progress] public virtual bool VisitedTown { get => Flag(); set => Set(value); }
    [Progress] public bool VisitedCheckpoint { get => Flag(); set => Set(value); }
    [Progress] public bool StartedTownTutorialAndHaventCompleted { get => Flag("StartedTownTutorial"); set => Set(value, "StartedTownTutorial"); }
    [Progress] public bool ComingFromTreasureRoom { get => Flag(); set => Set(value); }
    [Progress] public bool ShowHardStagesNotification { get => Flag(); set => Set(value); }
    [Progress] public bool FocusOnDungeon { get => Flag(); set => Set(value); }
    [Progress] public bool FocusOnWorkshopAndTimeAttack { get => Flag(); set => Set(value); }
    [Personal] public int CurrentAccessoryOffer { get => Int(); set => Set(value); }

    // ---- The player
    [Progress, OnServer(RecordItem.Coins)] public virtual int Coins { get => Int(); set => Set(value); }
    [Progress, OnServer(RecordItem.Gems)] public virtual int Gems { get => Int(); set => Set(value); }
    [Personal, OnServer(RecordItem.LevelAndXp)] protected string LevelAndXp { get => $"{PlayerLevel},{PlayerXp}"; set => (PlayerLevel, PlayerXp) = Pair(value, 1); }
    [Personal] public int PlayerLevel { get => Int(1, 1, HighestLevel); set => Set(value); }
    [Personal] public int PlayerXp { get => Int(); set => Set(value); }
    [Progress, OnServer(RecordItem.Energy)] public int Energy { get => Int(5, 0); set => Set(value); }
    [Progress, OnServer(RecordItem.WorkshopTickets)] public int WorkshopTickets { get => Int(10); set => Set(value); }
    [Personal, OnServer(RecordItem.DuelTickets)] public int MinigameTickets { get => Int(5); set => Set(value); }
    [Personal, OnServer(RecordItem.DungeonTickets)] public int DungeonTickets { get => Int(2); set => Set(value); }
    [Personal, OnServer(RecordItem.League)] public int TimeAttackLeague { get => Int(1); set => Set(value); }
    [Personal, OnServer(RecordItem.AccessorySlots)] public int AccessorySlots { get => Int(0, 0, 1); set => Set(value); }
    [Device] public int BootCount { get => Int(); set => Set(value); }
    [Device] public string FirstPlayDate { get => Text(); protected set => Set(value); }
    [Device] public int QtyInterstitial { get => Int(); set => Set(value); }

    // ---- What the player owns
    [Progress, OnServer(RecordItem.Hero)] public int CurrentAvatar { get => Int(1); set => Set(value); }
    [Progress, OnServer(RecordItem.Heroes)] public string AvatarInventory { get => Text(); set => Set(value); }
    [Progress, OnServer(RecordItem.Worn)] public string EquipmentsEquipped { get => Text(); set => Set(value); }
    [Progress, OnServer(RecordItem.Wardrobe)] public string EquipmentInventory { get => Text(); set => Set(value); }
    [Progress, OnServer(RecordItem.House)] public string HousePlacedItems { get => Text(); set => Set(value); }
    [Progress, OnServer(RecordItem.Decorations)] public string HouseInventory { get => Text(); set => Set(value); }
    [Progress] public string NewHouseDecorations { get => Text(); set => Set(value); }
    [Progress] public int NewInBag { get => Int(); set => Set(value); }

    // ---- Moments: by the server's clock, or by this device's
    [Progress, OnServer(RecordItem.GiftTaken)] public string ServerTimeGotDailyReward { get => Text(); set => Set(value); }
    [Progress] public string LocalTimeGotDailyReward { get => Text(); set => Set(value); }
    [Progress, OnServer(RecordItem.GiftDay)] public int CurrentDailyRewardDay { get => Int(); set => Set(value); }
    [Progress, OnServer(RecordItem.ChestOpened)] public string ServerTimeGotTimedChest { get => Text(); set => Set(value); }
    [Progress] public string LocalTimeGotTimedChest { get => Text(); set => Set(value); }
    [Progress] public bool HasPaidTimedChest { get => Flag(); set => Set(value); }
    [Progress] public string ServerTimeRefilledEnergy { get => Text(); set => Set(value); }
    [Progress] public string LocalTimeRefilledEnergy { get => Text(); set => Set(value); }
    [Device] public string ServerTimeGotFreeGems { get => Text(); set => Set(value); }
    [Progress] public string ServerTimeRefilledWorkshopTicket { get => Text(key: "ServerTimeRefilledTicket"); set => Set(value, "ServerTimeRefilledTicket"); }
    [Progress] public string LocalTimeRefilledWorkshopTicket { get => Text(); set => Set(value); }
    [Personal, OnServer(RecordItem.DungeonTicketsRefilled)] public string ServerTimeRefilledDungeonTicket { get => Text(key: "ServerTimeRefilledDungeon"); set => Set(value, "ServerTimeRefilledDungeon"); }
    [Personal, OnServer(RecordItem.DuelTicketsRefilled)] public string ServerTimeRefilledMinigameTicket { get => Text(); set => Set(value); }
    [Personal] public string LocalTimeRefilledMinigameTicket { get => Text(); set => Set(value); }
    [Device] public bool HasSeenFreeGems { get => Flag(); set => Set(value); }
    [Device] public string TimeGotFreeGems { get => Text(LongAgoAtNoon); set => Set(value); }

    // ---- Quests and boost
    [Personal] public string CurrentQuests { get => Text(); set => Set(value); }
    [Personal] public string TimeStartedQuest { get => Text(); set => Set(value); }
    [Personal] public string ServerTimeStartedQuest { get => Text(); set => Set(value); }
    [Personal] public bool FinishedAllDailyQuestsAndGotReward { get => Flag(); set => Set(value); }
    [Personal] public string TimeStartedBoost { get => Text(); set => Set(value); }
    [Personal] public string ServerTimeStartedBoost { get => Text(); set => Set(value); }
    [Personal] public int BoostAddedSeconds { get => Int(0, 0); set => Set(value); }
    [Personal] public string RewardsReceived { get => Text(); set => Set(value); }
    [Personal] public bool AlreadyGaveFirstBoostReward { get => Flag(); set => Set(value); }
    [Personal] public bool ShowedBoostTutorial { get => Flag(); set => Set(value); }

    // ---- Dungeon
    [Personal, OnServer(RecordItem.Dungeon)] protected string DungeonSave { get => JoinDungeon(); set => SplitDungeon(value); }
    [Personal] public int DungeonDifficulty { get => Int(0, 0, 3); set => Set(value); }
    [Personal] public int QtyCollectibleDungeonRelic { get => Int(0, -1, 5); set => Set(value); }
    [Personal] public int CurrentDungeonRelicIndex { get => Int(0, 0, 4); set => Set(value); }
    [Personal] public int QtyUnlockedDungeonContent { get => Int(0, 0, 16); set => Set(value); }
    [Personal] public int UnseenDungeonContent { get => Int(0, 0, QtyUnlockedDungeonContent); set => Set(value); }
    [Personal] public int QtyDungeonRoomsCleared { get => Int(0, 0); set => Set(value); }
    [Personal] public int RoomsClearedCurrentDungeonRun { get => Int(-1, -1, 20); set => Set(value); }
    [Personal] public bool AlreadyGaveFirstDungeonReward { get => Flag(); set => Set(value); }
    [Personal] public string ServerTimeDifficultyReset { get => Text(); set => Set(value); }
    [Personal] public string LocalTimeDifficultyReset { get => Text(); set => Set(value); }
    [Personal] public string ServerTimeStartedWeeklyRelic { get => Text(); set => Set(value); }
    [Personal] public string LocalTimeStartedWeeklyRelic { get => Text(); set => Set(value); }
    [Device] public bool AlreadyShowExclusiveDungeon { get => Flag(); set => Set(value); }
    [Progress] public bool ShowExclamationDungeon { get => Flag(); set => Set(value); }
    [Progress] public bool ShowExclamationDungeonWorldSelection { get => Flag(); set => Set(value); }

    // ---- Account and friends
    [Device] public string KeysToEnd { get => Text(); set => Set(value); }
    [Device] public string LastServer { get => Text(); set => Set(value); }
    [Device, PerServer] public string ServerSettings { get => Text(); set => Set(value); }
    [Device, PerServer] public int LastServerGift { get => Int(); set => Set(value); }
    [Personal] public int PendingCoinsToReceive { get => Int(0, 0); set => Set(value); }
    [Personal] public int PendingGemsToReceive { get => Int(0, 0); set => Set(value); }
    [Progress] public string AccountsElsewhere { get => Text(); set => Set(value); }
    [Progress, PerServer] public string HiddenUserId { get => Text(key: "old"); set => Set(value, "old"); }
    [Progress, PerServer] public string Username { get => Text(); set => Set(value); }
    [Progress, PerServer] public bool UsernameAlreadySet { get => Flag(); set => Set(value); }
    [Progress, PerServer] public bool LocalSaveAlreadyUsed { get => Flag(); set => Set(value); }
    [Progress, PerServer] public string CurrentUserDataOnServer { get => Text(); set => Set(value); }
    [Progress, PerServer] public string StateOnServer { get => Text(); set => Set(value); }
    [Progress, PerServer] public string Promises { get => Text(); set => Set(value); }
    [Progress] public string UnreadNews { get => Text(); set => Set(value); }
    [Progress, PerServer] public bool LastSaveWasRefused { get => Flag(); set => Set(value); }
    [Progress, PerServer] public string SaveToChoose { get => Text(); set => Set(value); }
    [Progress] public string LastPlayDate { get => Text(); set => Set(value); }
    [Progress, PerServer, OnServer(RecordItem.Saved)] public string LastSaveDate { get => Text(LongAgo); set => Set(value); }
    [Progress] public int LastLoginMethod { get => Int(); set => Set(value); }
    [Progress] public virtual bool GameServicesSignedIn { get => Flag(); set => Set(value); }
    [Progress] public bool FacebookSignedIn { get => Flag(); set => Set(value); }
    [Progress] public string LastFacebookID { get => Text(); set => Set(value); }
    [Personal, PerServer, OnServer(RecordItem.Friends)] public string FriendsIdsBase36 { get => Text(); set => Set(value); }

    // ---- Workshop: stages by their numbers, joined by ","
    [Progress, PerServer] public string PlayedStages { get => Text(); set => Set(value); }
    [Progress, PerServer] public string CompletedStages { get => Text(); set => Set(value); }
    [Progress, PerServer] public string VotedStages { get => Text(); set => Set(value); }
    [Progress, PerServer] public string LikedStages { get => Text(); set => Set(value); }
    [Personal, PerServer] public string RecentPlayedStages { get => Text(); set => Set(value); }
    [Progress] public string WorkshopStageDraft { get => Text(key: "DraftWorkshopStage"); set => Set(value, "DraftWorkshopStage"); }
    [Device] public bool AlreadyDidWorkshopTutorial1 { get => Flag(); set => Set(value); }
    [Device] public bool AlreadyDidWorkshopTutorial2 { get => Flag(); set => Set(value); }
    [Progress] public bool ShowExclamationWorkshop { get => Flag(); set => Set(value); }

    // ---- What older versions still had to send to the server. OldPromises moves it to the promises above.
    [Progress, PerServer] public string UnansweredSave { get => Text(); set => Set(value); }
    [Progress, PerServer] public string StageInteractions { get => Text(); set => Set(value); }
    [Progress, PerServer] public string UnsentRace { get => Text(); set => Set(value); }
    [Progress, PerServer] public string OwedRacePrize { get => Text(); set => Set(value); }

    // ---- Options
    [Device] protected int ControlTypeNumber { get => Int(0, 0, 2, "ControlType"); set => Set(value, "ControlType"); }
    [Device] protected int DpadPositionNumber { get => Int(1, 0, 2, "DpadPos"); set => Set(value, "DpadPos"); }
    [Device] public virtual float MusicVolume { get => Float(1, 0, 1, "Music"); set => Set(value, "Music"); }
    [Device] public virtual float SoundVolume { get => Float(1, 0, 1, "Sound"); set => Set(value, "Sound"); }
    [Device] public bool AnalyticsOptOut { get => Flag(); set => Set(value); }

    // ---- What the player has seen or learned
    [Device] public bool AlreadyOpenCharacterScreen { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsSecondBlow { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsRedFrame { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsMarkedGround { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsMoles { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsControls { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsRestart { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsTaps { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsPushes { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsHolding { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsSayWhen { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsTempleHearts { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsBells { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsBoost { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsDuels { get => Flag(); set => Set(value); }
    [Progress] public bool KnowsEnergy { get => Flag(); set => Set(value); }
    [Progress] public string ReadLines { get => Text(); set => Set(value); }
    [Device] public bool KnowsKeyToButtons { get => Flag(); set => Set(value); }
    [Progress] public bool AlreadyVisitedHouse { get => Flag(); set => Set(value); }
    [Device] public bool AlreadyRateGame { get => Flag(); set => Set(value); }
    [Device] public int QtyZentropAds { get => Int(); set => Set(value); }
    [Personal] public bool HavePendingZentropReward { get => Flag(); set => Set(value); }
    [Device] public bool AlreadyInteractedWithMinigameArcade { get => Flag(); set => Set(value); }
    [Device] public bool AnalyticsBlocked { get => Flag(); set => Set(value); }
    [Device] public bool AlreadySetDefaultProperties { get => Flag(); set => Set(value); }
    [Progress] public bool ShowExclamationTimeAttack { get => Flag(); set => Set(value); }
    // csharpier-ignore-end

    /// <summary>Raised with the key of a value that was just set, so that counters and badges follow at once.</summary>
    public event Action<string>? Changed;

    // ---- Where the values are kept

    /// <summary>Reads a number. A text that is none counts as never set.</summary>
    protected abstract int Read(string key, int otherwise);

    protected abstract float Read(string key, float otherwise);

    protected abstract string Read(string key, string otherwise);

    protected abstract void Write(string key, string value);

    // ---- Kinds of values

    protected int Int(
        int atFirst = 0,
        int lowest = int.MinValue,
        int highest = int.MaxValue,
        [CallerMemberName] string key = ""
    ) => Math.Clamp(Read(key, atFirst), lowest, highest);

    protected float Float(float atFirst, float lowest, float highest, [CallerMemberName] string key = "") =>
        Math.Clamp(Read(key, atFirst), lowest, highest);

    protected string Text(string atFirst = "", [CallerMemberName] string key = "") => Read(key, atFirst);

    /// <summary>Returns true only if exactly 1 is stored.</summary>
    protected bool Flag([CallerMemberName] string key = "") => Read(key, 0) == 1;

    protected void Set(string value, [CallerMemberName] string key = "")
    {
        Write(key, value);
        Changed?.Invoke(key);
    }

    protected void Set(int value, [CallerMemberName] string key = "") =>
        Set(value.ToString(CultureInfo.InvariantCulture), key);

    protected void Set(float value, [CallerMemberName] string key = "") =>
        Set(value.ToString(CultureInfo.InvariantCulture), key);

    protected void Set(bool value, [CallerMemberName] string key = "") => Set(value ? 1 : 0, key);

    /// <summary>Reports a change of a value that is kept elsewhere.</summary>
    protected void Tell(string key) => Changed?.Invoke(key);

    // ---- Several values in one text, as the server has them

    static (int, int) Pair(string text, int atFirst) =>
        text.Split(',') is [var first, var second]
            ? (SavedList.Number(first) ?? atFirst, SavedList.Number(second) ?? 0)
            : (atFirst, 0);

    string JoinDungeon() =>
        $"{DungeonDifficulty};{QtyCollectibleDungeonRelic};{CurrentDungeonRelicIndex};{QtyUnlockedDungeonContent};"
        + $"{QtyDungeonRoomsCleared};{ServerTimeDifficultyReset};{ServerTimeStartedWeeklyRelic}";

    /// <summary>
    /// Reads the seven values of the dungeon. Any other text means that the player has never entered it.
    /// </summary>
    void SplitDungeon(string text)
    {
        var parts = text.Split(';') is { Length: DungeonParts } all ? all : [.. Enumerable.Repeat("", DungeonParts)];
        var numbers = Array.ConvertAll(parts[..DungeonNumbers], part => SavedList.Number(part) ?? 0);
        DungeonDifficulty = numbers[0];
        QtyCollectibleDungeonRelic = numbers[1];
        CurrentDungeonRelicIndex = numbers[2];
        QtyUnlockedDungeonContent = numbers[3];
        QtyDungeonRoomsCleared = numbers[4];
        ServerTimeDifficultyReset = parts[5];
        ServerTimeStartedWeeklyRelic = parts[6];
    }
}
