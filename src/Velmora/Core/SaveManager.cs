using System.Globalization;
using System.Runtime.CompilerServices;
using Velmora.Engine.Storage;
using Velmora.Services;

namespace Velmora.Core;

/// <summary>A manager that keeps a copy of saved values: it takes them whenever a save has been loaded.</summary>
public interface ILoadsSave
{
    void LoadSave(SaveManager save);
}

/// <summary>
/// Everything the player has achieved and chosen on this device. Each value is one key of the preferences, read at every
/// get and stored at every set: there is no moment at which "the game is saved".
/// </summary>
public sealed class SaveManager : Manager<SaveManager>
{
    /// <summary>The music volume that a setting of 1 stands for.</summary>
    public const float MusicMaximumVolume = 0.8f;

    /// <summary>The number of the present news screen.</summary>
    public const int newsIndex = 11;

    /// <summary>What the other game's players get: a shirt and a trophy.</summary>
    public const int zentropShirtId = 39;
    public const int zentropDecorationId = 9;

    const int WorldCount = LocationManager.World.Unknown - LocationManager.World.Forest + 1;
    const int HighestLevel = 50;

    /// <summary>What a new beginning deletes.</summary>
    static readonly string[] Progress =
    [
        "CurrentCheckpoint",
        "CurrentStage",
        "CurrentWorld",
        "CurrentStageHard",
        "CurrentWorldHard",
        "SkippedStages",
        "VisitedTown",
        "VisitedCheckpoint",
        "Energy",
        "CurrentDailyRewardDay",
        "WorkshopTickets",
        "CurrentAvatar",
        "AvatarInventory",
        "EquipmentsEquipped",
        "EquipmentInventory",
        "HousePlacedItems",
        "HouseInventory",
        "MyStages",
        "PlayedStages",
        "CompletedStages",
        "VotedStages",
        "LikedStages",
        "StageInteractions",
        "ServerTimeGotDailyReward",
        "ServerTimeGotTimedChest",
        "ServerTimeRefilledEnergy",
        "ServerTimeRefilledTicket",
        "LocalTimeGotDailyReward",
        "LocalTimeGotTimedChest",
        "LocalTimeRefilledEnergy",
        "LastSaveDate",
        "LocalSaveAlreadyUsed",
        "CurrentUserDataOnServer",
        "UserId",
        "old", // where the account keeps that id now
        "Username",
        "UsernameAlreadySet",
        "AlreadyAskedToSetUsername",
    ];

    Preferences store = null!;

    /// <summary>Told the key of what was just set, so that counters and marks follow at once.</summary>
    public event Action<string>? Changed;

    /// <summary>Each world's hard stage, −1 when all are done.</summary>
    public int[] currentHardStageIds = new int[WorldCount];

    /// <summary>Stages passed for gems; hard is 1 or 0.</summary>
    public List<(int world, int stage, int hard)> skippedStages = [];

    /// <summary>In base 36, in the order in which they were added.</summary>
    public List<string> friendsIds = [];

    /// <summary>Writes the lines that help to look into a fault.</summary>
    public bool logEnabled = true;

    public Wallet Wallet { get; private set; } = null!;

    /// <summary>
    /// What is set until the result is disposed of belongs together: after a kill all of it is there, or nothing. Never
    /// hold it across a wait.
    /// </summary>
    public Hold Together() => store.Together();

    protected override void OnCreated()
    {
        store = Game.Outside.Preferences;
        Wallet = new Wallet(store);
        Wallet.Coins.Changed += () => Changed?.Invoke(nameof(Coins));
        Wallet.Gems.Changed += () => Changed?.Invoke(nameof(Gems));
    }

    // csharpier-ignore-start
    // One line a key. Where no other key is given, it is the property's own name: players' files hold these names, so
    // whoever renames a property gives its old name as the key.

    // ---- Progress and places
    public int currentWorldId => Int(key: "CurrentWorld");
    public int currentStageId => Int(key: "CurrentStage");
    public string CurrentHardStagesString => Text(key: "CurrentHardStages");
    public string SkippedStages { get => Text(); set => Set(value); }
    public bool VisitedCheckpoint { set => Set(value); }
    public bool StartedTownTutorialAndHaventCompleted { get => Flag("StartedTownTutorial"); set => Set(value, "StartedTownTutorial"); }
    public bool ComingFromTreasureRoom { get => Flag(); set => Set(value); }
    public bool FocusOnDungeon { get => Flag(); set => Set(value); }
    public bool FocusOnWorkshopAndTimeAttack { get => Flag(); set => Set(value); }
    public int CurrentAccessoryOffer { get => Int(); set => Set(value); }

    // ---- The player
    public int Coins { get => Wallet.Coins.Amount; set => Wallet.Coins.Amount = value; }
    public int Gems { get => Wallet.Gems.Amount; set => Wallet.Gems.Amount = value; }
    public int PlayerLevel { get => Math.Clamp(Int(1), 1, HighestLevel); set => Set(Math.Clamp(value, 0, HighestLevel)); }
    public int PlayerXp { get => Int(); set => Set(value); }
    public int Energy { get => Math.Max(0, Int(5)); set => Set(value); }
    public int WorkshopTickets { get => Int(10); set => Set(value); }
    public int MinigameTickets { get => Int(5); set => Set(value); }
    public int DungeonTickets { get => Int(2); set => Set(value); }
    public int TimeAttackLeague { get => Int(1); set => Set(value); }
    public int AccessorySlots { get => Math.Clamp(Int(), 0, 1); set => Set(Math.Clamp(value, 0, 1)); }
    public int CurrentDailyRewardDay { get => Int(); set => Set(value); }
    public int BootCount { get => Int(); set => Set(value); }
    public string FirstPlayDate => Text();
    public int QtyInterstitial { get => Int(); set => Set(value); }

    // ---- What he owns
    public int CurrentAvatar { get => Int(1); set => Set(value); }
    public string AvatarInventory { get => Text(); set => SetAndLog(value, "AVATARS"); }
    public string EquipmentsEquipped { get => Text(); set => SetAndLog(value, "EQUIPPED"); }
    public string EquipmentInventory { get => Text(); set => SetAndLog(value, "INVENTORY"); }
    public string HousePlacedItems { get => Text(); set => SetAndLog(value, "House placed"); }
    public string HouseInventory { get => Text(); set => SetAndLog(value, "House inventory"); }
    public string NewHouseDecorations { get => Text(); set => Set(value); }

    // ---- Moments: by the server's clock, or by this device's
    public string ServerTimeGotDailyReward { get => Text(); set => Set(value); }
    public string LocalTimeGotDailyReward { get => Text(); set => Set(value); }
    public string ServerTimeGotTimedChest { get => Text(); set => Set(value); }
    public string LocalTimeGotTimedChest { get => Text(); set => Set(value); }
    public string ServerTimeRefilledEnergy { get => Text(); set => Set(value); }
    public string LocalTimeRefilledEnergy { get => Text(); set => Set(value); }
    public string ServerTimeRefilledWorkshopTicket { get => Text(key: "ServerTimeRefilledTicket"); set => Set(value, "ServerTimeRefilledTicket"); }
    public string ServerTimeRefilledDungeonTicket { get => Text(key: "ServerTimeRefilledDungeon"); set => Set(value, "ServerTimeRefilledDungeon"); }
    public string ServerTimeRefilledMinigameTicket { get => Text(); set => Set(value); }
    public string TimeGotFreeGems { get => Text("01/01/1990 12:00:00"); set => Set(value); }
    public string TimeStartedQuest { get => Text(); set => Set(value); }

    // ---- Dungeon
    public int DungeonDifficulty { get => Int(); set => Set(value); }
    public int QtyCollectibleDungeonRelic { get => Int(); set => Set(value); }
    public int CurrentDungeonRelicIndex { get => Int(); set => Set(value); }
    public int QtyUnlockedDungeonContent { get => Int(); set => Set(value); }
    public int QtyDungeonRoomsCleared { get => Int(); set => Set(value); }
    public string ServerTimeDifficultyReset { get => Text(); set => Set(value); }
    public string ServerTimeStartedWeeklyRelic { get => Text(); set => Set(value); }
    public string DungeonSaveStringServer { get => Text(); set => Set(value); }
    public void SetAnimatedDungeonDifficulty(int difficulty, bool value) => Set(value, $"AnimatedDungeonDifficulty{difficulty}");
    public bool AlreadyAnimatedDungeonDifficulty(int difficulty) => Flag($"AnimatedDungeonDifficulty{difficulty}");
    public bool AnimatedLastDungeonDifficulty { set => Set(value); }
    public bool AlreadyGaveFirstDungeonReward { get => Flag(); set => Set(value); }
    public bool AlreadyShowExclusiveDungeon { get => Flag(); set => Set(value); }
    public bool ShowExclamationDungeon { get => Flag(); set => Set(value); }
    public bool ShowExclamationDungeonWorldSelection { get => Flag(); set => Set(value); }

    // ---- Account and friends
    public string LastSaveDate { get => Text("01/01/1990 00:00:00"); set => Set(value); }
    public string CurrentUserDataOnServer { get => Text(); set => Set(value); }
    public bool LocalSaveAlreadyUsed { get => Flag(); set => Set(value); }
    public bool GameServicesSignedIn { get => Flag(); set => SetSignedIn(value); }
    public bool FacebookSignedIn { get => Flag(); set => Set(value); }
    public string LastFacebookID { set => Set(value); }
    public string FriendsIdsBase36 { get => Text(); set => Set(value); }

    // ---- Workshop
    public string WorkshopStageDraft { get => Text(key: "DraftWorkshopStage"); set => Set(value, "DraftWorkshopStage"); }
    public bool AlreadyDidWorkshopTutorial1 { get => Flag(); set => Set(value); }
    public bool AlreadyDidWorkshopTutorial2 { get => Flag(); set => Set(value); }
    public bool ShowExclamationWorkshop { get => Flag(); set => Set(value); }

    // ---- Options
    public InputManager.ControlType ControlType { get => (InputManager.ControlType)Math.Clamp(Int(), 0, 2); set => Set((int)value); }
    public InputManager.DpadPosition DpadPosition { get => (InputManager.DpadPosition)Math.Clamp(Int(1, "DpadPos"), 0, 2); set => Set((int)value, "DpadPos"); }

    public float MusicVolume { get => Volume("Music"); set => SetVolume(value, "Music"); }
    public float SoundVolume { get => Volume("Sound"); set => SetVolume(value, "Sound"); }

    // ---- What he has seen
    public bool AlreadyOpenCharacterScreen { get => Flag(); set => Set(value); }
    public bool AlreadyInteractedWithMinigameArcade { get => Flag(); set => Set(value); }
    public bool AlreadyRateGame { get => Flag(); set => Set(value); }
    public bool AlreadyGaveFirstBoostReward { get => Flag(); set => Set(value); }
    public bool ShowedBoostTutorial { get => Flag(); set => Set(value); }
    public bool AnalyticsBlocked { get => Flag(); set => Set(value); }
    public bool ShowExclamationTimeAttack { get => Flag(); set => Set(value); }
    public int QtyZentropAds { get => Int(); set => Set(value); }
    public bool HavePendingZentropReward { get => Flag(); set => Set(value); }
    // csharpier-ignore-end

    // ---- Money

    public bool TrySpendCoins(int qty) => Wallet.TrySpendCoins(qty);

    public bool TrySpendGems(int qty) => Wallet.TrySpendGems(qty);

    public bool CanSpendCoinsAndGems(int qtyCoins, int qtyGems) => Wallet.CanSpend(qtyCoins, qtyGems);

    // ---- Loading and erasing

    /// <summary>Once in a running game, when its managers stand.</summary>
    public void LoadGame()
    {
        using var together = Together();
        if (!store.Has("FirstPlayDate"))
            Set(Game.Outside.Clock.Now.ToDateText(), "FirstPlayDate");
        TakeOverOldHardStage();
        ReadLists();

        // What flew to the counters when the game was closed has arrived meanwhile.
        Wallet.Coins.CountIn(Wallet.Coins.Owed);
        Wallet.Gems.CountIn(Wallet.Gems.Owed);

        ApplyVolumes();
        foreach (var manager in Game.Root.FindAllBelow<ILoadsSave>())
            manager.LoadSave(this);
    }

    /// <summary>
    /// Forgets the progress, but neither level nor hard stages nor options. What runs goes on with what it has in mind:
    /// a new running game must follow.
    /// </summary>
    public void EraseSave()
    {
        using var together = Together();
        foreach (var key in Progress)
            store.Delete(key);
        Wallet.Coins.Erase();
        Wallet.Gems.Erase();
    }

    // ---- Progress

    public void SaveCurrentWorld(int world) => Set(world, "CurrentWorld");

    public void SaveCurrentStage(int stage)
    {
        Set(stage, "CurrentStage");
        Log("CURRENT STAGE SAVED");
        var world = LocationManager.World.Forest + currentWorldId;
        AnalyticsManager.SetUserProperty("current_stage", $"{world}-{stage + 1}");
    }

    /// <summary>−1 when the world's last hard stage is done.</summary>
    public void SaveCurrentHardStage(int world, int stage)
    {
        currentHardStageIds[world] = stage;
        Set(string.Join(',', currentHardStageIds), "CurrentHardStages");
        Log($"CURRENT STAGE HARD SAVED: {CurrentHardStagesString}");
    }

    /// <summary>Whoever has got that far must have seen it.</summary>
    public bool VisitedTown
    {
        get => Flag() || currentWorldId > 0 || currentStageId > 7;
        set => Set(value);
    }

    public void SetSkippedStage(int world, int stage, bool hard)
    {
        skippedStages.Add((world, stage, hard ? 1 : 0));
        SkippedStages = string.Join(
            '/',
            skippedStages.Select(skipped => $"{skipped.world},{skipped.stage},{skipped.hard}")
        );
    }

    public bool StageAlreadySkipped(int world, int stage, bool hard) =>
        skippedStages.Contains((world, stage, hard ? 1 : 0));

    // ---- Friends

    public void AddFriend(string idBase36)
    {
        friendsIds.Add(idBase36);
        FriendsIdsBase36 = string.Join(',', friendsIds);
    }

    public void RemoveFriend(string idBase36)
    {
        friendsIds.Remove(idBase36);
        FriendsIdsBase36 = string.Join(',', friendsIds);
    }

    /// <summary>As the server wants them: decimal numbers.</summary>
    public string FriendsIds => string.Join(',', FriendsIdsBase36.Split(',').Select(Base36.Decode));

    // ---- Volumes

    void ApplyVolumes()
    {
        Game.Mixer.Music.Master.Value = MusicVolume * MusicMaximumVolume;
        Game.Mixer.Effects.Value = SoundVolume;
    }

    float Volume(string key) => Math.Clamp(store.Float(key, 1), 0, 1);

    void SetVolume(float value, string key)
    {
        Set(value.ToString(CultureInfo.InvariantCulture), key);
        ApplyVolumes();
    }

    // ---- Reading what is stored

    /// <summary>Hard stages once had two keys, when only one world had any.</summary>
    void TakeOverOldHardStage()
    {
        if (store.Has("CurrentStageHard"))
            Set(store.Int("CurrentWorldHard") == 1 ? -1 : store.Int("CurrentStageHard"), "CurrentHardStages");
        store.Delete("CurrentStageHard");
        store.Delete("CurrentWorldHard");
    }

    void ReadLists()
    {
        var hardStages = CurrentHardStagesString.Split(',');
        for (var world = 0; world < WorldCount; world++)
            currentHardStageIds[world] = world < hardStages.Length ? SavedList.Number(hardStages[world]) ?? 0 : 0;

        skippedStages =
        [
            .. SavedList.Entries(SkippedStages, 2).Select(entry => (entry[0], entry[1], entry.ElementAtOrDefault(2))),
        ];
        Log($"QTY SKIPPED STAGES: {skippedStages.Count}");
        friendsIds = [.. SavedList.Split(FriendsIdsBase36, ',')];
    }

    int Int(int otherwise = 0, [CallerMemberName] string key = "") => store.Int(key, otherwise);

    string Text(string otherwise = "", [CallerMemberName] string key = "") => store.Text(key, otherwise);

    bool Flag([CallerMemberName] string key = "") => store.Flag(key);

    void Set(string value, [CallerMemberName] string key = "")
    {
        store.Set(key, value);
        Changed?.Invoke(key);
    }

    void Set(int value, [CallerMemberName] string key = "") => Set(value.ToString(CultureInfo.InvariantCulture), key);

    void Set(bool value, [CallerMemberName] string key = "") => Set(value ? 1 : 0, key);

    void SetAndLog(string value, string title, [CallerMemberName] string key = "")
    {
        Set(value, key);
        Log($"{title}: {value}");
    }

    void SetSignedIn(bool value)
    {
        Set(value, nameof(GameServicesSignedIn));
        Game.Outside.Log($"GAME SERVICES SIGNED IN: {value}");
    }

    void Log(string line)
    {
        if (logEnabled)
            Game.Outside.Log(line);
    }
}
