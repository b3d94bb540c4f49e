using Velmora.Enemies;
using Velmora.UI;

namespace Velmora.Hero;

/// <summary>Handles the hero's death and his revival.</summary>
sealed class Life(Player hero, Harm harm)
{
    /// <summary>Seconds for which the hero lies on the ground before he vanishes.</summary>
    const float LieSeconds = 0.3f;
    const float ShrinkSeconds = 0.2f;

    /// <summary>How long the ghost needs to the cell on which the hero revives.</summary>
    const float DriftSeconds = 0.5f;

    /// <summary>Seconds from the player's wish until the hero begins to rise.</summary>
    const float BeforeRiseSeconds = 0.5f;

    /// <summary>Seconds for which a glow shines before the hero stands in it.</summary>
    const float GlowSeconds = 0.9f;

    /// <summary>Seconds for which the hero stands in the glow before the player can steer him again.</summary>
    const float StandSeconds = 0.3f;

    /// <summary>The ghost vanishes in the glow so long after its beginning.</summary>
    const float GhostSeconds = 0.6f;
    const int Blinks = 10;
    const float BlinkSeconds = 0.1f;

    /// <summary>
    /// The longest time in which a revived hero loses no hearts and nobody notices him. It ends as soon as he leaves
    /// his cell.
    /// </summary>
    const float LookSeconds = 5;

    /// <summary>
    /// The time in which nothing touches a hero who begins a stage anew, from the moment when the player sees him.
    /// </summary>
    const float BreathSeconds = 1;

    readonly Ghost ghost = new(hero);
    readonly Sprite glowBehind = AddGlow(hero, "Glow Behind", "revive_behind");
    readonly Sprite glowInFront = AddGlow(hero, "Glow In Front", "revive_front");
    Routine? rise;
    Hold? noPlay;
    Hold? noHud;
    Hold? noRestart;

    public HeroSleep Sleep { get; } = new(hero, harm);

    static LocationManager Places => LocationManager.Instance;

    static Sprite AddGlow(Player hero, string name, string subject)
    {
        var sprite = hero.Object.AddChild(name).Add(new Sprite());
        sprite.Object.Add(new Animator(subject));
        sprite.Object.IsActiveItself = false;
        return sprite;
    }

    // ---- Death

    public void Die()
    {
        if (hero.dead)
            return;
        hero.dead = true;
        // These holds belong to the place, so that they end with it whatever happens to the hero.
        if (Places.currentLocation is { } place)
        {
            noPlay = GameManager.Instance.PlayHolds.Take(place);
            noHud = ScreenIngame.Instance.HiddenHolds.Take(place);
            noRestart = Places.RestartHolds.Take(place);
        }
        hero.Gestures.Fall(Facing, hero.mountEnabled);
        hero.Gestures.Vanish(ShrinkSeconds, delay: Gestures.FallSeconds + LieSeconds);
        hero.Call(Thud, Gestures.FallSeconds);
        hero.Call(Vanish, Gestures.FallSeconds + LieSeconds + ShrinkSeconds);
        GameManager.Instance.Die();
        Places.Grid.RemoveObjectFromPosition(hero.currentPosIndex, "");
        ghost.Rise(Facing, delay: Gestures.FallSeconds + LieSeconds);
    }

    /// <summary>1 if the hero looks to the right, -1 if he looks to the left.</summary>
    float Facing => -hero.spritesParent.LocalScale.X;

    void Thud()
    {
        hero.Looks.FallAsleep(speed: 0);
        Particles.Burst("enemy/Thud", hero.Object, Vector2.Zero, Extensions.GetSortingOrder(hero.currentPosIndex.y));
    }

    void EndFall()
    {
        hero.CancelCall(Thud);
        hero.CancelCall(Vanish);
        ghost.CancelFarewell();
    }

    void Vanish()
    {
        hero.body.IsActiveItself = false;
        GameManager.Instance.arrowAngle.Hide();
    }

    // ---- Revival

    public void Revive()
    {
        rise?.Stop();
        EndFall();
        rise = hero.StartRoutine(Rise());
        LetPlayGoOn();
    }

    void LetPlayGoOn()
    {
        noPlay?.Dispose();
        noHud?.Dispose();
    }

    IEnumerator<Wait> Rise()
    {
        using var safe = hero.InvulnerableHolds.Take();
        using var unhurt = hero.InvincibleHolds.Take();
        using var overlooked = hero.OverlookedHolds.Take();
        yield return Wait.Seconds(BeforeRiseSeconds);

        Sleep.End();
        DriftTo(Refuge.Near(hero.currentPosIndex));
        hero.Looks.Calm();
        hero.Game.Mixer.Play("player_revive", at: hero.Object.Position);
        Shine(glowBehind, 0);
        Shine(glowInFront, Extensions.layersDistance - 1);
        hero.body.IsActiveItself = true;
        hero.Gestures.Rest().LocalScale = Vector2.Zero;
        ghost.Vanish(delay: GhostSeconds);
        yield return Wait.Seconds(GlowSeconds);

        hero.body.ScaleTo(1, 0.1f).Ease(Ease.OutBack);
        TakeBackCell();
        var cell = hero.currentPosIndex;
        hero.RecoverHP();
        yield return Wait.Seconds(StandSeconds);

        InputManager.Instance.direction = Direction.None;
        harm.Reset();
        hero.isMoving = false;
        hero.dead = false;
        for (var i = 0; i < Blinks; i++)
        {
            hero.Looks.Fade(isPale: true);
            yield return Wait.Seconds(BlinkSeconds);
            hero.Looks.Fade(isPale: false);
            yield return Wait.Seconds(BlinkSeconds);
            if (i == Blinks / 2 - 1)
                EndDeath();
        }
        safe.Dispose();
        // A player who comes back from a film looks around first, often where the same shot is coming again.
        var end = hero.Game.Time.Game.Now + LookSeconds;
        yield return Wait.Until(() => HasSetOff(cell, end) || hero.attacking);
        overlooked.Dispose();
        yield return Wait.Until(() => HasSetOff(cell, end));
    }

    bool HasSetOff(Vector2Int cell, double end) => hero.currentPosIndex != cell || hero.Game.Time.Game.Now >= end;

    /// <summary>Lets a hero who begins a stage anew look round before anybody notices him.</summary>
    public void BeginAnew()
    {
        // In a race every moment counts, and the next try must be like the last one.
        if (Caution.IsUnhurried)
            rise = hero.StartRoutine(LookRound());
    }

    IEnumerator<Wait> LookRound()
    {
        using var overlooked = hero.OverlookedHolds.Take();
        using (hero.InvulnerableHolds.Take())
        {
            yield return Wait.Until(static () => ScreenFade.Instance.ShowsAll);
            yield return Wait.Seconds(BreathSeconds);
        }
        var cell = hero.currentPosIndex;
        var end = hero.Game.Time.Game.Now + LookSeconds;
        yield return Wait.Until(() => HasSetOff(cell, end) || hero.attacking);
    }

    /// <summary>Moves the hero to the cell on which he revives, while he is still a ghost.</summary>
    void DriftTo(Vector2Int cell)
    {
        hero.currentPosIndex = cell;
        hero.nextMoveTarget = cell.Centre;
        hero.Object.MoveLocalTo(cell.Centre, DriftSeconds).Ease(Ease.InOutSine);
        hero.UpdatePlayerDepth();
        ghost.UpdateDepth(cell);
    }

    /// <summary>
    /// Puts the revived hero on his cell. An enemy that has come there is killed; but if it is a boss, the hero moves
    /// to a cell beside it.
    /// </summary>
    void TakeBackCell()
    {
        var cell = hero.currentPosIndex;
        if (Places.Grid.ThingAt<Enemy>(cell) is { } enemy)
        {
            if (enemy.StandsFirm)
            {
                GameManager.Instance.MovePlayerTo(CellBeside(cell), hero.lastDirection);
                return;
            }
            enemy.Kill();
            hero.Game.Mixer.Play("enemy_die", at: hero.Object.Position);
        }
        Places.Grid.PutObjectOnPosition(cell, TileCodes.PLAYER, hero.Object);
    }

    static Vector2Int CellBeside(Vector2Int cell)
    {
        for (var distance = 1; distance < Places.Grid.Width; distance++)
            if (Places.Grid.GetNeighborhoodEmptyTiles(cell, distance) is [var free, ..])
                return free;
        return cell;
    }

    void EndDeath()
    {
        ghost.Hide();
        glowBehind.Object.IsActiveItself = false;
        glowInFront.Object.IsActiveItself = false;
        noRestart?.Dispose();
    }

    void Shine(Sprite glow, int extra)
    {
        glow.Object.IsActiveItself = true;
        glow.UpdateSpriteDepth(hero.currentPosIndex.y, extra);
        glow.Get<Animator>()!.Play("Animate");
    }

    /// <summary>Makes the hero alive and awake at once, because he begins anew.</summary>
    public void Reset()
    {
        rise?.Stop();
        EndFall();
        hero.dead = false;
        Sleep.End();
        EndDeath();
        LetPlayGoOn();
    }
}
