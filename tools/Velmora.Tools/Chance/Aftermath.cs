using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Start;
using Velmora.Tools.Strolls;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>
/// What follows random play: a sensible player frees the hero, walks again and goes home. Nothing may keep him from it.
/// </summary>
sealed class Aftermath(ChanceComputer computer, Visitor visitor, GameRandom chance)
{
    /// <summary>
    /// Seconds that the player may need until he can walk again: for dialogues, boss fights and dreams.
    /// </summary>
    const int SecondsToWalk = 90;

    /// <summary>Seconds that something may hold the hero at home, such as the end of a scene.</summary>
    const int LongestHold = 5;

    Game Game => computer.Game;

    /// <returns>What went wrong; null if the player can play on.</returns>
    public string? FindFault() => TryWalkAgain() ? FindHoldsAtHome() : $"He is stuck. {Stroller.Scene}";

    /// <summary>Presses whatever leads back into the world, until the hero can walk.</summary>
    bool TryWalkAgain()
    {
        computer.Tell("wants to walk");
        for (var end = Game.Time.Real.Now + SecondsToWalk; Game.Time.Real.Now < end; )
        {
            // A curious player opens one thing after the other, and begins to close them in the last third of the time.
            if (!Visitor.IsFree || GameManager.Instance.player.dead)
                AnswerScreen(isTired: end - Game.Time.Real.Now < SecondsToWalk / 3);
            else if (visitor.Walks())
                return true;
        }
        return false;
    }

    /// <summary>
    /// Sends the player home, and checks that nothing holds him there any more. Players who don't know the town yet, or
    /// are just learning about it, have no home to go to.
    /// </summary>
    string? FindHoldsAtHome()
    {
        var lessons = TutorialManager.Instance;
        var places = LocationManager.Instance;
        if (
            SaveManager.Instance is { VisitedTown: false } or { ProgressToTown: < 0 }
            || !places.HasReachedRoom
            || lessons is { AwaitsHero: true } or { activeTutorial: not 0 }
        )
            return null;
        // A stage that is only being tried out has no way home.
        if (places is { Run: SingleStage, currentStage: not null })
            places.MoveToTown();
        for (var tries = 0; tries < 4; tries++)
            if (!visitor.GoHome())
                return $"He never gets home. {Stroller.Scene}";
            else if (visitor.WaitUntil(() => Game.Held.Count == 0, LongestHold))
                return null;
        return $"At home somebody holds on to him. {Stroller.Scene}";
    }

    /// <summary>
    /// Answers whatever keeps the hero from walking: a screen, a dialogue or a tutorial that waits for its own press.
    /// </summary>
    void AnswerScreen(bool isTired)
    {
        // A player who is asked a question taps only its own buttons.
        var question = ScreenManager.Instance.currentScreen as ScreenBaseModel;
        if (question is not (ScreenPopup or ScreenCharacterSelect))
            question = null;
        if (isTired && question is null && chance.Percent(75))
            visitor.Press(Key.Escape);
        else if (chance.Percent(50))
            visitor.Press(chance.Pick([Key.Escape, Key.Enter]));
        else if (ScreenButtons.On(question?.contentScreen ?? Game.Canvas).ToList() is { Count: > 0 } buttons)
            visitor.Tap(chance.Pick(buttons));
        visitor.Wait(0.5);
    }
}
