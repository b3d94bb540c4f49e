namespace Velmora.UI;

/// <summary>
/// A balloon beside a button that has refused a press. It says why, for a few seconds or until the next press anywhere.
/// </summary>
sealed class PressBalloon
{
    const float ShownSeconds = 3;

    /// <summary>The balloon opens a little later, so that the press that asked for it doesn't close it.</summary>
    const float DelaySeconds = 0.1f;

    /// <summary>
    /// Nobody can have read the balloon so soon after its opening, so no press closes it. The second one of a double
    /// click did, and the player saw only a flash.
    /// </summary>
    const float UnreadSeconds = 0.5f;

    /// <summary>The same button gets no second balloon within this time after the first has opened.</summary>
    const float RestSeconds = 1;

    readonly Component owner;
    bool showingBalloon;

    /// <summary>The button that was pressed last.</summary>
    Widget? topic;

    /// <summary>The real time at which the last balloon has opened, or will open.</summary>
    double opensAt;

    public PressBalloon(Component owner)
    {
        this.owner = owner;
        View.Clicked += HideNow;
    }

    public Balloon View { get; } = new();

    double Now => owner.Game.Time.Real.Now;

    public void Show([ContentName(ContentKind.Text)] string text, Widget pressed, object?[] values)
    {
        // Whoever goes on to another button wants to hear about that one at once.
        var canShowBalloon = pressed != topic || Now >= opensAt + RestSeconds;
        if (!canShowBalloon)
            return;
        HideNow();
        topic = pressed;
        opensAt = Now + DelaySeconds;
        View.Text.Say(text, values);
        View.StandAbove(pressed);
        owner.CancelCall(Open);
        owner.CallInRealTime(Open, DelaySeconds);
    }

    /// <summary>Closes the balloon with the next press, or when its button has gone.</summary>
    public void Update()
    {
        var isDismissed = owner.Game.Input.SomethingWasPressed && Now >= opensAt + UnreadSeconds;
        if (isDismissed || topic is { IsActive: false })
            HideNow();
    }

    void Open()
    {
        showingBalloon = true;
        View.Open();
        owner.CallInRealTime(HideNow, ShownSeconds);
    }

    void HideNow()
    {
        if (!showingBalloon)
            return;
        showingBalloon = false;
        owner.CancelCall(HideNow);
        View.Close();
    }
}
