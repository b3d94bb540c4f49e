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

    /// <summary>An enemy, bell, plate or trap below the band counts as much as so many coins.</summary>
    const int ImportantWeight = 1000;

    static Canvas Canvas => Game.Current.Canvas;

    /// <summary>
    /// Finds the band's height in the window: its usual one, or the nearest below it where the band leaves the fight
    /// free and hides least. If the fight is everywhere, the band waits at its usual height.
    /// </summary>
    /// <returns>The place of the band's upper edge, seen from the window's.</returns>
    public float FindY()
    {
        var usual = Game.Current.Outside.Screen.IsLandscape ? WideY : TallY;
        var best = usual;
        var least = int.MaxValue;
        for (var y = usual; y > Lowest - Canvas.Size.Y && least > 0; y -= Canvas.WorldUnit / 2)
        {
            if (CoversFight(y))
                continue;
            var hidden = CountHidden(y);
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
            : (stage.enemies.Exists(enemy => !enemy.dead && Hides(enemy, y)) ? ImportantWeight : 0)
                + (stage.buttonsUnlockDoor.Exists(bell => !bell.pressed && Hides(bell, y)) ? ImportantWeight : 0)
                + stage.Object.FindAllBelow<PuzzleFloor>().Count(plate => Hides(plate, y)) * ImportantWeight
                + stage.Object.FindAllBelow<FloorTrap>().Count(trap => Hides(trap, y)) * ImportantWeight
                + stage.Object.FindAllBelow<ItemDrop>().Count(item => Hides(item, y));

    bool Hides(Component thing, float y)
    {
        var cell = Canvas.WorldUnit;
        var feet = FromTop(thing);
        return MathF.Abs(feet.X) < (Width + cell) / 2 && feet.Y - cell / 2 < y && feet.Y + cell > y - banner.Height;
    }

    /// <summary>Where somebody stands in the window, from the middle of its upper edge.</summary>
    static Vector2 FromTop(Component somebody) =>
        Canvas.FromWorld(somebody.Object.Position) - new Vector2(0, Canvas.Size.Y / 2);
}
