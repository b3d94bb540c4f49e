namespace Velmora.UI;

/// <summary>
/// Reloads a list when the player pulls it down far beyond its beginning. A picture fills up to show how far he has
/// pulled.
/// </summary>
public sealed class ScrollRectRefreshOnSlideDown(Action eventToCall, Image imageRefresh, Widget? imageBg = null)
    : Component
{
    /// <summary>A pull counts only if it begins this near to the top of the list, which is at 1.</summary>
    const float NearTop = 0.9f;
    const float EmptySeconds = 0.1f;

    Scroll scroll = null!;

    /// <summary>Whether the present pull may reload the list, because it began near the top.</summary>
    bool detectRefresh;

    /// <summary>How far the list has to be pulled, beyond the first distance, before it reloads.</summary>
    public float distanceToRefresh2 = 110;

    /// <summary>A pull of up to this distance may be accidental and doesn't count.</summary>
    public float initialDistance2 = 20;

    protected override void Start()
    {
        imageBg?.IsActiveItself = false;
        scroll = (Scroll)Object;
        scroll.DragBegan += OnBeginDrag;
        scroll.Dragged += OnDrag;
        scroll.DragEnded += OnEndDrag;
    }

    void OnBeginDrag(Finger finger) => detectRefresh = scroll.NormalizedPosition >= NearTop;

    void OnDrag(Finger finger)
    {
        if (!detectRefresh)
            return;
        imageRefresh.Amount = (Pull(finger) - initialDistance2) / distanceToRefresh2;
        if (imageRefresh.Amount > 0)
            imageBg?.IsActiveItself = true;
    }

    void OnEndDrag(Finger finger)
    {
        if (!detectRefresh)
            return;
        imageRefresh.AmountTo(0, EmptySeconds).InRealTime().OnDone(HideBackground);
        if (scroll.NormalizedPosition >= 1 && Pull(finger) > initialDistance2 + distanceToRefresh2)
            eventToCall();
    }

    /// <summary>How far the finger has pulled the list down.</summary>
    static float Pull(Finger finger) => -finger.Way.Y;

    void HideBackground() => imageBg?.IsActiveItself = false;
}
