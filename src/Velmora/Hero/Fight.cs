using Velmora.Dungeon;
using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Hero;

/// <summary>He strikes by stepping into an enemy. Whatever hurts him ends here, too.</summary>
sealed class Fight(Player hero, Strength strength, Boosts boosts)
{
    const float CooldownSeconds = 1;

    const float BounceSeconds = 0.15f;
    const float BounceEndSeconds = 0.13f;

    /// <summary>After a kill he may go on a little before he has arrived.</summary>
    const float EarlySeconds = 0.02f;

    /// <summary>After a hit he has no control for a moment, and nothing hurts him for a little longer.</summary>
    const float DizzySeconds = 0.2f;
    const float SafeSeconds = 0.5f;

    /// <summary>Thrown back, he is no longer where the player's thumb believes him to be for so long.</summary>
    const float RiposteSeconds = 1.2f;

    /// <summary>Where the player looks in a fight, what is left has to be seen; the HUD is far away.</summary>
    const float HeartsSeconds = 1.5f;
    const float HeartsHeight = 1.45f;
    const float HeartsBelow = -0.3f;

    readonly HealthHud hearts = hero.Object.AddChild("Hearts").Add(new HealthHud(0));
    bool isCoolingDown;
    bool isSafe;
    Direction missed = Direction.None;
    Direction riposte = Direction.None;
    double riposteEnd;

    public bool IsAttacking { get; private set; }
    public bool IsDizzy { get; private set; }
    public bool CanAttack => !isCoolingDown && !IsDizzy;

    static LocationManager Places => LocationManager.Instance;

    /// <summary>Rested and unhurt, whatever went on.</summary>
    public void Reset()
    {
        foreach (var end in (Action[])[EndCooldown, EndAttack, EndDizziness, EndSafety])
            hero.CancelCall(end);
        IsAttacking = IsDizzy = isCoolingDown = isSafe = false;
        ForgetMiss();
        riposte = Direction.None;
    }

    // ---- His blows

    public void Attack(Direction towards, Enemy enemy)
    {
        if (!CanAttack || IsAttacking)
            return;
        IsAttacking = isCoolingDown = true;
        riposte = Direction.None;
        hero.Call(EndCooldown, CooldownSeconds);
        hero.StopStep();
        hero.FaceDirectionNow(towards);
        hero.Gestures.Lunge(towards, hero.currentMoveTime);
        hero.PlayMoveAnimation(1);

        var way = towards.ToVector2();
        var isCritical = strength.WillDealCriticalDamage();
        if (enemy.ReceiveAttack(way, isCritical ? 2 : 1, isCritical))
        {
            Places.AttackEffect((hero.currentPosIndex + towards).Centre, way);
            hero.Game.Mixer.Play("player_attack_scratch", at: hero.Object.Position, delay: isCritical ? 0.08f : 0);
        }

        if (enemy is { dead: true, isBoss: false } && hero.FollowThrough(towards))
        {
            hero.Call(EndAttack, hero.recalculatedMoveTime - EarlySeconds);
            EventManager.TriggerEvent(EventManager.PlayerKilledEnemy);
        }
        else
        {
            hero.Steps.Return(BounceSeconds);
            hero.Call(EndAttack, BounceEndSeconds);
        }
    }

    public bool FindsEnemy(Direction towards) =>
        Places.Grid.GetAboveFloorId(hero.currentPosIndex + towards) == TileCodes.ENEMY;

    /// <summary>He hasn't recovered yet. As soon as he has, he strikes: no rhythm of taps is slower than a held key.</summary>
    public void Miss(Direction towards)
    {
        missed = towards;
        hero.FaceDirectionNow(towards);
        hero.AnimatePlayerTarget();
        hero.Game.Mixer.Play("player_step_jump", at: hero.Object.Position);
    }

    public void ForgetMiss() => missed = Direction.None;

    /// <summary>
    /// A blow has thrown him back, and one step has led him to whoever struck it: that step was meant to be a blow. Else None.
    /// </summary>
    public Direction Riposte =>
        hero.Game.Time.Game.Now < riposteEnd && hero.lastMoveDirection == riposte.ToVector2() && FindsEnemy(riposte)
            ? riposte
            : Direction.None;

    void EndCooldown()
    {
        isCoolingDown = false;
        AskForDirection();
        if (WantsMissed() && !hero.isMoving)
            hero.Steps.FollowWish();
    }

    /// <summary>Who has stepped aside meanwhile is not followed.</summary>
    bool WantsMissed()
    {
        var isThere = missed != Direction.None && FindsEnemy(missed);
        if (isThere)
            hero.Steps.Wish = missed;
        ForgetMiss();
        return isThere;
    }

    void EndAttack()
    {
        IsAttacking = false;
        hero.isMoving = false;
        AskForDirection();
    }

    // ---- What hurts him

    public bool ReceiveAttack(Vector2 dir, string attackOrigin, GridThing? attacker)
    {
        if (isSafe || hero.invulnerable || hero.dead || WardsOff(mayEvade: true))
            return false;

        Places.hpLost++;
        hero.Game.Mixer.Play("player_damage", at: hero.Object.Position);
        LoseControl(DizzySeconds, SafeSeconds);
        if (!hero.invencible)
        {
            strength.Hearts--;
            ShowHearts();
        }
        Wince();
        CameraController.Shake(duration: 0.08f, amount: 2.5f);

        var isPushed = Push(dir);
        if (isPushed)
            (riposte, riposteEnd) = ((-dir).ToDirection(), hero.Game.Time.Game.Now + RiposteSeconds);
        if (strength.Hearts == 0)
        {
            (hero.causeOfDeath, hero.beatenBy) = (attackOrigin, attacker?.Portrait);
            hero.Die();
        }
        return isPushed;
    }

    public void KnockbackAndStun(Vector2 dir)
    {
        if (hero.isInsideMinecart)
            return;
        LoseControl(SafeSeconds, SafeSeconds);
        Push(dir);
    }

    /// <summary>His shield takes it, or he is quick enough.</summary>
    public bool WardsOff(bool mayEvade)
    {
        var above = hero.Object.LocalPosition + Vector2.UnitY;
        if (boosts.shieldBoostDungeonEnabled)
        {
            boosts.Set(DungeonManager.BoostType.Shield, enabled: false);
            IngameUI.Instance.AnimateBlocked(above);
            return true;
        }
        if (!mayEvade || !strength.WillEvadeAttack())
            return false;
        IngameUI.Instance.AnimateEvasion(above);
        return true;
    }

    void LoseControl(float dizzySeconds, float safeSeconds)
    {
        Reset();
        hero.Steps.CancelNext();
        IsDizzy = isSafe = true;
        hero.Call(EndDizziness, dizzySeconds);
        hero.Call(EndSafety, safeSeconds);
    }

    void EndDizziness()
    {
        IsDizzy = false;
        hero.isMoving = false;
        AskForDirection();
        WantsMissed();
        hero.MoveAgain();
    }

    void EndSafety() => isSafe = false;

    void ShowHearts()
    {
        hearts.MakeRoom(strength.MostHearts);
        // In the face of an enemy behind him they would look like its eyes.
        var height =
            FindsEnemy(Direction.Up) ? HeartsBelow
            : hero.mountEnabled ? HeartsHeight + Looks.SeatHeight
            : HeartsHeight;
        hearts.Object.LocalPosition = new Vector2(0, height);
        hearts.UpdateDepth(hero.currentPosIndex.y + 3);
        hearts.UpdateHp(strength.Hearts);
        hero.CancelCall(hearts.Fold);
        hero.Call(hearts.Fold, HeartsSeconds);
    }

    void Wince()
    {
        // Who sleeps keeps his eyes shut.
        if (!hero.sleeping)
            hero.Looks.Wince();
        foreach (var sprite in hero.sprites)
            sprite.FlashTo(1, 0.125f).Repeat(Loop.Yoyo, 2);
        hero.Gestures.Shrink();
    }

    /// <returns>Whether he landed on the next cell.</returns>
    bool Push(Vector2 dir)
    {
        if (dir == Vector2.Zero)
            return false;
        var cell = hero.currentPosIndex + dir.ToDirection();
        if (!CanLandOn(cell))
        {
            hero.Gestures.Stagger(dir);
            return false;
        }
        if (Places.Grid.GetAboveFloorTransform(cell)?.Get<DestructibleProp>() is { } prop)
            prop.Hit(isPlayer: true, delay: 0);
        hero.Steps.Go(cell, dir);
        return true;
    }

    static bool CanLandOn(Vector2Int cell) =>
        (Places.Grid.AboveFloorIsEmpty(cell) || Places.Grid.GetAboveFloorId(cell) == TileCodes.DESTRUCTIBLE_PROP)
        && Places.Grid.GetFloorId(cell) != TileCodes.DOOR;

    /// <summary>What is held counts anew.</summary>
    static void AskForDirection() => InputManager.Instance.direction = Direction.None;
}
