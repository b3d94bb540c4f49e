namespace Velmora.UI;

/// <summary>A balloon that points at a part of the HUD for a few seconds, and explains it.</summary>
public sealed class HudTip : Balloon
{
    const float TipSeconds = 5;

    readonly ScreenIngame hud;

    public HudTip(ScreenIngame hud)
    {
        this.hud = hud;
        Clicked += Close;
    }

    /// <summary>The widget that the balloon has explained last; null if there is none.</summary>
    public Widget? Subject { get; private set; }

    public void Explain(Widget subject, [ContentName(ContentKind.Text)] string text)
    {
        Subject = subject;
        Text.Say(text);
        PointAtSubject();
        Open();
        hud.CancelCall(Close);
        hud.CallInRealTime(Close, TipSeconds);
    }

    /// <summary>
    /// Places the balloon beside its subject, which a change of the window's shape has perhaps moved.
    /// </summary>
    public void PointAtSubject()
    {
        if (Subject is not { } subject)
            return;
        // In a wide window the balloon stays below the buttons: above them are the hearts and the energy, of which the
        // hero has just lost some.
        if (Game.Outside.Screen.IsLandscape || subject is not FloatingButton)
            StandBelow(subject);
        else
            StandAbove(subject);
    }
}
