namespace Velmora.UI;

/// <summary>Parts of the HUD get faint so that the player sees who stands below them.</summary>
static class Faintness
{
    /// <summary>The opacity of a part over somebody whom the player has to see.</summary>
    public const float Alpha = 0.45f;

    /// <summary>How far a figure's picture reaches around its feet.</summary>
    static readonly Vector2 figureReach = new(30);

    /// <summary>Makes a part of the HUD faint while the hero stands below it.</summary>
    public static void ShowHeroBelow(this Widget key)
    {
        if (key.IsActive)
            key.Alpha = Hides(key, GameManager.Instance.player) ? Alpha : 1;
    }

    /// <summary>
    /// Makes a part of the HUD faint while the hero or an enemy is below it. This is for small plates that nobody has
    /// to read in a fight.
    /// </summary>
    public static void ShowFightBelow(this Widget plate)
    {
        plate.ShowHeroBelow();
        if (plate is not { IsActive: true, Alpha: 1 } || LocationManager.Instance.currentStage is not { } stage)
            return;
        foreach (var enemy in stage.enemies)
            if (enemy is { dead: false, isHidden: false } && Hides(plate, enemy))
                plate.Alpha = Alpha;
    }

    static bool Hides(Widget key, Component figure) =>
        key.Contains(key.ToLocal(Game.Current.Canvas.FromWorld(figure.Object.Position)), figureReach);
}
