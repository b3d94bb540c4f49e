namespace Velmora.UI;

/// <summary>Tells for a few seconds, beside the buttons at the lower right, that the progress is saved.</summary>
public sealed class SavedMark : Manager<SavedMark>
{
    const float ShownSeconds = 4.5f;
    const float FadeSeconds = 0.3f;

    Widget progressSaved = null!;

    public void AnimateProgressSaved()
    {
        CancelCall(DisableProgressSaved);
        progressSaved.KillTweens();
        var hud = ScreenIngame.Instance;
        var (left, up) =
            // beside a column of buttons
            hud.Bottom.Current
                is Tray { IsColumn: true }
                ? (80, 8)
            // above the bar, beside the floating buttons
            : hud.Floating.AreSeen ? (64, 72)
            // above the bar, in the corner
            : (8, 72);
        progressSaved.At(Anchor.BottomRight, -left, up);
        progressSaved.Alpha = 0;
        progressSaved.IsActiveItself = true;
        progressSaved.FadeTo(1, FadeSeconds);
        progressSaved.FadeTo(0, FadeSeconds).Delay(ShownSeconds - FadeSeconds);
        Call(DisableProgressSaved, ShownSeconds);
    }

    public void DisableProgressSaved() => progressSaved.IsActiveItself = false;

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
}
