using Velmora.Taps;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Whoever has only pulled for a while hears once that a tap leads, too. It is said in passing, where nothing threatens him
/// and no other hint is to be read.
/// </summary>
public sealed class TapLesson : Manager<TapLesson>
{
    /// <summary>So many ways he has chosen: by now he would tap if he knew.</summary>
    const int Pulls = 40;

    /// <summary>One or two were pulls that ended too soon.</summary>
    const int Taps = 3;

    int pulls;
    int taps;

    static SaveManager Save => SaveManager.Instance;
    static InputManager Input => InputManager.Instance;
    static ScreenIngame Hud => ScreenIngame.Instance;

    /// <summary>By a finger or the mouse, and on no drawn pad but the one that a wide window brings by itself.</summary>
    static bool Pulling => !Game.Current.Input.IsByKeys && Input is { IsLed: false, alternativeControlMode: false };

    protected override void OnCreated()
    {
        EventManager.StartListening(EventManager.Swipe, CountPull);
        Errands.Instance.Sent += CountTap;
    }

    void CountTap()
    {
        if (++taps < Taps || Save.KnowsTaps)
            return;
        Save.KnowsTaps = true;
        StopRoutines();
    }

    void CountPull()
    {
        if (!Save.KnowsTaps && Pulling && Input.IsNews && ++pulls == Pulls)
            StartRoutine(Tell());
    }

    static IEnumerator<Wait> Tell()
    {
        yield return Rests.Instance.When(IsFree);
        Save.KnowsTaps = true;
        var isMouse = Game.Current.Input.Device == InputDevice.Mouse;
        ScreenNotifications.Instance.ShowDefaultNotification(isMouse ? "TapHintMouse" : "TapHint");
    }

    static bool IsFree() =>
        Pulling
        && ScreenManager.Instance.currentScreen == Hud
        && ScreenNotifications.Instance.IsFree
        && Hud is { Floating.Explained: null, ControlsHint.IsActiveItself: false }
        && !Hud.transformCurrentLocation.IsActiveItself;
}
