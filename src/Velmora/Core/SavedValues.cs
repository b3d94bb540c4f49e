using System.Runtime.CompilerServices;
using Velmora.Engine.Storage;

namespace Velmora.Core;

/// <summary>A new beginning deletes this value. Level, hard stages and options stay.</summary>
/// <param name="key">Where it isn't stored by its own name.</param>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ProgressAttribute(string? key = null) : Attribute
{
    public string? Key => key;
}

/// <summary>
/// The values that last, a key of the preferences each: read at every get, stored at every set. There is no moment at
/// which "the game is saved".
/// </summary>
public abstract class SavedValues : Manager<SaveManager>
{
    const int HighestLevel = 50;

    /// <summary>Told the key of what was just set, so that counters and marks follow at once.</summary>
    public event Action<string>? Changed;

    /// <summary>Writes the lines that help to look into a fault.</summary>
    public bool logEnabled = true;

    protected Preferences Store => Game.Outside.Preferences;

    // csharpier-ignore-start
    // One line a key. Where no other key is given, it is the property's own name: players' files hold these names, so
    // whoever renames a property gives its old name as the key.

    // ---- Progress and places
    [Progress("CurrentWorld")] public int currentWorldId => Int(key: "CurrentWorld");
    [Progress("CurrentStage")] public int currentStageId => Int(key: "CurrentStage");
    public string CurrentHardStagesString => Text(key: "CurrentHardStages");
    [Progress] public string SkippedStages { get => Text(); set => Set(value); }
    [Progress] public bool VisitedCheckpoint { set => Set(value); }
    public bool StartedTownTutorialAndHaventCompleted { get => Flag("StartedTownTutorial"); set => Set(value, "StartedTownTutorial"); }
    public bool ComingFromTreasureRoom { get => Flag(); set => Set(value); }
    public bool ShowHardStagesNotification { get => Flag(); set => Set(value); }
    public bool FocusOnDungeon { get => Flag(); set => Set(value); }
    public bool FocusOnWorkshopAndTimeAttack { get => Flag(); set => Set(value); }
    public int CurrentAccessoryOffer { get => Int(); set => Set(value); }

    // ---- The player
    public int PlayerLevel { get => Math.Clamp(Int(1), 1, HighestLevel); set => Set(Math.Clamp(value, 0, HighestLevel)); }
    public int PlayerXp { get => Int(); set => Set(value); }
    [Progress] public int Energy { get => Math.Max(0, Int(5)); set => Set(value); }
    [Progress] public int WorkshopTickets { get => Int(10); set => Set(value); }
    public int MinigameTickets { get => Int(5); set => Set(value); }
    public int DungeonTickets { get => Int(2); set => Set(value); }
    public int TimeAttackLeague { get => Int(1); set => Set(value); }
    public int AccessorySlots { get => Math.Clamp(Int(), 0, 1); set => Set(Math.Clamp(value, 0, 1)); }
    public int BootCount { get => Int(); set => Set(value); }
    public string FirstPlayDate => Text();
    public int QtyInterstitial { get => Int(); set => Set(value); }

    // ---- What he owns
    [Progress] public int CurrentAvatar { get => Int(1); set => Set(value); }
    [Progress] public string AvatarInventory { get => Text(); set => SetAndLog(value, "AVATARS"); }
    [Progress] public string EquipmentsEquipped { get => Text(); set => SetAndLog(value, "EQUIPPED"); }
    [Progress] public string EquipmentInventory { get => Text(); set => SetAndLog(value, "INVENTORY"); }
    [Progress] public string HouseInventory { get => Text(); set => SetAndLog(value, "House inventory"); }

    // ---- Moments: by the server's clock, or by this device's
    [Progress] public string ServerTimeRefilledEnergy { get => Text(); set => Set(value); }
    [Progress] public string LocalTimeRefilledEnergy { get => Text(); set => Set(value); }
    public string TimeGotFreeGems { get => Text("01/01/1990 12:00:00"); set => Set(value); }

    // ---- Dungeon
    public bool ShowExclamationDungeon { get => Flag(); set => Set(value); }
    public bool ShowExclamationDungeonWorldSelection { get => Flag(); set => Set(value); }

    // ---- Account and friends
    [Progress] public string LastSaveDate { get => Text("01/01/1990 00:00:00"); set => Set(value); }
    public string FriendsIdsBase36 { get => Text(); set => Set(value); }

    // ---- Workshop
    public bool ShowExclamationWorkshop { get => Flag(); set => Set(value); }

    // ---- Options
    public InputManager.ControlType ControlType { get => (InputManager.ControlType)Math.Clamp(Int(), 0, 2); set => Set((int)value); }
    public InputManager.DpadPosition DpadPosition { get => (InputManager.DpadPosition)Math.Clamp(Int(1, "DpadPos"), 0, 2); set => Set((int)value, "DpadPos"); }

    // ---- What he has seen
    public bool AlreadyOpenCharacterScreen { get => Flag(); set => Set(value); }
    public bool AlreadyRateGame { get => Flag(); set => Set(value); }
    public bool AnalyticsBlocked { get => Flag(); set => Set(value); }
    public bool ShowExclamationTimeAttack { get => Flag(); set => Set(value); }
    // csharpier-ignore-end

    protected int Int(int otherwise = 0, [CallerMemberName] string key = "") => Store.Int(key, otherwise);

    protected string Text(string otherwise = "", [CallerMemberName] string key = "") => Store.Text(key, otherwise);

    protected bool Flag([CallerMemberName] string key = "") => Store.Flag(key);

    protected void Set(string value, [CallerMemberName] string key = "")
    {
        Store.Set(key, value);
        Changed?.Invoke(key);
    }

    protected void Set(int value, [CallerMemberName] string key = "") =>
        Set(value.ToString(CultureInfo.InvariantCulture), key);

    protected void Set(bool value, [CallerMemberName] string key = "") => Set(value ? 1 : 0, key);

    void SetAndLog(string value, string title, [CallerMemberName] string key = "")
    {
        Set(value, key);
        Log($"{title}: {value}");
    }

    /// <summary>A value has changed that is kept elsewhere.</summary>
    protected void Tell(string key) => Changed?.Invoke(key);

    protected void Log(string line)
    {
        if (logEnabled)
            Game.Outside.Log(line);
    }
}
