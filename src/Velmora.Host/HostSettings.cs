using System.Net;
using System.Text.Json;
using Velmora.Services;
using Velmora.Words;

namespace Velmora.Host;

/// <summary>
/// The settings of the server: from server.json, from the environment as VELMORA_DATABASE and so on, or from the
/// command line as --Database. The later of these counts. .NET's own configuration would silently ignore a misspelled
/// name or a missing value; here they are reported.
/// </summary>
sealed class HostSettings
{
    /// <summary>
    /// All settings, with their default, and whether they have to be kept secret from other users of this computer.
    /// </summary>
    static readonly Dictionary<string, (string Usual, bool IsSecret)> known = new()
    {
        ["Database"] = ("server.db", false),
        ["Address"] = ("http://localhost:8080", false),
        ["Watch"] = ("http://localhost:8081", false),
        ["SigningKey"] = ("", true),
        ["Network"] = ("", false),
        ["OldestVersion"] = ("18", false),
        ["Closed"] = ("", false),
        ["Rivals"] = ("yes", false),
        ["Balancers"] = ("", false),
        ["LargestBody"] = ("262144", false),
        ["RequestsOfAccount"] = ("120", false),
        ["RequestsOfAddress"] = ("1200", false),
        ["AccountsOfAddress"] = ("100", false),
        ["WrongCodesOfAccount"] = ("10", false),
    };

    readonly Dictionary<string, string> chosen = new(StringComparer.OrdinalIgnoreCase);

    /// <exception cref="FormatException">A setting makes no sense; the message says which.</exception>
    public HostSettings(string folder, IEnumerable<string> words)
    {
        Folder = folder;
        foreach (var (name, value) in ReadFile(Path.Combine(folder, "server.json")))
            Choose(name, value, "server.json");
        foreach (var name in known.Keys)
            if (Environment.GetEnvironmentVariable($"VELMORA_{name.ToUpperInvariant()}") is { } value)
                chosen[name] = value;
        foreach (var pair in words.Chunk(2))
        {
            if (pair is not [['-', '-', .. var name], var value])
                throw new FormatException(
                    $"\"{string.Join(' ', pair)}\" is no setting: write --Address http://localhost:8080."
                );
            Choose(name, value, "the command line");
            var hasPassword = name == "Database" && value.Contains("password", StringComparison.OrdinalIgnoreCase);
            if (hasPassword || known[name].IsSecret)
                throw new FormatException(
                    $"{name} is a secret, and everybody can read command lines: put it into server.json."
                );
        }
        // Reading all settings now reports mistakes at the start, and not only when a setting is needed.
        _ = (OldestVersion, Rivals, LargestBody, RequestsOfAccount, RequestsOfAddress, AccountsOfAddress);
        _ = (Closed(this["Closed"]), WrongCodesOfAccount, Balancers, Address, Watch);
    }

    /// <summary>
    /// The folder that holds server.json, codes.txt, news.txt and, if there is one, the server's own database.
    /// </summary>
    public string Folder { get; }

    public string Database => this["Database"];
    public bool IsPostgres => Database.Contains('=');
    public string Address => Url("Address");
    public string Watch => Url("Watch");

    /// <summary>The key with which the game signs requests; by default the one that comes with the game.</summary>
    public string SigningKey => this["SigningKey"] is { Length: > 0 } key ? key : OfInstalledGame("SigningKey");

    /// <summary>
    /// The address of the friends network; by default the one that comes with the game, which is "" if there is none.
    /// </summary>
    public string Network => this["Network"] is { Length: > 0 } address ? address : OfInstalledGame("Network");

    public int OldestVersion => Number("OldestVersion");
    public bool Rivals => YesOrNo("Rivals");
    public int LargestBody => Number("LargestBody");
    public int RequestsOfAccount => Number("RequestsOfAccount");
    public int RequestsOfAddress => Number("RequestsOfAddress");
    public int AccountsOfAddress => Number("AccountsOfAddress");
    public int WrongCodesOfAccount => Number("WrongCodesOfAccount");

    public IReadOnlyList<IPAddress> Balancers =>
        [
            .. SavedList
                .Split(this["Balancers"], ',')
                .Select(text =>
                    IPAddress.TryParse(text.Trim(), out var address)
                        ? address
                        : throw new FormatException($"Balancers: \"{text}\" is no address.")
                ),
        ];

    string this[string name] => chosen.GetValueOrDefault(name, known[name].Usual);

    /// <summary>Returns what is closed right now, because server.json may have changed since the start.</summary>
    public static IReadOnlySet<Feature> ClosedNow(string folder, IEnumerable<string> words) =>
        Closed(new HostSettings(folder, words)["Closed"]);

    static HashSet<Feature> Closed(string names) =>
        [
            .. SavedList
                .Split(names, ',')
                .Select(name =>
                    Enum.TryParse<Feature>(name.Trim(), ignoreCase: true, out var feature) && feature != Feature.None
                        ? feature
                        : throw new FormatException(
                            $"Closed: there is no \"{name.Trim()}\". Write Workshop, Races, Houses, Duels or Everything."
                        )
                ),
        ];

    static string OfInstalledGame(string name) =>
        Addresses.Installed().GetValueOrDefault(name)
        ?? throw new FormatException($"content/addresses.txt lacks {name}.");

    void Choose(string name, string value, string place)
    {
        if (!known.ContainsKey(name))
            throw new FormatException($"{place}: there is no setting {name}.{Likely.Name(name, known.Keys)}");
        chosen[name] = value;
    }

    int Number(string name) =>
        SavedList.Number(this[name]) is { } number and >= 0
            ? number
            : throw new FormatException($"{name}: \"{this[name]}\" is no number.");

    bool YesOrNo(string name) =>
        this[name] switch
        {
            "yes" or "true" => true,
            "no" or "false" => false,
            var other => throw new FormatException($"{name}: \"{other}\" is neither yes nor no."),
        };

    string Url(string name) =>
        Uri.TryCreate(this[name], UriKind.Absolute, out var url) && url.Scheme is "http" or "https"
            ? this[name]
            : throw new FormatException($"{name}: \"{this[name]}\" is no address like {known[name].Usual}.");

    static Dictionary<string, string> ReadFile(string file)
    {
        if (!File.Exists(file))
            return [];
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllText(file), new() { AllowDuplicateProperties = false });
            return json.RootElement.EnumerateObject().ToDictionary(setting => setting.Name, Text);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            throw new FormatException($"server.json can't be read: {e.Message}");
        }
    }

    static string Text(JsonProperty setting) =>
        setting.Value.ValueKind switch
        {
            JsonValueKind.Array => string.Join(',', setting.Value.EnumerateArray()),
            JsonValueKind.True => "yes",
            JsonValueKind.False => "no",
            _ => setting.Value.ToString(),
        };
}
