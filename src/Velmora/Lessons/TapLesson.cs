using Velmora.Taps;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Tells the player once that he can also tap to walk, after he has only pulled the stick for a while.
/// </summary>
public sealed class TapLesson : Manager<TapLesson>
{
    /// <summary>Changes of direction by pulling. A player who knew about taps would have used one by now.</summary>
    const int Pulls = 40;

    /// <summary>Taps after which the player knows them. One or two may have been pulls that ended too soon.</summary>
    const int Taps = 3;

    int pulls;
    int taps;

    static SaveManager Save => SaveManager.Instance;
    static InputManager Input => InputManager.Instance;

    /// <summary>
    /// Whether the player steers by pulling, with a finger or the mouse. Controls that he has chosen himself don't
    /// count.
    /// </summary>
    static bool Pulling => !Game.Current.Input.IsByKeys && Input is { IsLed: false, alternativeControlMode: false };

    protected override void OnCreated()
    {
        EventManager.StartListening(EventManager.Swipe, CountPull);
        Errands.Instance.Sent += CountTap;
    }

    protected override void Start()
    {
        Hints.Instance.Teach("TapHint", () => IsNeeded(InputDevice.Finger), Learn, IsMoment);
        Hints.Instance.Teach("TapHintMouse", () => IsNeeded(InputDevice.Mouse), Learn, IsMoment);

        static bool IsMoment() => Rests.Instance.IsStill;
        static void Learn() => Save.KnowsTaps = true;
    }

    void CountTap() => Save.KnowsTaps |= ++taps >= Taps;

    void CountPull()
    {
        if (Pulling && Input.IsNews)
            pulls++;
    }

    bool IsNeeded(InputDevice device) => pulls >= Pulls && !Save.KnowsTaps && Pulling && Game.Input.Device == device;
}
