using Velmora.Engine.Storage;
using Velmora.Engine.Text;

namespace Velmora.Services;

/// <summary>
/// The addresses of the game's own pages and of its server, from content/addresses.txt; "" where there is none.
/// </summary>
public sealed class Addresses : Manager<Addresses>
{
    static readonly Dictionary<string, string> installed = Read();

    /// <summary>The file's lines, by name.</summary>
    public static IReadOnlyDictionary<string, string> Installed() => installed;

    /// <summary>A server for many players; "" for the server within the game.</summary>
    /// <exception cref="FormatException">Nothing can be sent to this address.</exception>
    public string Server
    {
        get;
        set => field = Reachable(value);
    } = Reachable(Of(nameof(Server)));

    /// <summary>The key by which servers recognise the game. Every copy has it.</summary>
    public string SigningKey { get; set; } = Of(nameof(SigningKey));

    /// <summary>A page that tells what becomes of the player's data. Without one the game itself tells it.</summary>
    public string PrivacyPolicy { get; set; } = Of(nameof(PrivacyPolicy));

    /// <summary>The page on which players rate the game.</summary>
    public string Store { get; set; } = Of(nameof(Store));

    /// <summary>The mail address for players who need help.</summary>
    public string Support { get; set; } = Of(nameof(Support));

    /// <summary>A page where friends can read what this game is.</summary>
    public string Page { get; set; } = Of(nameof(Page));

    /// <summary>The game's own page on a friends network, for players who follow it there.</summary>
    public string FriendsNetwork { get; set; } = Of(nameof(FriendsNetwork));

    /// <summary>The game's own page on a network for short messages.</summary>
    public string ShortMessages { get; set; } = Of(nameof(ShortMessages));

    /// <summary>The friends network where players sign in and find their friends; "" if there is none.</summary>
    /// <exception cref="FormatException">Nothing can be sent to this address.</exception>
    public string Network
    {
        get;
        set => field = Reachable(value);
    } = Reachable(Of(nameof(Network)));

    static string Of(string name) => installed.GetValueOrDefault(name, "");

    static string Reachable(string address) =>
        address == "" || Uri.TryCreate(address, UriKind.Absolute, out var place) && Web.Reaches(place)
            ? address
            : throw new FormatException(
                $"Nothing can be sent to \"{address}\": write https://…, for what leaves this computer is encrypted."
            );

    static Dictionary<string, string> Read()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "content", "addresses.txt");
        return File.Exists(file) ? TextFile.Parse(File.ReadAllText(file)) : [];
    }
}
