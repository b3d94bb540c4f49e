using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>Whom a press is meant for in a fight: they hop about, and one may have fallen to the press before.</summary>
sealed class Aim
{
    /// <summary>A hasty press so near to another one means the same.</summary>
    public const float SamePlace = 24;

    /// <summary>Impatient fingers press the same place again and again.</summary>
    const float HammerSeconds = 2;

    /// <summary>Where on the ground and in the window, and when. Whoever goes on pressing there still means it.</summary>
    (Vector2 Ground, Vector2 Place, double Time) last;

    /// <summary>It may have hopped off since.</summary>
    public Enemy? Foe { get; private set; }

    /// <summary>He was threatened, and it is a way out.</summary>
    public bool IsStepAside { get; private set; }

    static Game Game => Game.Current;

    /// <summary>A finger comes down.</summary>
    /// <param name="ground">What the eye saw there.</param>
    /// <param name="before">Where the last press has led him.</param>
    /// <returns>Whether somebody is meant.</returns>
    public bool Take(Vector2 place, Vector2 ground, Location here, ErrandWay? before)
    {
        var fallen = JustFallen();
        IsStepAside =
            fallen is null
            && IsWayOut(Meant.CellAt(ground, here), here)
            // Told to strike again, nobody steps back.
            && Meant.EnemyAt(place, here) is not { ShowsChance: true };
        Foe = IsStepAside
            ? null
            : fallen
                ?? Meant.EnemyAt(place, here)
                ?? Meant.EnemyAt(Game.Canvas.FromWorld(ground), here)
                ?? StillMeant();
        var isAtEnemy = Foe is not null || Meant.Thing(place, here) is Enemy;
        if (isAtEnemy)
            last = (ground, place, Game.Time.Real.Now);
        return isAtEnemy;

        // The second of two quick taps was for whom the first has felled, not for the next one beside it.
        Enemy? JustFallen() =>
            before?.Foe is { dead: true, Host: not null } foe && foe.Place == here && IsSame() ? foe : null;

        // While it threatens him, a tap beside it is a way out.
        Enemy? StillMeant() =>
            before?.Foe is { dead: false, isHidden: false, Walks: true } foe
            && foe.Place == here
            && !before.IsAnswered(GameManager.Instance.player.currentPosIndex)
            && IsSame()
            && Meant.Thing(place, here) is null or ItemDrop
                ? foe
                : null;

        bool IsSame() =>
            Game.Time.Real.Now < last.Time + HammerSeconds
            && (
                Vector2.Distance(ground, last.Ground) <= Meant.EnemyReach
                || Vector2.Distance(place, last.Place) <= SamePlace
            );
    }

    /// <summary>The mouse that leads him has come to somebody else, or to the ground.</summary>
    public void Follow(Enemy? foe) => (Foe, IsStepAside) = (foe, false);

    /// <summary>He stands where a blow is about to fall, and there is room beside him: whatever is near, that is a way out.</summary>
    static bool IsWayOut(Vector2Int cell, Location here) => Meant.IsRoomBeside(cell, here) && here.IsHeroInDanger;
}
