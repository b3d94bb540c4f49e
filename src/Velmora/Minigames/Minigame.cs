using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>A place in which another game is played for a while. All heroes are equal there.</summary>
public abstract class Minigame : Location
{
    /// <summary>The result of a duel for the player who has begun it.</summary>
    public enum MatchResult
    {
        WaitingForOpponent,
        Win,
        Lose,
    }

    public override bool IsEqualForAll => true;
    public override Color Background => Color.Black;
    public override bool LeavesTime => false;

    public override void Furnish(ScreenIngame hud) => hud.ShowOnly(ScreenIngame.TopBarTypes.None);

    /// <summary>Removes the place: each visit makes a fresh copy.</summary>
    public override void Leave() => Object.Destroy();

    public override void Introduce(ScreenIngame hud) { }
}
