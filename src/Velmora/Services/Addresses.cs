using Velmora.Engine.Text;

namespace Velmora.Services;

/// <summary>Where the game's own pages and its server are, as content/addresses.txt has it. "" where there is none.</summary>
public sealed class Addresses : Manager<Addresses>
{
    public string ServerTime { get; set; } = "";
    public string PrivacyPolicy { get; set; } = "";
    public string Store { get; set; } = "";
    public string Support { get; set; } = "";
    public string FriendsNetwork { get; set; } = "";
    public string ShortMessages { get; set; } = "";

    protected override void OnCreated()
    {
        var file = Path.Combine(AppContext.BaseDirectory, "content", "addresses.txt");
        if (!File.Exists(file))
            return;
        var known = TextFile.Parse(File.ReadAllText(file));
        (ServerTime, PrivacyPolicy) = (Of(nameof(ServerTime)), Of(nameof(PrivacyPolicy)));
        (Store, Support) = (Of(nameof(Store)), Of(nameof(Support)));
        (FriendsNetwork, ShortMessages) = (Of(nameof(FriendsNetwork)), Of(nameof(ShortMessages)));

        string Of(string name) => known.GetValueOrDefault(name, "");
    }
}
