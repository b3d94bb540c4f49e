using Velmora.Taps;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// One rule at a time. All that teaches in passing comes through here: when he needs it, where he has peace to read, and after
/// whatever else there is to read. What he must know in the middle of a fight is told at once, and time rests meanwhile.
/// </summary>
public sealed class Hints : Manager<Hints>
{
    const float LookSeconds = 0.2f;

    /// <summary>Whoever has just come, or got away from somebody, looks round first.</summary>
    const float BreathSeconds = 1.5f;

    /// <summary>Then he has used what he has learned last.</summary>
    const float PauseSeconds = 6;

    /// <summary>Whoever goes on striking mustn't miss it; whoever only looks has time.</summary>
    const float LeastReading = 1.2f;
    const float LongestReading = 4;

    readonly List<(Func<bool> IsNeeded, Action Tell)> lessons = [];
    double busy;
    double told = double.NegativeInfinity;

    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static ScreenIngame Hud => ScreenIngame.Instance;
    static Player Hero => GameManager.Instance.player;

    /// <param name="isNeeded">He doesn't know it yet, and it would help him now.</param>
    /// <param name="tell">Shows it, and notes that he knows it.</param>
    public void Teach(Func<bool> isNeeded, Action tell) => lessons.Add((isNeeded, tell));

    protected override void OnCreated()
    {
        Places.Entered += _ => busy = Game.Time.Real.Now;
        CallEvery(LookSeconds, Look);
    }

    void Look()
    {
        var now = Game.Time.Real.Now;
        var due = lessons.Find(static lesson => lesson.IsNeeded());
        if (due.Tell is null || !CanRead)
            busy = now;
        if (now < Math.Max(busy + BreathSeconds, told + PauseSeconds))
            return;
        told = now;
        due.Tell!();
    }

    static bool CanRead =>
        GameManager.Instance.isPlaying
        && !Places.IsOnTheWay
        && !Hero.dead
        && Rests.Instance.LessonHolds.AreFree
        && Screens is { Animating: false, currentScreen: not ScreenBaseModel { LetsPlayerWalk: false } }
        && ScreenNotifications.Instance.IsFree
        && Hud is { Floating.IsExplaining: false, ControlsHint.IsActiveItself: false }
        && !Hud.transformCurrentLocation.IsActiveItself
        && Places.currentLocation is { LeavesTime: true }
        && IsPeaceful;

    /// <summary>Nobody is near, or he stands still and nobody aims at him.</summary>
    static bool IsPeaceful =>
        Places.currentStage is not { completed: false } stage
        || stage.IsQuiet(Hero.currentPosIndex)
        || Rests.Instance.IsStill && !stage.IsAimedAt(Hero.currentPosIndex);

    /// <summary>He has had time to use what he was told last.</summary>
    public bool MayTellNow => Game.Time.Real.Now >= told + PauseSeconds;

    /// <summary>In the middle of a fight, about what he sees just now.</summary>
    public IEnumerator<Wait> TellNow([ContentName(ContentKind.Text)] string words)
    {
        told = Game.Time.Real.Now;
        ScreenNotifications.Instance.ShowDefaultNotification(words);
        return Reading.For(LeastReading, LongestReading);
    }
}
