using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Remembers when a list last came from the server. For some seconds after that the player can't load it again, so that
/// the server has time for others.
/// </summary>
public sealed class ListAge(int secondsToRefresh)
{
    /// <summary>When the list came, in whole seconds of real time.</summary>
    int? cameAt;

    static int Now => (int)Game.Current.Time.Real.Now;

    /// <summary>Whether the list has come, even if it was empty.</summary>
    public bool IsKnown => cameAt is not null;

    public void Begin() => cameAt = Now;

    /// <summary>Forgets the last time, because the list is about something else now.</summary>
    public void Forget() => cameAt = null;

    /// <summary>Whether the list may be loaded again. If it is too early, the player is told so.</summary>
    public bool MayRefresh()
    {
        var isFresh = Now < cameAt + secondsToRefresh;
        if (isFresh)
            ScreenPopup.Instance.ShowPopupOk("Message", "RefreshLevelWait");
        return !isFresh;
    }
}
