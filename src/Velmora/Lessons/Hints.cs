using Velmora.Taps;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Tells the player the game's rules in passing, one at a time. A hint comes when he needs it, when it is quiet enough
/// to read, and after everything else that there is to read. It goes as soon as he doesn't need it any more. Hints
/// about a fight are told at once, while time stands still.
/// </summary>
public sealed class Hints : Manager<Hints>
{
    const float LookSeconds = 0.2f;

    /// <summary>Seconds of quiet before a hint, in which the player can look around.</summary>
    const float BreathSeconds = 1.5f;

    /// <summary>Seconds between two hints, so that the player can use what he has just learned.</summary>
    const float PauseSeconds = 6;

    /// <summary>
    /// The least and the longest time for reading a hint in a fight. The least keeps a player who goes on striking from
    /// missing it.
    /// </summary>
    const float LeastReading = 1.2f;
    const float LongestReading = 6;

    /// <summary>A hint that was taken away sooner hasn't been read, so it comes once more.</summary>
    const float ReadSeconds = 2;

    readonly List<(Func<bool> IsNeeded, Action Tell)> lessons = [];

    /// <summary>Hints that were taken away before the player had read them. The second time is the last one.</summary>
    readonly HashSet<string> interrupted = [];

    /// <summary>When the player was last too busy to read, or needed no hint, in real time.</summary>
    double busyAt;

    /// <summary>When the last hint was told, in real time.</summary>
    double toldAt = double.NegativeInfinity;

    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static ScreenIngame Hud => ScreenIngame.Instance;
    static Player Hero => GameManager.Instance.player;

    /// <summary>Whether the last hint is long enough ago.</summary>
    public bool MayTellNow => Game.Time.Real.Now >= toldAt + PauseSeconds;

    /// <summary>Teaches a rule by any hint.</summary>
    /// <param name="isNeeded">Tells whether the player doesn't know the rule yet and could use it now.</param>
    /// <param name="tell">Shows the hint, and notes that the player knows it.</param>
    public void Teach(Func<bool> isNeeded, Action tell) => lessons.Add((isNeeded, tell));

    /// <summary>Teaches a rule by a text across the game, which stays no longer than what it is about.</summary>
    /// <param name="isNeeded">
    /// Whether the player doesn't know the rule yet, and what it is about is still here: a stone to push, an enemy to
    /// strike. The text goes at once when this is over, or when the hero leaves the place.
    /// </param>
    /// <param name="learn">Notes that the player has read the text.</param>
    /// <param name="isMoment">Whether the text may come right now; it stays when the moment is over.</param>
    public void Teach(
        [ContentName(ContentKind.Text)] string words,
        Func<bool> isNeeded,
        Action learn,
        Func<bool>? isMoment = null
    ) => Teach(() => isNeeded() && isMoment?.Invoke() != false, () => StartRoutine(TellWhile(words, isNeeded, learn)));

    IEnumerator<Wait> TellWhile([ContentName(ContentKind.Text)] string words, Func<bool> isNeeded, Action learn)
    {
        var place = Places.currentLocation;
        var begin = Game.Time.Real.Now;
        ScreenNotifications.Instance.ShowWhile(
            () => isNeeded() && !Places.IsOnTheWay && Places.currentLocation == place,
            least: 0,
            words
        );
        yield return Wait.Until(static () => !ScreenNotifications.Instance.IsTelling);
        if (Game.Time.Real.Now >= begin + ReadSeconds || !interrupted.Add(words))
            learn();
    }

    protected override void OnCreated()
    {
        Places.Entered += _ => busyAt = Game.Time.Real.Now;
        CallEvery(LookSeconds, Look);
    }

    /// <summary>Tells the first hint that is needed, once the player has had a quiet moment.</summary>
    void Look()
    {
        var now = Game.Time.Real.Now;
        var due = lessons.Find(static lesson => lesson.IsNeeded());
        if (due.Tell is null || !CanRead)
            busyAt = now;
        if (now < Math.Max(busyAt + BreathSeconds, toldAt + PauseSeconds))
            return;
        toldAt = now;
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
        // A text across a fight would fade again before the player has read it.
        && FightView.IsEmpty
        && IsPeaceful;

    /// <summary>Whether no enemy is near, or the hero stands still and no enemy aims at him.</summary>
    static bool IsPeaceful =>
        Places.currentStage is not { completed: false } stage
        || stage.IsQuiet(Hero.currentPosIndex)
        || Rests.Instance.IsStill && !stage.IsAimedAt(Hero.currentPosIndex);

    /// <summary>
    /// Shows a hint in the middle of a fight, about something that the player sees right now. Time stands still until
    /// he has answered.
    /// </summary>
    /// <param name="isTrue">Whether the player still sees what the hint is about. It goes with that.</param>
    public IEnumerator<Wait> TellNow([ContentName(ContentKind.Text)] string words, Func<bool> isTrue)
    {
        toldAt = Game.Time.Real.Now;
        ScreenNotifications.Instance.ShowWhile(isTrue, LeastReading, words);
        yield return Wait.Until(Reading.UntilAnswered(LeastReading, LongestReading, isDone: () => !isTrue()));
    }
}
