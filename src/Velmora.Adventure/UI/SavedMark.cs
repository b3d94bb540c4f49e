namespace Velmora.UI;

/// <summary>Tells for a few seconds, beside the buttons at the lower right, that the progress is saved.</summary>
public sealed class SavedMark : Manager<SavedMark>
{
    const float ShownSeconds = 4.5f;
    const float FadeSeconds = 0.3f;

    /// <summary>The mark's place beside a column of buttons, seen from the window's lower right corner.</summary>
    static readonly Vector2 besideColumn = new(-80, 8);

    /// <summary>The mark's place above the bar, beside the floating buttons.</summary>
    static readonly Vector2 besideButtons = new(-64, 72);

    /// <summary>The mark's place above the bar, where nothing else is.</summary>
    static readonly Vector2 inCorner = new(-8, 72);

    Widget progressSaved = null!;

    protected override void OnCreated()
    {
        progressSaved = new Plate(gap: 6, padding: (8, 4))
        {
            new Image("panels/done"),
            new Label("ProgressSaved", Lettering.Plate),
        }.Hidden();
        progressSaved.LetsTouchesPass = true;
        // The mark lies among the screens, so that any screen that opens covers it.
        ScreenManager.Instance.Place.Add(progressSaved);
    }

    public void AnimateProgressSaved()
    {
        CancelCall(DisableProgressSaved);
        progressSaved.KillTweens();
        var hud = ScreenIngame.Instance;
        var place =
            hud.Bottom.Current is Tray { IsColumn: true } ? besideColumn
            : hud.Floating.AreSeen ? besideButtons
            : inCorner;
        progressSaved.At(Anchor.BottomRight, place.X, place.Y);
        progressSaved.Alpha = 0;
        progressSaved.IsActiveItself = true;
        progressSaved.FadeTo(1, FadeSeconds);
        progressSaved.FadeTo(0, FadeSeconds).Delay(ShownSeconds - FadeSeconds);
        Call(DisableProgressSaved, ShownSeconds);
    }

    public void DisableProgressSaved() => progressSaved.IsActiveItself = false;
}
