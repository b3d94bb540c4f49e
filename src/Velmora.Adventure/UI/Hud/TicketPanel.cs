namespace Velmora.UI;

/// <summary>Tickets for the workshop or the arcade, in a corner above their screens.</summary>
public sealed class TicketPanel : Widget
{
    const float ShownY = -17;
    const float HiddenY = 40;
    const float Wide = 66;
    const float ShowSeconds = 0.3f;
    const float HideSeconds = 0.2f;

    /// <summary>How long a spent ticket falls. Within that time it appears and fades.</summary>
    const float FallSeconds = 0.5f;
    const float AppearSeconds = 0.15f;
    const float FadeSeconds = 0.1f;

    /// <summary>The ticket that falls off when one is spent.</summary>
    readonly Image spent = new Image("icons/ticket").At(Anchor.Bottom, 0, 1).Faded(0);

    /// <summary>The moment when the last spent ticket has fallen off.</summary>
    double fallenAt;

    Tween slide;

    /// <param name="more">Leads the player to more tickets.</param>
    public TicketPanel(SharedText count, Action? more = null, float width = Wide)
    {
        var counter = new Counter("icons/ticket", more, width);
        counter.Label.Follow(count);
        Add(counter);
        Add(spent);
        this.Sized(width, 20);
        IsActiveItself = false;
        count.Changed += ShowChange;
    }

    /// <summary>Lets the tickets slide into a corner of the screen.</summary>
    /// <param name="x">Distance from the corner to the panel's middle.</param>
    public void Show(Vector2 corner, float x)
    {
        AnchorMin = corner;
        AnchorMax = corner;
        AnchoredPosition = new Vector2(x, HiddenY);
        IsActiveItself = true;
        SlideTo(ShownY, ShowSeconds).Ease(Ease.OutQuad);
    }

    /// <summary>Hides the tickets, but waits until one that was just spent has fallen off.</summary>
    public void Hide()
    {
        SlideTo(HiddenY, HideSeconds)
            .Ease(Ease.InQuad)
            .Delay((float)Math.Max(0, fallenAt - Game.Time.Real.Now))
            .OnDone(() => IsActiveItself = false);
    }

    /// <summary>Lets a spent ticket fall off the panel.</summary>
    public void AnimateSpend()
    {
        fallenAt = Game.Time.Real.Now + FallSeconds;
        spent.KillTweens();
        spent.AnchoredPosition = new Vector2(0, 1);
        spent.FadeTo(1, AppearSeconds).InRealTime();
        spent.MoveAnchoredTo(new Vector2(0, -25), FallSeconds).InRealTime();
        spent.FadeTo(0, FadeSeconds).Delay(FallSeconds - FadeSeconds).InRealTime();
    }

    /// <summary>Moves the panel up or down, also on screens that stop game time.</summary>
    Tween SlideTo(float y, float seconds)
    {
        slide.Kill();
        slide = this.MoveAnchoredTo(AnchoredPosition with { Y = y }, seconds).InRealTime();
        return slide;
    }

    void ShowChange()
    {
        if (IsActiveItself)
            this.Beat().InRealTime();
    }
}
