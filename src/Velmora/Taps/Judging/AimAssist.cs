using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>Finds the enemy that a press is meant for. Enemies hop about, and one may have fallen to the press before.</summary>
sealed class AimAssist(ViewHistory history)
{
    /// <summary>A hasty press so near to another one means the same.</summary>
    public const float SamePlace = 24;

    /// <summary>Impatient fingers press the same place again and again.</summary>
    const float HammerSeconds = 2;

    /// <summary>
    /// A press that comes so soon after another one, and so near to it, wasn't aimed anew, whatever threatens the hero.
    /// </summary>
    const float BlindSeconds = 0.7f;
    const float BlindPlace = 8;

    /// <summary>
    /// The last press at an enemy: on the ground, in the window, and when. Whoever goes on pressing there still means that
    /// enemy.
    /// </summary>
    (Vector2 Ground, Vector2 Place, double Time) last;

    /// <summary>The enemy that is meant, though it may have hopped off since.</summary>
    public Enemy? Foe { get; private set; }

    /// <summary>The press leads the hero out of a blow that is about to fall on him.</summary>
    public bool IsStepAside { get; private set; }

    static double Now => Game.Current.Time.Real.Now;

    /// <summary>A finger comes down.</summary>
    /// <param name="ground">The point of the world that the eye saw there.</param>
    /// <param name="before">Where the last press has led him.</param>
    /// <returns>Whether somebody is meant.</returns>
    public bool Take(Vector2 place, Vector2 ground, Location here, ErrandWay? before)
    {
        // The second of two quick taps was for whom the first has felled, not for the next one beside it.
        var same = before?.Foe is { Host: not null } foe && foe.Place == here && IsSame(place, ground) ? foe : null;
        var seen = history.WalkerAt(place, here);
        var isSure = same is { dead: true } || same is { isHidden: false } && IsBlind(place);
        // Told to strike again, nobody steps back.
        IsStepAside = !isSure && IsWayOut(HitTest.CellAt(ground, here), here) && seen is not { ShowsChance: true };
        Foe =
            IsStepAside ? null
            : isSure ? same
            : seen ?? (same is not null && IsStillMeant(before!, place, here) ? same : null);
        var isAtEnemy = Foe is not null || HitTest.Thing(place, here) is Enemy;
        if (isAtEnemy)
            last = (ground, place, Now);
        return isAtEnemy;
    }

    /// <summary>
    /// A press beside the enemy of the last one still means it, if nothing else is there and the enemy doesn't threaten the
    /// hero.
    /// </summary>
    static bool IsStillMeant(ErrandWay before, Vector2 place, Location here) =>
        before.Foe is { isHidden: false }
        && !before.IsAnswered(GameManager.Instance.player.currentPosIndex)
        && HitTest.Thing(place, here) is null or ItemDrop;

    bool IsSame(Vector2 place, Vector2 ground) =>
        Now < last.Time + HammerSeconds
        && (
            Vector2.Distance(ground, last.Ground) <= ViewHistory.Reach
            || Vector2.Distance(place, last.Place) <= SamePlace
        );

    bool IsBlind(Vector2 place) => Now < last.Time + BlindSeconds && Vector2.Distance(place, last.Place) <= BlindPlace;

    /// <summary>The mouse that leads him has come to somebody else, or to the ground.</summary>
    public void Follow(Vector2 place, Location here) => (Foe, IsStepAside) = (history.WalkerAt(place, here), false);

    /// <summary>
    /// The cell is free, and the hero stands where a blow is about to fall: whatever is near, the press is a way out.
    /// </summary>
    static bool IsWayOut(Vector2Int cell, Location here) => HitTest.IsRoomBeside(cell, here) && here.IsHeroInDanger;
}
