using Velmora.Props;

namespace Velmora.UI;

/// <summary>
/// Finds the place for a band of news where it hides least of the game. The news may send the hero to an enemy or a
/// bell, or speak of somebody who threatens him.
/// </summary>
sealed class BannerPlace(Banner banner)
{
    public const float Width = 240;

    /// <summary>The usual height in a tall window, below the tasks of the first stages.</summary>
    const float TallY = -134;

    /// <summary>The usual height in a wide window, where the band fits between the corners.</summary>
    const float WideY = -42;

    /// <summary>Distance from the window's lower edge, where a tall window has its bar.</summary>
    const float Lowest = 120;

    /// <summary>A danger, bell or plate below the band counts as much as so many coins.</summary>
    const int ImportantWeight = 1000;

    /// <summary>
    /// The way between the hero and an enemy that can strike him counts as much as so many coins: more than all else.
    /// </summary>
    const int FightWeight = 1_000_000;

    static Canvas Canvas => Game.Current.Canvas;

    /// <summary>
    /// Finds the band's height in the window: its usual one, or the nearest below it where the band leaves the fight
    /// free and hides least. If the fight is everywhere, the band leaves at least the hero and his enemies visible: a
    /// lesson may speak of them.
    /// </summary>
    /// <returns>The place of the band's upper edge, seen from the window's.</returns>
    public float FindY()
    {
        var usual = Game.Current.Outside.Screen.IsLandscape ? WideY : TallY;
        var best = usual;
        var least = int.MaxValue;
        for (var y = usual; y > Lowest - Canvas.Size.Y && least > 0; y -= Canvas.WorldUnit / 2)
        {
            var hidden = CountHidden(y) + (CoversFight(y) ? FightWeight : 0);
            if (hidden >= least)
                continue;
            best = y;
            least = hidden;
        }
        return best;
    }

    /// <summary>Whether the band would hide a fight at this height.</summary>
    public bool CoversFight(float y)
    {
        var top = Canvas.Size.Y / 2 + y;
        return FightView.IsCoveredBy(
            Canvas.ToWorld(new Vector2(-Width / 2, top - banner.Height)),
            Canvas.ToWorld(new Vector2(Width / 2, top))
        );
    }

    /// <summary>
    /// Counts what the player wants to see below the band. What he has to strike, solve or avoid counts more than all
    /// coins.
    /// </summary>
    int CountHidden(float y) =>
        LocationManager.Instance.currentStage is not { } stage
            ? 0
            : (Hides(GameManager.Instance.player, y) ? ImportantWeight : 0)
                + stage.enemies.Count(enemy => !enemy.dead && HidesDanger(enemy, y)) * ImportantWeight
                + stage.traps.Count(trap => HidesDanger(trap, y)) * ImportantWeight
                + (stage.buttonsUnlockDoor.Exists(bell => !bell.pressed && Hides(bell, y)) ? ImportantWeight : 0)
                + stage.Object.FindAllBelow<PuzzleFloor>().Count(plate => Hides(plate, y)) * ImportantWeight
                + stage.Object.FindAllBelow<ItemDrop>().Count(item => Hides(item, y));

    /// <summary>Whether the band hides a danger, or a cell that it threatens: red ground, or a line of fire.</summary>
    bool HidesDanger<T>(T danger, float y)
        where T : GridThing, IDanger =>
        Hides(danger, y)
        || danger.Threatened.Concat(danger.Watched).Any(cell => Hides(danger.Place.Object.Position + cell.Centre, y));

    bool Hides(Component thing, float y) => Hides(thing.Object.Position, y);

    bool Hides(Vector2 place, float y)
    {
        var cell = Canvas.WorldUnit;
        var feet = FromTop(place);
        return MathF.Abs(feet.X) < (Width + cell) / 2 && feet.Y - cell / 2 < y && feet.Y + cell > y - banner.Height;
    }

    /// <summary>A place of the world in the window, from the middle of its upper edge.</summary>
    static Vector2 FromTop(Vector2 place) => Canvas.FromWorld(place) - new Vector2(0, Canvas.Size.Y / 2);
}
