namespace Velmora.UI;

/// <summary>
/// The window around a message that needs no answer. A tap there closes the message. If the tap has met the close
/// button of the screen below, that screen closes, too.
/// </summary>
sealed class AroundMessage : Widget
{
    /// <summary>A tap beside the message within this time is the second one of a double click.</summary>
    const float DoubleClickSeconds = 0.5f;

    readonly ScreenPopup popup;
    Vector2 tappedAt;
    double opened;

    public AroundMessage(ScreenPopup popup)
    {
        this.popup = popup;
        IsActiveItself = false;
        Released += finger => tappedAt = finger.Position;
        Clicked += Close;
    }

    /// <summary>Accepts taps from now on.</summary>
    public void Open()
    {
        IsActiveItself = true;
        opened = Game.Time.Real.Now;
    }

    void Close()
    {
        if (Game.Time.Real.Now < opened + DoubleClickSeconds)
            return;
        var below = popup.Below;
        popup.ButtonOk();
        if (below?.contentScreen.Find<Button>("Close") is { } close && close.Contains(close.ToLocal(tappedAt)))
            popup.CallInRealTime(close.Click, seconds: 0);
    }
}
