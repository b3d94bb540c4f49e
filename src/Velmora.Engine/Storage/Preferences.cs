using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Velmora.Engine.Storage;

/// <summary>
/// Stores texts and numbers by key. Reading costs nothing, because all values are in memory, too. A value is in the
/// file before the call that sets it returns, so killing the game at any moment loses nothing.
/// </summary>
public sealed class Preferences : IDisposable
{
    readonly PreferencesFile? file;
    readonly Dictionary<string, string> values;
    readonly Dictionary<string, string?> unsaved = [];
    readonly HashSet<string> loggedKeys = [];
    readonly Queue<StorageTrouble> troubles = new();
    readonly Holds groups = new();
    readonly Action<string> log;
    bool isFull;

    /// <summary>Creates preferences that are only kept in memory, for tests.</summary>
    public Preferences(Action<string>? log = null)
        : this(null, log) { }

    Preferences(PreferencesFile? file, Action<string>? log, Dictionary<string, string>? read = null)
    {
        this.file = file;
        values = file?.ReadValues ?? read ?? [];
        this.log = log ?? (static _ => { });
        groups.Changed += isHeld =>
        {
            if (!isHeld)
                Save();
        };
    }

    /// <summary>The path of the file; null if nothing can be stored.</summary>
    public string? File => file?.Path;

    public IReadOnlyCollection<string> Keys => values.Keys;

    /// <summary>Returns the path of another file in the same folder; null if nothing can be stored.</summary>
    public string? Beside(string name) =>
        File is { } stored ? Path.Combine(Path.GetDirectoryName(Path.GetFullPath(stored))!, name) : null;

    /// <summary>
    /// Returns the path of a game's preferences in the user's data folder, which XDG_DATA_HOME moves on Linux.
    /// </summary>
    public static string FileOf(string game)
    {
        var data = Environment.SpecialFolder.LocalApplicationData;
        var folder = Environment.GetFolderPath(data, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(folder, game, "preferences.db");
    }

    /// <summary>
    /// Opens the file, or creates a new one. A damaged file is kept under another name. If nothing can be stored, the
    /// game goes on with the values that can be read. <see cref="TakeTrouble"/> reports such problems.
    /// </summary>
    /// <exception cref="StorageInUseException">Another copy of the game has it open.</exception>
    public static Preferences Open(string path, Action<string>? log = null)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            return OpenFile(path, log);
        }
        catch (SqliteException e) when (PreferencesFile.IsInUse(e))
        {
            throw new StorageInUseException(path);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            return OpenInMemory(path, log, e);
        }
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string Text(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);

    /// <summary>Returns a number. A text that is no such number counts as never set.</summary>
    public int Int(string key, int otherwise = 0)
    {
        if (!values.TryGetValue(key, out var text))
            return otherwise;
        if (int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            return number;
        LogStrange(key, text);
        return otherwise;
    }

    /// <inheritdoc cref="Int"/>
    public float Float(string key, float otherwise = 0)
    {
        if (!values.TryGetValue(key, out var text))
            return otherwise;
        if (Decimals.Read<float>(text) is { } number)
            return number;
        LogStrange(key, text);
        return otherwise;
    }

    /// <summary>True only when exactly 1 is stored.</summary>
    public bool Flag(string key) => Int(key) == 1;

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out var old) && old == value)
            return;
        values[key] = value;
        Write(key, value);
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, bool value) => Set(key, value ? "1" : "0");

    public void Delete(string key)
    {
        if (values.Remove(key))
            Write(key, null);
    }

    /// <summary>
    /// Groups all changes until the result is disposed: if the game is killed, either all of them are stored or none.
    /// Never hold the group across a wait.
    /// </summary>
    public BlockHold Together() => groups.Take();

    /// <summary>Returns a problem that the player must hear about, each kind once; null if there is none.</summary>
    public StorageTrouble? TakeTrouble() => troubles.TryDequeue(out var trouble) ? trouble : null;

    public void Dispose()
    {
        Save();
        file?.Dispose();
    }

    void Write(string key, string? value)
    {
        if (file is null)
            return;
        unsaved[key] = value;
        if (groups.AreFree)
            Save();
    }

    void Save()
    {
        if (unsaved.Count == 0)
            return;
        try
        {
            file!.Write(unsaved);
            unsaved.Clear();
        }
        catch (SqliteException e)
        {
            // The changes stay unsaved, and are written together with the next one.
            ReportFull(e);
        }
    }

    void ReportFull(Exception cause)
    {
        if (isFull)
            return;
        isFull = true;
        log($"Preferences can't be stored: {cause.Message}");
        troubles.Enqueue(StorageTrouble.Full);
    }

    void LogStrange(string key, string text)
    {
        if (loggedKeys.Add(key))
            log($"Preference {key} can't be \"{text}\": its usual value is taken.");
    }

    static Preferences OpenFile(string path, Action<string>? log)
    {
        try
        {
            // The journal has to be checked first, because opening the file takes it over and empties it.
            var isCutOff = Journal.IsCutOff(DatabaseFile.JournalOf(path));
            if (isCutOff)
                log?.Invoke($"Damaged preferences are kept as {DatabaseFile.CopyAside(path)}.");
            var file = new PreferencesFile(path);
            isCutOff |= !file.IsComplete;
            if (!file.IsSound || !file.IsComplete)
                file = Rebuild(file, log);
            var stored = new Preferences(file, log);
            if (isCutOff)
                stored.troubles.Enqueue(StorageTrouble.CutOff);
            return stored;
        }
        catch (SqliteException e) when (DatabaseFile.IsDamaged(e))
        {
            var aside = DatabaseFile.SetAside(path);
            log?.Invoke($"Damaged preferences are kept as {aside}: {e.Message}");
        }
        var anew = new Preferences(new PreferencesFile(path), log);
        anew.troubles.Enqueue(StorageTrouble.Damaged);
        return anew;
    }

    /// <summary>Opens preferences that can't be stored, with the values that can be read.</summary>
    static Preferences OpenInMemory(string path, Action<string>? log, Exception cause)
    {
        if (PreferencesFile.ReadCopy(path) is not { } values)
        {
            var empty = new Preferences(log);
            empty.ReportFull(cause);
            return empty;
        }
        log?.Invoke($"Preferences can only be read: {cause.Message}");
        var copy = new Preferences(null, log, values);
        copy.troubles.Enqueue(StorageTrouble.ReadOnly);
        return copy;
    }

    /// <summary>Creates a new file with all values that could be read.</summary>
    static PreferencesFile Rebuild(PreferencesFile damaged, Action<string>? log)
    {
        damaged.Dispose();
        log?.Invoke($"Damaged preferences are kept as {DatabaseFile.SetAside(damaged.Path)}, and written anew.");
        using (var anew = new PreferencesFile(damaged.Path))
            anew.Write(damaged.ReadValues.ToDictionary(value => value.Key, value => (string?)value.Value));
        return new PreferencesFile(damaged.Path);
    }
}
