using Velmora.Taps;

namespace Velmora.Lessons;

/// <summary>
/// Tells the player once that the hero goes on striking as long as the mouse button stays down. It comes after he has
/// clicked for each blow, and only while there is still somebody to strike.
/// </summary>
public sealed class HoldLesson : Manager<HoldLesson>
{
    const int ClicksBeforeLesson = 4;

    int clicks;

    static SaveManager Save => SaveManager.Instance;

    protected override void OnCreated() => Errands.Instance.SentToFight += Count;

    protected override void Start() =>
        Hints.Instance.Teach("HoldHint", IsNeeded, static () => Save.KnowsHolding = true);

    void Count(bool isHeld)
    {
        if (isHeld)
            Save.KnowsHolding = true;
        else
            clicks++;
    }

    bool IsNeeded() =>
        clicks >= ClicksBeforeLesson
        && !Save.KnowsHolding
        && Game.Input.Device == InputDevice.Mouse
        && LocationManager.Instance.currentStage is { completed: false } stage
        && stage.enemies.Exists(static enemy => enemy is { dead: false, isHidden: false });
}
