using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>
/// Finds states that are normal for a moment, but faults if they last: what the player sees differs from what is there.
/// </summary>
static class Oddity
{
    /// <summary>
    /// Cells between where the hero stands and where he is drawn: a step, and a little more when he is thrown back.
    /// </summary>
    const float LongestStep = 1.5f;

    static Player Hero => GameManager.Instance.player;

    /// <summary>Describes what is odd at the moment; null if all is well.</summary>
    /// <param name="canWalk">Whether the hero stands in the world and is free to walk.</param>
    public static string? Now(bool canWalk) =>
        IsScreenUnseen ? "He sees nothing of the screen before him."
        : canWalk && !WorkshopManager.Instance.isActive && LocationManager.Instance.currentLocation is { } place
            ? InWorld(place)
        : null;

    static bool IsScreenUnseen =>
        ScreenManager.Instance
            is {
                Animating: false,
                currentScreen: ScreenBaseModel { LetsPlayerWalk: false, contentScreen: { } content }
            }
        && (content.Alpha < 1 || content.LocalScale.X < 1);

    static string? InWorld(Location place)
    {
        var canvas = Game.Current.Canvas;
        var there = Hero.Object.Position;
        if (!Hero.body.IsActive || Hero.body.LocalScale.X < 1 || Hero.sprites[0].Tint.A < 1)
            return "Nobody sees him.";
        // The hero crouches as long as an enemy stands on the cell above him.
        if (
            Hero.body.LocalScale != Vector2.One
            && place.Grid.ThingAt<Enemy>(Hero.currentPosIndex + Direction.Up) is null
        )
            return "He stays bent.";
        var fromMiddle = Vector2.Abs(canvas.FromWorld(there));
        if (fromMiddle.X > canvas.Size.X / 2 || fromMiddle.Y > canvas.Size.Y / 2)
            return "The camera has lost him.";
        if (Vector2.Distance(Hero.PositionTransform, Hero.currentPosIndex.Centre) > LongestStep)
            return "He is seen elsewhere than he stands.";
        if (!Hero.isInsideMinecart && place.Grid.GetAboveFloorTransform(Hero.currentPosIndex) != Hero.Object)
            return "Nothing in this place can meet him.";
        var missed = (place as Stage)?.enemies.Find(IsMisplaced);
        return missed is null ? null
            : missed.dead ? $"{missed.Object.Name} is dead and stands in his way."
            : $"No blow meets {missed.Object.Name}.";

        bool IsMisplaced(Enemy enemy)
        {
            if (!enemy.Object.IsActive || enemy is not { isHidden: false, isSpawning: false, isBoss: false })
                return false;
            var standsThere = place.Grid.GetAboveFloorTransform(enemy.currentPosIndex) == enemy.Object;
            return enemy.dead ? standsThere : !standsThere;
        }
    }
}
