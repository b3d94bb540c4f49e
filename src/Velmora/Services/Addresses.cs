using Velmora.Engine.Storage;
using Velmora.Engine.Text;

namespace Velmora.Services;

/// <summary>Where the game's own pages and its server are, as content/addresses.txt has it. "" where there is none.</summary>
public sealed class Addresses : Manager<Addresses>
{
    /// <summary>A server for many players; "" for the one within the game.</summary>
    /// <exception cref="FormatException">Nobody could play there.</exception>
    public string Server
    {
        get;
        set => field = Reachable(value);
    } = "";

    /// <summary>By which servers know the game from others. Every copy has it.</summary>
    public string SigningKey { get; set; } = "";
    public string PrivacyPolicy { get; set; } = "";
    public string Store { get; set; } = "";
    public string Support { get; set; } = "";

    /// <summary>Where friends can read what this game is.</summary>
    public string Page { get; set; } = "";
    public string FriendsNetwork { get; set; } = "";
    public string ShortMessages { get; set; } = "";

    /// <summary>Where players find their friends; "" if nowhere.</summary>
    /// <exception cref="FormatException">Nobody could sign in there.</exception>
    public string Network
    {
        get;
        set => field = Reachable(value);
    } = "";

    protected override void OnCreated()
    {
        var known = Installed();
        (Server, SigningKey, PrivacyPolicy) = (Of(nameof(Server)), Of(nameof(SigningKey)), Of(nameof(PrivacyPolicy)));
        (Store, Support) = (Of(nameof(Store)), Of(nameof(Support)));
        (FriendsNetwork, ShortMessages) = (Of(nameof(FriendsNetwork)), Of(nameof(ShortMessages)));
        (Network, Page) = (Of(nameof(Network)), Of(nameof(Page)));

        string Of(string name) => known.GetValueOrDefault(name, "");
    }

    static string Reachable(string address) =>
        address == "" || Uri.TryCreate(address, UriKind.Absolute, out var place) && Web.Reaches(place)
            ? address
            : throw new FormatException(
                $"Nothing can be sent to \"{address}\": write https://…, for what leaves this computer is encrypted."
            );

    /// <summary>The file's lines, by name.</summary>
    public static Dictionary<string, string> Installed()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "content", "addresses.txt");
        return File.Exists(file) ? TextFile.Parse(File.ReadAllText(file)) : [];
    }
}
