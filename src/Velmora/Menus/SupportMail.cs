using System.Runtime.InteropServices;
using Velmora.Online;
using Velmora.Services;

namespace Velmora.Menus;

/// <summary>A letter to the people who look after the game, ready for the player's mail program.</summary>
public static class SupportMail
{
    public enum MailType
    {
        Support,
        Feedback,
    }

    /// <summary>From this player. His computer's name is nobody's business.</summary>
    public static string Link(MailType type) =>
        Link(
            type,
            Addresses.Instance.Support,
            GameVersion.GetVersion(),
            $"{RuntimeInformation.OSArchitecture}",
            AccountManager.Instance.UserIdBase36,
            AccountManager.Instance.UserId
        );

    /// <summary>The link that opens it.</summary>
    public static string Link(
        MailType type,
        string address,
        string version,
        string deviceModel,
        string userId,
        long userNumber
    )
    {
        // Who has no account has no number either.
        var hasAccount = userNumber != 0;
        var subject = hasAccount ? $"{type} Velmora - User {userId}" : $"{type} Velmora";
        var body = string.Concat(
            "\n\n\n\n________\n\nPlease Do Not Modify This\n\n",
            $"Device Model: {deviceModel}\n\n",
            $"OS: {RuntimeInformation.OSDescription}\n\n",
            $"GameVersion: {version}\n\n",
            hasAccount ? $"User ID: {userId}/{userNumber}\n\n" : "",
            "________"
        );
        return $"mailto:{address}?subject={MyEscapeURL(subject)}&body={MyEscapeURL(body)}";
    }

    /// <summary>A space becomes "%20": mail programs would show a "+" as it stands.</summary>
    public static string MyEscapeURL(string url) => Uri.EscapeDataString(url);
}
