using Velmora.Taps;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>Whoever pushes stones cell by cell hears once that a hand which stays on one pushes it further.</summary>
public sealed class PushLesson : Manager<PushLesson>
{
    const int Taps = 5;

    int taps;

    static SaveManager Save => SaveManager.Instance;

    protected override void OnCreated() => Errands.Instance.Pushed += Count;

    void Count(bool isHeld)
    {
        if (Save.KnowsPushes || !isHeld && ++taps < Taps)
            return;
        Save.KnowsPushes = true;
        if (!isHeld)
            ScreenNotifications.Instance.ShowDefaultNotification("PushHint");
    }
}
