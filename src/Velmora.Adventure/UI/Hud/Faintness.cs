namespace Velmora.UI;

static class Faintness
{
    /// <summary>How far the hero's picture reaches around his feet.</summary>
    static readonly Vector2 heroReach = new(30);
    const float Faint = 0.45f;

    /// <summary>Makes a part of the HUD faint while the hero stands below it.</summary>
    public static void ShowHeroBelow(this Widget key)
    {
        if (!key.IsActive)
            return;
        var hero = key.ToLocal(Game.Current.Canvas.FromWorld(GameManager.Instance.player.Object.Position));
        key.Alpha = key.Contains(hero, heroReach) ? Faint : 1;
    }
}
