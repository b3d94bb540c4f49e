namespace Velmora.Enemies;

/// <summary>
/// Warns the player that an enemy is about to strike: by a "!" over its head, the line of its shot, and a frame that
/// closes around the hero.
/// </summary>
sealed class Warning(Enemy enemy, Animator balloon)
{
    /// <summary>The least height of the "!". Over taller enemies it hangs higher.</summary>
    const float LeastHeight = 1.1f;

    /// <summary>
    /// How far the "!" hangs aside while the hero stands behind the enemy, whose head is before his face.
    /// </summary>
    const float Aside = 0.65f;

    ShotLine? line;

    /// <summary>The frame around the cell on which the enemy is about to strike the hero.</summary>
    public AimFrame? Frame { get; private set; }

    /// <summary>Whether the "!" is visible.</summary>
    public bool IsShown => balloon.State == "Show";

    static Player Hero => GameManager.Instance.player;

    public void Show()
    {
        var isBeforeHero = Hero.currentPosIndex == enemy.currentPosIndex + Direction.Up;
        // The "!" hangs on the side where the place goes on, because a tall window may end with the place.
        var inwards = enemy.currentPosIndex.x < enemy.Place.Grid.Width / 2 ? Aside : -Aside;
        balloon.Object.LocalPosition = new Vector2(isBeforeHero ? inwards : 0, enemy.SignHeight(LeastHeight));
        Game.Current.Mixer.Play("enemy_alert_start", at: enemy.Object.Position);
        balloon.Trigger("Show");
    }

    /// <summary>Lets the "!" leap up again after a blow that hasn't kept the enemy from striking.</summary>
    public void Insist()
    {
        if (IsShown)
            balloon.Trigger("Show");
    }

    public void End()
    {
        Game.Current.Mixer.Play("enemy_alert_end", at: enemy.Object.Position);
        Hide();
    }

    public void Hide()
    {
        if (IsShown)
            balloon.Trigger("Hide");
        Frame?.Hide();
        line?.Hide();
    }

    public void Aim(float seconds) => TakeFrame().Show(Hero.currentPosIndex, seconds);

    public void Foretell(float seconds) => TakeFrame().Expect(seconds);

    AimFrame TakeFrame() => Frame ??= enemy.Object.AddChild("Aim").Add(new AimFrame(enemy));

    /// <summary>Shows the line of a shot or a charge, and closes the frame around a hero who stands there.</summary>
    /// <param name="isTwoWay">Whether the enemy also shoots backwards.</param>
    public void Aim(Direction way, float seconds, bool isTwoWay)
    {
        line ??= enemy.Object.Add(new ShotLine(enemy));
        line.Show(enemy.currentPosIndex, way, seconds, isTwoWay);
        if (IsHeroInLine(way, isTwoWay))
            Aim(seconds + enemy.SecondsTo(Hero.currentPosIndex));
        else
            Frame?.Hide();
    }

    bool IsHeroInLine(Direction way, bool isTwoWay)
    {
        var grid = enemy.Place.Grid;
        return grid.IsHeroInLineOfFire(enemy.currentPosIndex, way)
            || isTwoWay && grid.IsHeroInLineOfFire(enemy.currentPosIndex, way.OpositeDirection());
    }
}
