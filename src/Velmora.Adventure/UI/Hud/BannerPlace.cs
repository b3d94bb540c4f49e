using Velmora.Props;

namespace Velmora.UI;

/// <summary>
/// Finds the place for a band of news where it hides least of the game. The news may send the hero to an enemy or a bell,
/// or speak of somebody who threatens him.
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

    /// <summary>
    /// Distance from the hero to the band, in cells, so that the band hides nobody who fights with him.
    /// </summary>
    const float Clearance = 2.5f;

    /// <summary>An enemy or a bell below the band counts as much as so many coins.</summary>
    const int Important = 1000;

    static Canvas Canvas => Game.Current.Canvas;

    /// <summary>
    /// Finds the band's height in the window: its usual place, or the nearest one below it where it hides least.
    /// </summary>
    public float FindY()
    {
        var usual = Game.Current.Outside.Screen.IsLandscape ? WideY : TallY;
        var nearest = LeavesHeroRoom(usual) ? usual : BelowHero;
        var best = nearest;
        var least = int.MaxValue;
        for (var y = nearest; y > Lowest - Canvas.Size.Y && least > 0; y -= Canvas.WorldUnit / 2)
        {
            if (!LeavesHeroRoom(y))
                continue;
            var hidden = CountHidden(y);
            if (hidden >= least)
                continue;
            best = y;
            least = hidden;
        }
        return best;
    }

    static float BelowHero => FromTop(GameManager.Instance.player).Y - Clearance * Canvas.WorldUnit;

    static bool LeavesHeroRoom(float y)
    {
        var hero = FromTop(GameManager.Instance.player);
        var clearance = Clearance * Canvas.WorldUnit;
        return MathF.Abs(hero.X) >= Width / 2 + clearance || hero.Y <= y - 1.5f * clearance || y <= BelowHero;
    }

    /// <summary>Counts what the player wants to see below the band. Enemies and bells count more than all coins.</summary>
    public int CountHidden(float y) =>
        LocationManager.Instance.currentStage is not { } stage
            ? 0
            : (HidesEnemy(y) ? Important : 0)
                + (stage.buttonsUnlockDoor.Exists(bell => !bell.pressed && Hides(bell, y)) ? Important : 0)
                + stage.Object.FindAllBelow<ItemDrop>().Count(item => Hides(item, y));

    public bool HidesEnemy(float y) =>
        LocationManager.Instance.currentStage?.enemies.Exists(enemy => !enemy.dead && Hides(enemy, y)) is true;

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
