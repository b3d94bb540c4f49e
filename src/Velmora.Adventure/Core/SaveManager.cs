using Velmora.Engine.Storage;
using Velmora.Engine.Text;
using Velmora.Journal;

namespace Velmora.Core;

/// <summary>
/// Everything that the player has achieved and chosen on this device, with the rules that belong to these values.
/// </summary>
public sealed class SaveManager : SavedValues
{
    /// <summary>The music volume that a setting of 1 stands for.</summary>
    public const float MusicMaximumVolume = 0.8f;

    /// <summary>The shirt that players of the studio's other game get.</summary>
    public const int zentropShirtId = 39;

    /// <summary>The trophy that players of the studio's other game get.</summary>
    public const int zentropDecorationId = 9;

    /// <summary>
    /// The beginning of the keys that tell which depths of the dungeon the player has seen; their number follows.
    /// </summary>
    internal const string DepthAnimatedKey = "AnimatedDungeonDifficulty";

    public const int WorldCount = UserInfo.WorldCount;

    /// <summary>The number that a world has in place of its next hard stage when the last one is won.</summary>
    public const int AllHardStagesDone = -1;

    /// <summary>The titles under which the log reports changes of these values.</summary>
    static readonly Dictionary<string, string> titles = new()
    {
        [nameof(AvatarInventory)] = "AVATARS",
        [nameof(EquipmentsEquipped)] = "EQUIPPED",
        [nameof(EquipmentInventory)] = "INVENTORY",
        [nameof(HouseInventory)] = "House inventory",
        [nameof(HousePlacedItems)] = "House placed",
    };

    /// <summary>Holds the one save of a running game.</summary>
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

    /// <summary>The save of the running game.</summary>
    public static SaveManager Instance => Keeper.Instance.Save;

    public Game Game { get; }

    static LocationManager Places => LocationManager.Instance;
    internal Preferences Store => Game.Outside.Preferences;

    /// <summary>Whether to write log lines that help to look into a fault.</summary>
    public bool logEnabled = true;

    /// <summary>The hard stage reached in each world, or <see cref="AllHardStagesDone"/>.</summary>
    public int[] currentHardStageIds = new int[WorldCount];

    /// <summary>
    /// Stages that the player has skipped for gems. The last number is 1 for a hard stage, otherwise 0.
    /// </summary>
    public List<(int world, int stage, int hard)> skippedStages = [];

    /// <summary>The friends' ids in base 36, in the order in which they were added.</summary>
    public List<string> friendsIds = [];

    /// <summary>The seasonal event that is running now, or an empty text. The event's manager sets this.</summary>
    public string runningEvent = "";

    /// <summary>
    /// Groups all changes until the result is disposed of: if the game is killed, either all of them are stored or
    /// none. Never hold it across a wait.
    /// </summary>
    public BlockHold Together() => Store.Together();

    /// <summary>
    /// Raised once for each fault of the store that the player must hear of. A fault waits until somebody listens.
    /// </summary>
    public event Action<StorageTrouble>? InTrouble;

    void TellTrouble()
    {
        if (InTrouble is { } tell && Store.TakeTrouble() is { } trouble)
            tell(trouble);
    }

    // ---- Money

    /// <summary>The prices of several revives in a row, each higher than the last.</summary>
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

    public bool CanSpendCoinsAndGems(int qtyCoins, int qtyGems) => Wallet.CheckFunds(qtyCoins, qtyGems);

    // ---- Loading

    /// <summary>Raised before the saved values are read.</summary>
    public event Action? Opening;

    /// <summary>Loads the save into a running game. Called once, when all managers exist.</summary>
    public void LoadGame()
    {
        using var together = Together();
        if (FirstPlayDate == "")
            FirstPlayDate = Game.Outside.Clock.Now.ToDateText();
        TakeOverOldHardStage();
        Opening?.Invoke();
        ReadHardStages();
        ReadSkippedStages();
        friendsIds = [.. SavedList.Split(FriendsIdsBase36, ',')];

        // Money that still flew to the counters when the game was closed is counted in now.
        Wallet.Coins.CountIn(Wallet.Coins.Owed);
        Wallet.Gems.CountIn(Wallet.Gems.Owed);

        ApplyVolumes();
        foreach (var manager in Game.Root.FindAllBelow<ILoadsSave>())
            manager.LoadSave(this);
    }

    /// <summary>
    /// Changes to another server, where the player has another account. Values that belong to the last account are set
    /// aside until he returns there; all others stay.
    /// </summary>
    public void ChangeServer(string address)
    {
        using var together = Together();
        if (LastServer != "" && LastServer != address)
            new OtherAccounts(this).Exchange(LastServer, address);
        LastServer = address;
    }

    /// <summary>
    /// Takes over the hard stage of an old save, which has two keys for it, as only one world had any then.
    /// </summary>
    void TakeOverOldHardStage()
    {
        if (Store.Has("CurrentStageHard"))
            Set(Flag("CurrentWorldHard") ? AllHardStagesDone : Int(key: "CurrentStageHard"), "CurrentHardStages");
        Store.Delete("CurrentStageHard");
        Store.Delete("CurrentWorldHard");
    }

    void ReadHardStages()
    {
        var hardStages = CurrentHardStagesString.Split(',');
        for (var world = 0; world < WorldCount; world++)
        {
            var text = hardStages.ElementAtOrDefault(world) ?? "";
            if (text != "" && SavedList.Number(text) is null)
                Game.Outside.Log($"\"{text}\" is no hard stage: the first one is taken.");
            currentHardStageIds[world] = SavedList.Number(text) ?? 0;
        }
    }

    void ReadSkippedStages()
    {
        skippedStages.Clear();
        foreach (var entry in SavedList.Entries(SkippedStages, parts: 2, Game.Outside.Log))
            skippedStages.Add((entry[0], entry[1], entry.ElementAtOrDefault(2)));
        Log($"QTY SKIPPED STAGES: {skippedStages.Count}");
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

    /// <summary>Stores the hard stage reached in a world, or <see cref="AllHardStagesDone"/>.</summary>
    public void SaveCurrentHardStage(int world, int stage)
    {
        currentHardStageIds[world] = stage;
        CurrentHardStagesString = string.Join(',', currentHardStageIds);
        Log($"CURRENT STAGE HARD SAVED: {CurrentHardStagesString}");
    }

    /// <summary>
    /// Below 0 until the hero reaches the first stage with a way to the town, 0 in that stage, above 0 beyond it.
    /// </summary>
    public int ProgressToTown => currentWorldId > 0 ? 1 : currentStageId.CompareTo(Places.Campaign.FirstStageWithTown);

    /// <summary>Whether the player has come as far as a stage, or further.</summary>
    public bool HasReached(int world, int stage) =>
        currentWorldId > world || currentWorldId == world && currentStageId >= stage;

    /// <summary>A player who has got beyond the first way to the town must have seen the town.</summary>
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

    /// <summary>
    /// The friends' ids as decimal numbers, as the server expects them: "0" for a player without friends.
    /// </summary>
    public string FriendsIds => friendsIds.Count == 0 ? "0" : string.Join(',', friendsIds.Select(Base36.Decode));

    public override bool GameServicesSignedIn
    {
        set
        {
            base.GameServicesSignedIn = value;
            Game.Outside.Log($"GAME SERVICES SIGNED IN: {value}");
        }
    }

    // ---- What the player has seen and owns

    /// <summary>Whether the player has already seen today how the arrow turns to this depth of the dungeon.</summary>
    public bool AlreadyAnimatedDungeonDifficulty(int difficulty) => Flag($"{DepthAnimatedKey}{difficulty}");

    public void SetAnimatedDungeonDifficulty(int difficulty, bool isAnimated) =>
        Set(isAnimated, $"{DepthAnimatedKey}{difficulty}");

    public bool AlreadyGotZentropReward => Owns($"0,{zentropShirtId}");

    /// <summary>Whether the player owns a piece of equipment, which is stored as category and number.</summary>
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

    /// <summary>Changes the language. Every text follows at once.</summary>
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
