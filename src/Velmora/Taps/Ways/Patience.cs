using Velmora.UI;

namespace Velmora.Taps;

/// <summary>
/// The hero's answer to every danger on his way. What passes soon, such as a shot, he lets pass. Over spikes and along
/// a line of fire he runs if the way is free when he gets there. If it isn't, the next moment is the player's: the hero
/// asks, and when he is sent on from there, he goes.
/// </summary>
/// <param name="sentFrom">Where the hero stood when the player's press began; null if he was on his way.</param>
sealed class Patience(Vector2Int? sentFrom)
{
    /// <summary>Shorter pauses look like a part of the hero's walk, so they need no sign.</summary>
    const float UnseenSeconds = 0.3f;

    /// <summary>Every danger that passes has passed sooner than this.</summary>
    const float LongestSeconds = 5;

    /// <summary>
    /// The number of times that the hero asks when to run, and the seconds for which he waits for each answer.
    /// </summary>
    const int Questions = 4;
    const float QuestionSeconds = 2.5f;

    /// <summary>The cell on which the hero was when he was sent.</summary>
    readonly Vector2Int begin = Hero.currentPosIndex;

    /// <summary>The time since which the hero has waited; null if he is walking.</summary>
    double? since;

    /// <summary>The time at which the hero first asked; null if he hasn't.</summary>
    double? firstQuestion;
    int questions;

    static Player Hero => GameManager.Instance.player;
    static double Now => Game.Current.Time.Game.Now;

    /// <summary>Whether the hero has asked often enough and gives up.</summary>
    public bool IsExhausted => questions > Questions;

    /// <summary>Whether the player has chosen the moment in which the hero leaves a shelter.</summary>
    public bool IsTold(Vector2Int shelter) =>
        sentFrom == shelter
        // In a race every moment counts.
        || LocationManager.Instance.currentLocation is { HitsCostTime: true };

    /// <summary>
    /// Whether the player has tapped on as the hero came to this shelter, a little too early. He then goes as soon as
    /// the way is free: a player who saw the hero stand before a free way, and had to tap again, thought that his tap
    /// was lost.
    /// </summary>
    public bool IsSentOn(Vector2Int shelter) => begin == shelter || begin.IsBeside(shelter);

    /// <summary>
    /// Whether the hero leaves the next moment to the player. A mouse button that stays down sends him on all the time.
    /// </summary>
    public bool Asks => firstQuestion is not null && !Errands.Instance.IsHeld;

    /// <summary>Notes that the way isn't free.</summary>
    /// <param name="isLong">Whether more lies ahead than a line of fire that the hero can cross by himself.</param>
    public void Stop(bool isLong)
    {
        since ??= Now;
        if (isLong || Now >= since + LongestSeconds)
            firstQuestion ??= Now;
    }

    /// <summary>Notes that the hero goes on. Before the next danger he is as patient as ever.</summary>
    public void End()
    {
        since = null;
        firstQuestion = null;
        questions = 0;
    }

    /// <summary>Lets the hero wait a little longer. Call it as long as he stands before the danger.</summary>
    /// <param name="towards">Where the danger lies.</param>
    /// <param name="isSafe">Whether the danger is over, so that no words speak of it any more.</param>
    public void Wait(Direction towards, Vector2Int goal, bool isSafe)
    {
        since ??= Now;
        if (firstQuestion is null)
        {
            if (Now >= since + UnseenSeconds)
                Hero.ShowWaiting(towards);
        }
        else if (Now >= firstQuestion + questions * QuestionSeconds)
        {
            questions++;
            if (!IsExhausted)
                Ask(towards, goal, isSafe);
        }
    }

    static void Ask(Direction towards, Vector2Int goal, bool isSafe)
    {
        Hero.Offer(towards, goal, QuestionSeconds);
        if (isSafe)
            return;
        if (!SaveManager.Instance.KnowsSayWhen)
        {
            SaveManager.Instance.KnowsSayWhen = true;
            var cell = Hero.currentPosIndex;
            ScreenNotifications.Instance.ShowWhile(
                () => Hero.currentPosIndex == cell && !Hero.dead,
                least: 0,
                Game.Current.Input.Device == InputDevice.Finger ? "SayWhenHint" : "SayWhenHintMouse"
            );
        }
        IngameUI.Instance.AnimateQuestion(Hero.Object.LocalPosition + Vector2.UnitY);
    }
}
