using Velmora.Engine.Text;

namespace Velmora.Services;

/// <summary>Where the game's own pages and its server are, as content/addresses.txt has it. "" where there is none.</summary>
public sealed class Addresses : Manager<Addresses>
{
    /// <summary>A server for many players; "" for the one within the game.</summary>
    public string Server { get; set; } = "";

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
    public string Network { get; set; } = "";

    protected override void OnCreated()
    {
        var known = Installed();
        (Server, SigningKey, PrivacyPolicy) = (Of(nameof(Server)), Of(nameof(SigningKey)), Of(nameof(PrivacyPolicy)));
        (Store, Support) = (Of(nameof(Store)), Of(nameof(Support)));
        (FriendsNetwork, ShortMessages) = (Of(nameof(FriendsNetwork)), Of(nameof(ShortMessages)));
        (Network, Page) = (Of(nameof(Network)), Of(nameof(Page)));

        string Of(string name) => known.GetValueOrDefault(name, "");
    }

    /// <summary>The file's lines, by name.</summary>
    public static Dictionary<string, string> Installed()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "content", "addresses.txt");
        return File.Exists(file) ? TextFile.Parse(File.ReadAllText(file)) : [];
    }
}
