using Velmora.UI;

namespace Velmora.Services;

/// <summary>Leads the player out of the game: to a page, or to his mail program. Without one he reads the address.</summary>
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

    /// <summary>Who writes a letter by hand needs only where it goes.</summary>
    static string Readable(string address) =>
        address.StartsWith(Mail, StringComparison.Ordinal) ? address[Mail.Length..].Split('?')[0] : address;
}
