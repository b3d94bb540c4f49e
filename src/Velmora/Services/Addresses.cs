namespace Velmora.Services;

/// <summary>Where the game's own pages and its server are.</summary>
public static class Addresses
{
    const string Server = "https://velmora.example/";

    public const string ServerTime = Server + "server_velmora/GetServerTime.php";
    public const string PrivacyPolicy = Server + "privacy-policy/";
}
