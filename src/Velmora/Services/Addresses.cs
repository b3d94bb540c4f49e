namespace Velmora.Services;

/// <summary>Where the game's own pages and its server are. What has no address has no button.</summary>
public static class Addresses
{
    const string Server = "https://velmora.example/";

    public const string ServerTime = Server + "server_velmora/GetServerTime.php";
    public const string PrivacyPolicy = Server + "privacy-policy/";
    public const string Support = "support@velmora.example";

    // The studio has no pages there yet, and the game is in no store.
    public const string FriendsNetwork = "";
    public const string ShortMessages = "";
    public const string Store = "";
}
