using Velmora.Engine.Storage;
using Velmora.Engine.Text;
using Velmora.Journal;

namespace Velmora.Core;

/// <summary>A manager that keeps a copy of saved values: it takes them whenever a save has been loaded.</summary>
public interface ILoadsSave
{
    void LoadSave(SaveManager save);
}

/// <summary>Everything the player has achieved and chosen on this device, and the rules that hang on it.</summary>
public sealed class SaveManager : SavedValues
{
    /// <summary>The music volume that a setting of 1 stands for.</summary>
    public const float MusicMaximumVolume = 0.8f;

    /// <summary>The number of the present news screen.</summary>
    public const int newsIndex = 11;

    public const int qtyDiesCurrentWorldToShowAccessoriesOffer = 3;

    /// <summary>What players of the studio's other game get: a shirt and a trophy.</summary>
    public const int zentropShirtId = 39;
    public const int zentropDecorationId = 9;

    public const int WorldCount = UserInfo.WorldCount;

    /// <summary>What the log tells of a value whenever it changes.</summary>
    static readonly Dictionary<string, string> titles = new()
    {
        [nameof(AvatarInventory)] = "AVATARS",
        [nameof(EquipmentsEquipped)] = "EQUIPPED",
        [nameof(EquipmentInventory)] = "INVENTORY",
        [nameof(HouseInventory)] = "House inventory",
        [nameof(HousePlacedItems)] = "House placed",
    };

    /// <summary>Its place in a running game, which has one save.</summary>
    public sealed class Keeper : Manager<Keeper>, IUpdated
    {
        public SaveManager Save { get; private set; } = null!;

        protected override void OnCreated() => Save = new SaveManager(Game);

        public void Update() => Save.TellTrouble();
    }

    SaveManager(Game game)
    {
        Game = game;
        Wallet = new Wallet(Store);
        Wallet.Coins.Changed += () => Tell(nameof(Coins));
        Wallet.Gems.Changed += () => Tell(nameof(Gems));
    }

    /// <summary>The running game's own one.</summary>
    public static SaveManager Instance => Keeper.Instance.Save;

    public Game Game { get; }

    Preferences Store => Game.Outside.Preferences;

    /// <summary>Writes the lines that help to look into a fault.</summary>
    public bool logEnabled = true;

    /// <summary>The hard stage reached in each world, −1 when all are done.</summary>
    public int[] currentHardStageIds = new int[WorldCount];

    /// <summary>Stages passed for gems; hard is 1 or 0.</summary>
    public List<(int world, int stage, int hard)> skippedStages = [];

    /// <summary>In base 36, in the order in which they were added.</summary>
    public List<string> friendsIds = [];

    /// <summary>The dated event that runs now, or none. Its manager says so.</summary>
    public string runningEvent = "";

    /// <summary>
    /// What is set until the result is disposed of belongs together: after a kill all of it is there, or nothing. Never
    /// hold it across a wait.
    /// </summary>
    public BlockHold Together() => Store.Together();

    /// <summary>
    /// Something is wrong with the store, and the player must hear of it; once each. It waits for somebody who tells him.
    /// </summary>
    public event Action<StorageTrouble>? InTrouble;

    void TellTrouble()
    {
        if (InTrouble is { } tell && Store.TakeTrouble() is { } trouble)
            tell(trouble);
    }

    // ---- Money

    /// <summary>Each revive in a row is dearer.</summary>
    internal IReadOnlyList<int> revivePrices = Prices.reviveWithDiamondDefault;

    public Wallet Wallet { get; }

    public override int Coins
    {
        get => Wallet.Coins.Amount;
        set => Wallet.Coins.Amount = value;
    }

    public override int Gems
    {
        get => Wallet.Gems.Amount;
        set => Wallet.Gems.Amount = value;
    }

    public bool TrySpendCoins(int qty) => Wallet.TrySpendCoins(qty);

    public bool TrySpendGems(int qty) => Wallet.TrySpendGems(qty);

    public bool CanSpendCoinsAndGems(int qtyCoins, int qtyGems) => Wallet.CanSpend(qtyCoins, qtyGems);

    // ---- Loading and erasing

    /// <summary>Nobody has read it yet.</summary>
    public event Action? Opening;

    /// <summary>Once in a running game, when its managers stand.</summary>
    public void LoadGame()
    {
        using var together = Together();
        if (FirstPlayDate == "")
            FirstPlayDate = Game.Outside.Clock.Now.ToDateText();
        TakeOverOldHardStage();
        Opening?.Invoke();
        ReadLists();

        // What flew to the counters when the game was closed has arrived meanwhile.
        Wallet.Coins.CountIn(Wallet.Coins.Owed);
        Wallet.Gems.CountIn(Wallet.Gems.Owed);

        ApplyVolumes();
        foreach (var manager in Game.Root.FindAllBelow<ILoadsSave>())
            manager.LoadSave(this);
    }

    /// <summary>Forgets the progress. What runs still has it in mind, so a new running game must follow.</summary>
    public void EraseSave() => Erase(static value => value.IsProgress);

    /// <summary>Only what belongs to the device stays, whoever plays here next. A new running game must follow.</summary>
    public void ErasePlayer() => Erase(static value => value.IsProgress || value.IsPersonal);

    void Erase(Func<SavedValue, bool> which)
    {
        using var together = Together();
        foreach (var value in SavedValue.All.Where(which))
            Store.Delete(value.Key);
        Wallet.Coins.Erase();
        Wallet.Gems.Erase();
    }

    /// <summary>
    /// Another server is another account. What belongs to the last one waits for him to come back; all else goes along.
    /// </summary>
    public void ChangeServer(string address)
    {
        if (LastServer != "" && LastServer != address)
        {
            var keys = SavedValue.All.Where(value => value.IsPerServer).Select(value => value.Key).ToList();
            // Server, key and value of each, a line each, so a value's own lines end otherwise there.
            var waiting = SavedList.Split(AccountsElsewhere, '\n').Select(line => line.Split('\t', 3)).ToList();
            waiting.RemoveAll(static value => value.Length < 3);
            waiting.AddRange(
                keys.Where(Store.Has).Select(key => (string[])[LastServer, key, Store.Text(key).Replace('\n', '\r')])
            );
            keys.ForEach(Store.Delete);
            foreach (var value in waiting.Where(value => value[0] == address))
                Store.Set(value[1], value[2].Replace('\r', '\n'));
            waiting.RemoveAll(value => value[0] == address);
            AccountsElsewhere = string.Join('\n', waiting.Select(value => string.Join('\t', value)));
        }
        LastServer = address;
    }

    /// <summary>Hard stages once had two keys, when only one world had any.</summary>
    void TakeOverOldHardStage()
    {
        if (Store.Has("CurrentStageHard"))
            Set(Flag("CurrentWorldHard") ? -1 : Int(key: "CurrentStageHard"), "CurrentHardStages");
        Store.Delete("CurrentStageHard");
        Store.Delete("CurrentWorldHard");
    }

    void ReadLists()
    {
        var hardStages = CurrentHardStagesString.Split(',');
        for (var world = 0; world < WorldCount; world++)
        {
            var text = hardStages.ElementAtOrDefault(world) ?? "";
            if (text != "" && SavedList.Number(text) is null)
                Game.Outside.Log($"\"{text}\" is no hard stage: the first one is taken.");
            currentHardStageIds[world] = SavedList.Number(text) ?? 0;
        }

        skippedStages.Clear();
        foreach (var entry in SavedList.Entries(SkippedStages, parts: 2, Game.Outside.Log))
            skippedStages.Add((entry[0], entry[1], entry.ElementAtOrDefault(2)));
        Log($"QTY SKIPPED STAGES: {skippedStages.Count}");

        friendsIds = [.. SavedList.Split(FriendsIdsBase36, ',')];
    }

    // ---- Progress

    public void SaveCurrentWorld(int world) => currentWorldId = world;

    public void SaveCurrentStage(int stage)
    {
        currentStageId = stage;
        Log("CURRENT STAGE SAVED");
        var world = Worlds.At(currentWorldId).World;
        AnalyticsManager.SetUserProperty("current_stage", $"{world}-{stage + 1}");
    }

    /// <summary>−1 when the world's last hard stage is done.</summary>
    public void SaveCurrentHardStage(int world, int stage)
    {
        currentHardStageIds[world] = stage;
        CurrentHardStagesString = string.Join(',', currentHardStageIds);
        Log($"CURRENT STAGE HARD SAVED: {CurrentHardStagesString}");
    }

    /// <summary>Below 0 as long as no room leads him to the town, 0 in the first that does, above 0 beyond it.</summary>
    public int ProgressToTown => currentWorldId > 0 ? 1 : currentStageId.CompareTo(Place.Campaign.FirstStageWithTown);

    /// <summary>Whoever has got far enough must have seen it.</summary>
    public override bool VisitedTown
    {
        get => base.VisitedTown || ProgressToTown > 0;
        set => base.VisitedTown = value;
    }

    public void SetSkippedStage(int world, int stage, bool hard)
    {
        skippedStages.Add((world, stage, hard ? 1 : 0));
        SkippedStages = string.Join('/', skippedStages.Select(it => $"{it.world},{it.stage},{it.hard}"));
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

    public override bool GameServicesSignedIn
    {
        set
        {
            base.GameServicesSignedIn = value;
            Game.Outside.Log($"GAME SERVICES SIGNED IN: {value}");
        }
    }

    // ---- Deaths, offers and news

    /// <summary>In the world being played.</summary>
    public int QtyDiesCurrentWorld
    {
        get => Int(key: $"QtyDiesWorld{Place.currentPlayingWorldId}");
        set
        {
            var key = $"QtyDiesWorld{Place.currentPlayingWorldId}";
            Set(value, key);
            Game.Outside.Log($"{key}: {value}");
        }
    }

    /// <summary>In the present stretch between two rooms.</summary>
    public int QtyDiesCurrentSequence
    {
        get => Int(key: $"QtyDiesSequence{Place.currentPlayingWorldId}-{Place.stageIdAfterCheckpoint}");
        set => Set(value, $"QtyDiesSequence{Place.currentPlayingWorldId}-{Place.stageIdAfterCheckpoint}");
    }

    public bool AlreadyShowAccessoryOfferCurrentWorld
    {
        get => Flag($"AlreadyShowAccessoryOffer{Place.CurrentPlayingWorldName()}");
        set => Set(value, $"AlreadyShowAccessoryOffer{Place.CurrentPlayingWorldName()}");
    }

    /// <summary>Who keeps dying in a world is shown once what would help him.</summary>
    public bool IsTimeToShowAccessoriesOffer()
    {
        if (Place.playingHardStage || ProgressToTown < 0)
            return false;
        if (AlreadyShowAccessoryOfferCurrentWorld || Owns("3,1") || Owns("3,2") || Owns("3,3"))
            return false;
        return QtyDiesCurrentSequence == 2 || QtyDiesCurrentWorld == qtyDiesCurrentWorldToShowAccessoriesOffer;
    }

    /// <summary>A dated event has news of its own every year.</summary>
    public bool AlreadyShowNews
    {
        get => Flag($"AlreadyShowNews{newsIndex}") && (runningEvent == "" || Int(key: NewsOfEvent) != 0);
        set
        {
            using var together = Together();
            Set(value, $"AlreadyShowNews{newsIndex}");
            if (runningEvent != "")
                Set(true, NewsOfEvent);
        }
    }

    /// <summary>Today he has seen the arrow turn to this depth.</summary>
    public bool AlreadyAnimatedDungeonDifficulty(int difficulty) => Flag($"AnimatedDungeonDifficulty{difficulty}");

    public void SetAnimatedDungeonDifficulty(int difficulty, bool isAnimated) =>
        Set(isAnimated, $"AnimatedDungeonDifficulty{difficulty}");

    public bool AlreadyGotZentropReward => Owns($"0,{zentropShirtId}");

    static LocationManager Place => LocationManager.Instance;
    string NewsOfEvent => $"AlreadyShowNews{runningEvent}{Game.Outside.Clock.Now.Year}";

    /// <summary>A piece of equipment is stored as category and number.</summary>
    public bool Owns(string piece) => EquipmentInventory.Split('|').Contains(piece);

    // ---- Options

    public InputManager.ControlType ControlType
    {
        get => (InputManager.ControlType)ControlTypeNumber;
        set => ControlTypeNumber = (int)value;
    }

    public InputManager.DpadPosition DpadPosition
    {
        get => (InputManager.DpadPosition)DpadPositionNumber;
        set => DpadPositionNumber = (int)value;
    }

    public override float MusicVolume
    {
        set
        {
            base.MusicVolume = value;
            ApplyVolumes();
        }
    }

    public override float SoundVolume
    {
        set
        {
            base.SoundVolume = value;
            ApplyVolumes();
        }
    }

    void ApplyVolumes()
    {
        Game.Mixer.Music.Master.Value = MusicVolume * MusicMaximumVolume;
        Game.Mixer.Effects.Value = SoundVolume;
    }

    /// <summary>Every text follows at once.</summary>
    public void ChangeLanguage(string languageName)
    {
        Log($"Know languages: {string.Join(", ", Language.All.Select(language => language.Name))}");
        Log($"Change language to: {languageName}");
        if (Language.Find(languageName) is { } chosen)
            Game.Texts.Language = chosen;
        Set(languageName, nameof(Language));
    }

    // ---- Where the values are kept

    protected override int Read(string key, int otherwise) => Store.Int(key, otherwise);

    protected override float Read(string key, float otherwise) => Store.Float(key, otherwise);

    protected override string Read(string key, string otherwise) => Store.Text(key, otherwise);

    protected override void Write(string key, string value)
    {
        Store.Set(key, value);
        if (titles.TryGetValue(key, out var title))
            Log($"{title}: {value}");
    }

    void Log(string line)
    {
        if (logEnabled)
            Game.Outside.Log(line);
    }
}
