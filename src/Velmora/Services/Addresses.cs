namespace Velmora.Services;

/// <summary>Where the game's own pages are. An empty address hides the button that needs it.</summary>
public static class Addresses
{
    public const string PrivacyPolicy = "https://velmora.example/privacy-policy/";
}
