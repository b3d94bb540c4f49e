using System.Runtime.InteropServices;
using Velmora.Online;
using Velmora.Services;

namespace Velmora.Menus;

/// <summary>Prepares a mail to the support for the player's mail program.</summary>
public static class SupportMail
{
    public enum MailType
    {
        Support,
        Feedback,
    }

    /// <summary>Returns the link for a mail from this player. It doesn't contain his computer's name.</summary>
    public static string Link(MailType type) =>
        Link(
            type,
            Addresses.Instance.Support,
            GameVersion.GetVersion(),
            $"{RuntimeInformation.OSArchitecture}",
            AccountManager.Instance.UserIdBase36,
            AccountManager.Instance.UserId
        );

    /// <summary>Returns the link that opens the mail.</summary>
    public static string Link(
        MailType type,
        string address,
        string version,
        string deviceModel,
        string userId,
        long userNumber
    )
    {
        // A player without an account has no number either.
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

    /// <summary>Escapes a text. A space becomes "%20", because mail programs would show a "+" unchanged.</summary>
    public static string MyEscapeURL(string url) => Uri.EscapeDataString(url);
}
