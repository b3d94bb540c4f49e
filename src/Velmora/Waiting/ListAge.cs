using Velmora.UI;

namespace Velmora.Waiting;

/// <summary>
/// When a list has last come from the server. For so many seconds it isn't asked for again: the server has others to tell,
/// too.
/// </summary>
public sealed class ListAge(int secondsToRefresh)
{
    /// <summary>By the real clock, in whole seconds.</summary>
    int? came;

    static int Now => (int)Game.Current.Time.Real.Now;

    /// <summary>It has come, if only an empty one.</summary>
    public bool IsKnown => came is not null;

    public void Begin() => came = Now;

    /// <summary>It tells of something else.</summary>
    public void Forget() => came = null;

    /// <summary>Whoever asks too early hears so.</summary>
    public bool MayRefresh()
    {
        var isFresh = Now < came + secondsToRefresh;
        if (isFresh)
            ScreenPopup.Instance.ShowPopupOk("Message", "RefreshLevelWait");
        return !isFresh;
    }
}
