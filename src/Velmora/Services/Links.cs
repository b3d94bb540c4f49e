using Velmora.UI;

namespace Velmora.Services;

/// <summary>
/// Opens a web page, or the player's mail program. If neither can be opened, the player is shown the address.
/// </summary>
public sealed class Links : Manager<Links>
{
    const string Mail = "mailto:";

    public void Open(string address) => StartRoutine(TryOpen(address));

    IEnumerator<Wait> TryOpen(string address)
    {
        var opening = Game.Outside.OpenLink(address);
        yield return Wait.Until(() => opening.IsCompleted);
        if (!opening.Result)
            ScreenPopup.Instance.ShowPopupOk("Message", "FindUsHere", null, Readable(address));
    }

    /// <summary>Returns the address as a player reads it; of a mail only the recipient.</summary>
    static string Readable(string address) =>
        address.StartsWith(Mail, StringComparison.Ordinal) ? address[Mail.Length..].Split('?')[0] : address;
}
