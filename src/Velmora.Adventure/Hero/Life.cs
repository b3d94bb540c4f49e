using Velmora.Enemies;
using Velmora.UI;

namespace Velmora.Hero;

/// <summary>How he dies, rises again, and falls asleep.</summary>
sealed class Life(Player hero, Harm harm)
{
    /// <summary>One may have been for the step that he was about to make.</summary>
    const int CallsHeard = 2;
    const float SleepLostSeconds = 0.5f;

    /// <summary>He lies there, and then he is gone.</summary>
    const float LieSeconds = 0.3f;
    const float ShrinkSeconds = 0.2f;

    const float GhostHeight = 0.3f;
    const float FloatSeconds = 0.9f;
    const float DriftSeconds = 0.5f;
    const int Blinks = 10;
    const float BlinkSeconds = 0.1f;

    /// <summary>At most. Until he has left his cell, no hit costs him a heart.</summary>
    const float LookSeconds = 5;

    /// <summary>Who has just slept can't sleep again: time to get away, or for three blows.</summary>
    const float WideAwakeSeconds = 3;

    readonly Sprite ghost = Add(hero, "Ghost");
    readonly Sprite glowBehind = Add(hero, "Glow Behind", "revive_behind");
    readonly Sprite glowInFront = Add(hero, "Glow In Front", "revive_front");
    readonly Slumber slumber = new(hero.Object, hero.body, hero.Looks);
    Routine? rise;
    Hold? noPlay;
    Hold? noHud;
    Hold? noRestart;
    double canSleepAt;
    double wakesAt;
    int calls;

    /// <summary>Nobody can wake him.</summary>
    bool isDeaf;

    static LocationManager Places => LocationManager.Instance;

    static Sprite Add(Player hero, string name, string? subject = null)
    {
        var sprite = hero.Object.AddChild(name).Add(new Sprite());
        if (subject is not null)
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
        // Whatever becomes of him, nothing of this goes with him to another place.
        if (Places.currentLocation is { } place)
        {
            noPlay = GameManager.Instance.PlayHolds.Take(place);
            noHud = ScreenIngame.Instance.HiddenHolds.Take(place);
            noRestart = Places.RestartHolds.Take(place);
        }
        hero.Gestures.Fall(Facing);
        hero.body.ScaleTo(0, ShrinkSeconds).Ease(Ease.InBack).Delay(Gestures.FallSeconds + LieSeconds);
        hero.Call(Thud, Gestures.FallSeconds);
        hero.Call(Vanish, Gestures.FallSeconds + LieSeconds + ShrinkSeconds);
        GameManager.Instance.Die();
        Places.Grid.RemoveObjectFromPosition(hero.currentPosIndex, "");
        RaiseGhost();
    }

    /// <summary>1 is right.</summary>
    float Facing => -hero.spritesParent.LocalScale.X;

    void Thud()
    {
        hero.Looks.FallAsleep(speed: 0);
        Particles.Burst("enemy/Thud", hero.Object, Vector2.Zero, Extensions.GetSortingOrder(hero.currentPosIndex.y));
    }

    void EndFall()
    {
        hero.CancelCall(Thud);
        hero.CancelCall(Farewell);
        hero.CancelCall(Vanish);
    }

    void Vanish()
    {
        hero.body.IsActiveItself = false;
        GameManager.Instance.arrowAngle.Hide();
    }

    void RaiseGhost()
    {
        ghost.Picture = hero.Game.Pictures[hero.Looks.Ghost];
        ghost.UpdateSpriteDepth(hero.currentPosIndex.y, 10);
        (ghost.Object.LocalPosition, ghost.Object.LocalScale) = (Vector2.Zero, Vector2.Zero);
        ghost.Object.IsActiveItself = true;
        var start = Gestures.FallSeconds + LieSeconds;
        ghost.Object.ScaleTo(new Vector2(Facing, 1), 0.35f).Ease(Ease.OutBack).Delay(start);
        ghost.Object.MoveLocalYTo(GhostHeight, FloatSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo).Delay(start);
        hero.Call(Farewell, start);
    }

    void Farewell() => Particles.Burst("hero/Farewell", hero.Object, new Vector2(0, 0.4f), ghost.Order - 1);

    // ---- Rising again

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
        yield return Wait.Seconds(0.5f);

        Wake();
        DriftTo(Refuge.Near(hero.currentPosIndex));
        hero.Looks.Calm();
        hero.Game.Mixer.Play("player_revive", at: hero.Object.Position);
        Shine(glowBehind, 0);
        Shine(glowInFront, Extensions.layersDistance - 1);
        hero.body.IsActiveItself = true;
        hero.Gestures.Rest().LocalScale = Vector2.Zero;
        ghost.Object.ScaleTo(0, 0.15f).Ease(Ease.InBack).Delay(0.6f);
        yield return Wait.Seconds(0.9f);

        hero.body.ScaleTo(1, 0.1f).Ease(Ease.OutBack);
        TakeBackCell();
        var cell = hero.currentPosIndex;
        hero.RecoverHP();
        yield return Wait.Seconds(0.3f);

        InputManager.Instance.direction = Direction.None;
        harm.Reset();
        hero.dead = hero.isMoving = false;
        for (var i = 0; i < Blinks; i++)
        {
            hero.Looks.Show(false);
            yield return Wait.Seconds(BlinkSeconds);
            hero.Looks.Show(true);
            yield return Wait.Seconds(BlinkSeconds);
            if (i == Blinks / 2 - 1)
                EndDeath();
        }
        safe.Dispose();
        // Who comes back from a film looks round first, often where the same shot flies again.
        var end = hero.Game.Time.Game.Now + LookSeconds;
        yield return Wait.Until(() => hero.currentPosIndex != cell || hero.Game.Time.Game.Now >= end);
    }

    /// <summary>His ghost leads him there.</summary>
    void DriftTo(Vector2Int cell)
    {
        hero.currentPosIndex = cell;
        hero.nextMoveTarget = cell.Centre;
        hero.Object.MoveLocalTo(cell.Centre, DriftSeconds).Ease(Ease.InOutSine);
        hero.UpdatePlayerDepth();
        ghost.UpdateSpriteDepth(cell.y, 10);
    }

    /// <summary>Whoever has come there meanwhile makes room; beside a boss it is he who does.</summary>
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
        ghost.Object.IsActiveItself = false;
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

    // ---- Sleep

    public void Sleep(float time, bool forceSleep)
    {
        if (!forceSleep && (hero.sleeping || hero.invulnerable || hero.Game.Time.Game.Now < canSleepAt))
            return;
        if (harm.WardsOff(mayEvade: !forceSleep))
            return;

        hero.sleeping = true;
        // A race's times stay comparable.
        isDeaf = forceSleep || Places.currentLocation is { HitsCostTime: true };
        (wakesAt, calls) = (hero.Game.Time.Game.Now + time, 0);
        hero.Call(Unfreeze, time);
        slumber.Begin(hero.currentPosIndex.y);
    }

    /// <summary>The player calls him. Who is called again and again wakes sooner, unless he was struck down.</summary>
    public void Rouse()
    {
        if (isDeaf)
            return;
        IngameUI.Instance.AnimateCall(hero.Object.LocalPosition + Vector2.UnitY, isAwake: false);
        slumber.Stir(++calls);
        if (calls < CallsHeard)
            return;
        wakesAt -= SleepLostSeconds;
        hero.CancelCall(Unfreeze);
        hero.Call(Unfreeze, Math.Max(0, (float)(wakesAt - hero.Game.Time.Game.Now)));
    }

    /// <summary>The first of several wakes him.</summary>
    public void Unfreeze()
    {
        if (!hero.sleeping)
            return;
        if (calls > 0)
            IngameUI.Instance.AnimateCall(hero.Object.LocalPosition + Vector2.UnitY, isAwake: true);
        Wake();
        canSleepAt = hero.Game.Time.Game.Now + WideAwakeSeconds;
        slumber.WakeUp();
        hero.Fight.WakeUp();
    }

    void Wake()
    {
        hero.sleeping = false;
        hero.CancelCall(Unfreeze);
        slumber.Clear();
    }

    public void Reset()
    {
        rise?.Stop();
        EndFall();
        hero.dead = false;
        ghost.Object.KillTweens();
        Wake();
        EndDeath();
        LetPlayGoOn();
    }
}
