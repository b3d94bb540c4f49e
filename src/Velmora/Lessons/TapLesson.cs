using Velmora.Taps;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>Whoever has only pulled for a while hears once that a tap leads, too.</summary>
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

    /// <summary>By a finger or the mouse, and on no drawn pad but the one that a wide window brings by itself.</summary>
    static bool Pulling => !Game.Current.Input.IsByKeys && Input is { IsLed: false, alternativeControlMode: false };

    protected override void OnCreated()
    {
        EventManager.StartListening(EventManager.Swipe, CountPull);
        Errands.Instance.Sent += CountTap;
    }

    protected override void Start() => Hints.Instance.Teach(IsNeeded, Tell);

    void CountTap() => Save.KnowsTaps |= ++taps >= Taps;

    void CountPull()
    {
        if (Pulling && Input.IsNews)
            pulls++;
    }

    bool IsNeeded() => pulls >= Pulls && !Save.KnowsTaps && Pulling && Rests.Instance.IsStill;

    static void Tell()
    {
        Save.KnowsTaps = true;
        var isMouse = Game.Current.Input.Device == InputDevice.Mouse;
        ScreenNotifications.Instance.ShowDefaultNotification(isMouse ? "TapHintMouse" : "TapHint");
    }
}
