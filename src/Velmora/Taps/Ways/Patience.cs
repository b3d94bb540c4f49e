using Velmora.UI;

namespace Velmora.Taps;

/// <summary>
/// The hero's answer to every danger on his way, whatever it is: he waits, shows that he does, and goes on as soon as it
/// is safe. If no safe moment comes, he asks the player. A player who sends the hero to the same place again while he
/// waits takes the risk.
/// </summary>
/// <param name="before">The patience of the way that this one repeats; null if it leads somewhere else.</param>
sealed class Patience(Patience? before)
{
    /// <summary>Shorter pauses look like a part of the hero's walk, so they need no sign.</summary>
    const float UnseenSeconds = 0.3f;

    /// <summary>Every trap that keeps a beat leaves a gap sooner than this, if it ever does.</summary>
    const float LongestSeconds = 5;

    /// <summary>
    /// The number of times that the hero asks when to run, and the seconds for which he waits for each answer.
    /// </summary>
    const int Questions = 4;
    const float QuestionSeconds = 2.5f;

    /// <summary>The time since which the hero has waited; null if he is walking.</summary>
    double? since = before?.since;
    bool isToldAgain = before?.IsSeen == true;
    int questions;

    static Player Hero => GameManager.Instance.player;
    static double Now => Game.Current.Time.Game.Now;

    bool IsSeen => Now >= since + UnseenSeconds;
    bool IsLong => Now >= since + LongestSeconds;

    /// <summary>
    /// Whether the player takes the risk of what nobody can foresee. A finger that stays down although the hero has
    /// waited long says the same as another tap, and in a race every moment counts.
    /// </summary>
    public bool Dares =>
        isToldAgain
        || Errands.Instance.IsHeld && IsLong
        || LocationManager.Instance.currentLocation is { HitsCostTime: true };

    /// <summary>Whether the hero goes now, whatever happens: the player dares, and no better moment has come.</summary>
    public bool IsOver => Dares && IsLong;

    /// <summary>Whether the hero has asked often enough and gives up.</summary>
    public bool IsExhausted => questions > Questions;

    /// <summary>Notes that the hero goes on. Before the next danger he is as patient as ever.</summary>
    public void End()
    {
        since = null;
        isToldAgain = false;
        questions = 0;
    }

    /// <summary>Lets the hero wait a little longer. Call it as long as he stands before the danger.</summary>
    /// <param name="towards">Where the danger lies.</param>
    public void Wait(Direction towards, Vector2Int goal)
    {
        since ??= Now;
        if (Now >= since + LongestSeconds + questions * QuestionSeconds)
        {
            questions++;
            if (!IsExhausted)
                Ask(towards, goal);
        }
        else if (IsSeen && questions == 0)
            Hero.ShowWaiting(towards);
    }

    static void Ask(Direction towards, Vector2Int goal)
    {
        Hero.Offer(towards, goal, QuestionSeconds);
        if (!SaveManager.Instance.KnowsSayWhen)
        {
            SaveManager.Instance.KnowsSayWhen = true;
            ScreenNotifications.Instance.ShowDefaultNotification(
                Game.Current.Input.Device == InputDevice.Finger ? "SayWhenHint" : "SayWhenHintMouse"
            );
        }
        IngameUI.Instance.AnimateQuestion(Hero.Object.LocalPosition + Vector2.UnitY);
    }
}
