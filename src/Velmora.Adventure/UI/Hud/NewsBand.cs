namespace Velmora.UI;

/// <summary>
/// A band with news in the middle of the window, for as long as the player needs to read it. It gives way to a fight,
/// and closes early when its text isn't true any more.
/// </summary>
sealed class NewsBand
{
    const float ShownSeconds = 5;

    /// <summary>News that comes this soon after the last is left out.</summary>
    const float RestSeconds = 0.5f;
    const float StepAsideSeconds = 0.2f;

    readonly Component owner;
    readonly BannerPlace place;
    bool canShow = true;

    /// <summary>How long the band stays open. The time runs only while the player can read the band.</summary>
    double secondsLeft;

    /// <summary>Whether the band's text is still true; null for a text that stays so.</summary>
    Func<bool>? isStillTrue;

    /// <summary>
    /// The value of <see cref="secondsLeft"/> from which on the band closes as soon as its text isn't true any more.
    /// </summary>
    double readAt;

    /// <summary>The band's height in the window, or the one to which it glides.</summary>
    float y;

    public NewsBand(Component owner)
    {
        this.owner = owner;
        place = new BannerPlace(Banner);
    }

    public Banner Banner { get; } = new Banner(BannerPlace.Width, unrollSeconds: 0.5f).At(Anchor.Top);

    public void Show([ContentName(ContentKind.Text)] string text, params object?[] values)
    {
        if (!canShow)
            return;
        Banner.Text.Say(text, values);
        Banner.Open();
        y = place.FindY();
        Banner.AnchoredPosition = new Vector2(0, y);
        secondsLeft = ShownSeconds;
        isStillTrue = null;
    }

    /// <summary>Shows a text about something that may soon be over.</summary>
    /// <param name="isTrue">Whether it still goes on. Afterwards the band closes.</param>
    /// <param name="least">Seconds for which the band stays open in any case.</param>
    public void ShowWhile(Func<bool> isTrue, float least, [ContentName(ContentKind.Text)] string text)
    {
        if (!canShow)
            return;
        Show(text);
        isStillTrue = isTrue;
        readAt = ShownSeconds - least;
    }

    /// <summary>Lets the band's time run. It stops while a screen covers the band or a fight needs its place.</summary>
    /// <param name="isUncovered">Whether no screen and no scene hides the band.</param>
    public void Update(bool isUncovered)
    {
        if (secondsLeft <= 0)
            return;
        var isReadable = isUncovered && GiveWay();
        if (isReadable)
            secondsLeft -= GameTime.StepSeconds;
        if (secondsLeft <= 0 || (secondsLeft <= readAt || !isReadable) && isStillTrue?.Invoke() == false)
            Hide();
    }

    public void Hide()
    {
        canShow = false;
        secondsLeft = 0;
        Banner.Close();
        owner.CallInRealTime(EnableShow, RestSeconds);
    }

    void EnableShow() => canShow = true;

    /// <summary>
    /// Lets the band glide away from a fight that has come below it, or fade if no other place is free.
    /// </summary>
    /// <returns>Whether the player can read the band.</returns>
    bool GiveWay()
    {
        if (place.CoversFight(y) && place.FindY() is var free && !place.CoversFight(free))
        {
            y = free;
            Banner.MoveAnchoredTo(new Vector2(0, y), StepAsideSeconds).InRealTime();
        }
        return Banner.GiveWay();
    }
}
