using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>A place in which something else is played for a while: there all heroes are equal.</summary>
public abstract class Minigame : Location
{
    /// <summary>Of a duel, as its owner sees it.</summary>
    public enum MatchResult
    {
        WaitingForOpponent,
        Win,
        Lose,
    }

    public override bool IsEqualForAll => true;
    public override Color Background => Color.Black;

    public override void Furnish(ScreenIngame hud) => hud.ShowOnly(ScreenIngame.TopBarTypes.None);

    public override bool LeavesTime => false;

    /// <summary>A fresh copy each time.</summary>
    public override void Leave() => Object.Destroy();

    public override void Introduce(ScreenIngame hud) { }
}
