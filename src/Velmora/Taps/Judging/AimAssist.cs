using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// Finds the enemy for which a press is meant, although enemies move quickly and the press before may have felled one.
/// </summary>
sealed class AimAssist(ViewHistory history)
{
    /// <summary>A quick press within this distance of the one before means the same target.</summary>
    public const float SamePlace = 24;

    /// <summary>
    /// Seconds for which impatient players press the same place again and again. Once the enemy there has fallen, they
    /// want to walk on after <see cref="BlindSeconds"/>.
    /// </summary>
    const float HammerSeconds = 2;

    /// <summary>
    /// A press this soon after the one before, and this near to it, wasn't aimed anew. It means the same target, even
    /// if the hero is in danger.
    /// </summary>
    const float BlindSeconds = 0.7f;
    const float BlindPlace = 8;

    /// <summary>
    /// The last press at an enemy: its point on the ground, its place in the window, and its time. Further presses
    /// there still mean that enemy.
    /// </summary>
    (Vector2 Ground, Vector2 Place, double Time) last;

    /// <summary>The enemy for which the press is meant, even if it has moved on since; null if there is none.</summary>
    public Enemy? Foe { get; private set; }

    /// <summary>Whether the press moves the hero out of a blow that is about to fall on him.</summary>
    public bool IsStepAside { get; private set; }

    static double Now => Game.Current.Time.Real.Now;

    /// <summary>Finds out for whom a new press is meant.</summary>
    /// <param name="ground">The point of the world that the player saw there.</param>
    /// <param name="before">The way on which the last press has sent the hero.</param>
    /// <returns>Whether the press is meant for an enemy.</returns>
    public bool Take(Vector2 place, Vector2 ground, Location here, ErrandWay? before)
    {
        // The second of two quick taps means the enemy that the first one has felled, unless another one has come to
        // that very place.
        var same =
            before?.Foe is { Host: not null } foe
            && foe.Place == here
            && IsSame(place, ground, foe.dead ? BlindSeconds : HammerSeconds)
                ? foe
                : null;
        var seen = history.WalkerAt(place, here);
        var cell = HitTest.CellAt(ground, here);
        var isSure = same is { dead: true }
            ? seen?.currentPosIndex != cell
            : same is { isHidden: false } && IsBlind(place);
        // A player who goes on striking doesn't want the hero to step back.
        IsStepAside = !isSure && IsWayOut(cell, here) && seen is not { ShowsChance: true };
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
    /// Whether a press beside the last enemy still means that enemy: nothing else is there, and the enemy doesn't
    /// threaten the hero.
    /// </summary>
    static bool IsStillMeant(ErrandWay before, Vector2 place, Location here) =>
        before.Foe is { isHidden: false }
        && !before.IsAnswered(GameManager.Instance.player.currentPosIndex)
        && HitTest.Thing(place, here) is null or ItemDrop;

    bool IsSame(Vector2 place, Vector2 ground, float within) =>
        Now < last.Time + within
        && (
            Vector2.Distance(ground, last.Ground) <= ViewHistory.Reach
            || Vector2.Distance(place, last.Place) <= SamePlace
        );

    bool IsBlind(Vector2 place) => Now < last.Time + BlindSeconds && Vector2.Distance(place, last.Place) <= BlindPlace;

    /// <summary>Finds the enemy below the mouse, which leads the hero and has moved on.</summary>
    public void Follow(Vector2 place, Location here)
    {
        Foe = history.WalkerAt(place, here);
        IsStepAside = false;
    }

    /// <summary>
    /// Whether the press is a way out: the hero stands where a blow is about to fall, and the cell beside him is free.
    /// </summary>
    static bool IsWayOut(Vector2Int cell, Location here) => HitTest.IsRoomBeside(cell, here) && here.IsHeroInDanger;
}
