using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>Whom a press is meant for in a fight: they hop about, and one may have fallen to the press before.</summary>
sealed class Aim(Glance glance)
{
    /// <summary>A hasty press so near to another one means the same.</summary>
    public const float SamePlace = 24;

    /// <summary>Impatient fingers press the same place again and again.</summary>
    const float HammerSeconds = 2;

    /// <summary>So soon, and so near, nobody has aimed anew, whatever threatens him.</summary>
    const float BlindSeconds = 0.7f;
    const float BlindPlace = 8;

    /// <summary>Where on the ground and in the window, and when. Whoever goes on pressing there still means it.</summary>
    (Vector2 Ground, Vector2 Place, double Time) last;

    /// <summary>It may have hopped off since.</summary>
    public Enemy? Foe { get; private set; }

    /// <summary>He was threatened, and it is a way out.</summary>
    public bool IsStepAside { get; private set; }

    static double Now => Game.Current.Time.Real.Now;

    /// <summary>A finger comes down.</summary>
    /// <param name="ground">What the eye saw there.</param>
    /// <param name="before">Where the last press has led him.</param>
    /// <returns>Whether somebody is meant.</returns>
    public bool Take(Vector2 place, Vector2 ground, Location here, ErrandWay? before)
    {
        // The second of two quick taps was for whom the first has felled, not for the next one beside it.
        var same = before?.Foe is { Host: not null } foe && foe.Place == here && IsSame(place, ground) ? foe : null;
        var seen = glance.WalkerAt(place, here);
        var isSure = same is { dead: true } || same is { isHidden: false } && IsBlind(place);
        // Told to strike again, nobody steps back.
        IsStepAside = !isSure && IsWayOut(Meant.CellAt(ground, here), here) && seen is not { ShowsChance: true };
        Foe =
            IsStepAside ? null
            : isSure ? same
            : seen ?? (same is not null && IsStillMeant(before!, place, here) ? same : null);
        var isAtEnemy = Foe is not null || Meant.Thing(place, here) is Enemy;
        if (isAtEnemy)
            last = (ground, place, Now);
        return isAtEnemy;
    }

    /// <summary>Nothing else is there, and it doesn't threaten him: then a tap beside it is a way out.</summary>
    static bool IsStillMeant(ErrandWay before, Vector2 place, Location here) =>
        before.Foe is { isHidden: false }
        && !before.IsAnswered(GameManager.Instance.player.currentPosIndex)
        && Meant.Thing(place, here) is null or ItemDrop;

    bool IsSame(Vector2 place, Vector2 ground) =>
        Now < last.Time + HammerSeconds
        && (Vector2.Distance(ground, last.Ground) <= Glance.Reach || Vector2.Distance(place, last.Place) <= SamePlace);

    bool IsBlind(Vector2 place) => Now < last.Time + BlindSeconds && Vector2.Distance(place, last.Place) <= BlindPlace;

    /// <summary>The mouse that leads him has come to somebody else, or to the ground.</summary>
    public void Follow(Vector2 place, Location here) => (Foe, IsStepAside) = (glance.WalkerAt(place, here), false);

    /// <summary>He stands where a blow is about to fall, and there is room beside him: whatever is near, that is a way out.</summary>
    static bool IsWayOut(Vector2Int cell, Location here) => Meant.IsRoomBeside(cell, here) && here.IsHeroInDanger;
}
