using Velmora.Characters;
using Velmora.Enemies;
using Velmora.Props;
using Velmora.UI;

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
    public const float SafeSeconds = 0.5f;

    /// <summary>Thrown back, he is no longer where the player's thumb believes him to be for so long.</summary>
    const float RiposteSeconds = 1.2f;

    /// <summary>How large a blow is seen to land.</summary>
    const float PawImpact = 0.8f;
    const float SwordImpact = 1;
    const float CriticalImpact = 0.35f;

    /// <summary>A press that was there before a blow is heard before it, if he can follow it so soon.</summary>
    const float NarrowSeconds = 0.15f;

    readonly HeartsLeft heartsLeft = new(hero, strength);
    bool isCoolingDown;
    bool isSafe;
    Direction missed = Direction.None;
    Direction riposte = Direction.None;
    double riposteEnd;
    double cooldownEnd;

    Blow? coming;

    /// <summary>What he doesn't do, whatever key is held.</summary>
    public Caution Caution { get; } = new(hero);
    public bool IsAttacking { get; private set; }
    public bool IsDizzy { get; private set; }
    public bool CanAttack => !isCoolingDown && !IsDizzy;

    /// <summary>He can strike before that, if he doesn't hesitate.</summary>
    public bool IsReadyWithin(float seconds) => !isCoolingDown || cooldownEnd < hero.Game.Time.Game.Now + seconds;

    /// <summary>He has been told to strike there, and does as soon as he can.</summary>
    public bool Owes(Direction towards) => missed == towards;

    static LocationManager Places => LocationManager.Instance;
    static TargetMarker Marker => GameManager.Instance.playerTargetPos;

    /// <summary>Rested and unhurt, whatever went on.</summary>
    public void Reset()
    {
        foreach (var end in (Action[])[EndCooldown, EndAttack, EndDizziness, EndSafety, Land])
            hero.CancelCall(end);
        coming = null;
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
        cooldownEnd = hero.Game.Time.Game.Now + CooldownSeconds;
        hero.StopStep();
        hero.FaceDirectionNow(towards);
        hero.Gestures.Lunge(towards, hero.currentMoveTime);
        hero.PlayMoveAnimation(1);

        var way = towards.ToVector2();
        var isCritical = strength.WillDealCriticalDamage();
        ShowBlow((hero.currentPosIndex + towards).Centre, way);
        var isFelt = enemy.ReceiveAttack(way, isCritical ? 2 : 1, isCritical);
        if (isFelt)
        {
            ShowImpact(enemy, towards, isCritical);
        }
        else
        {
            hero.Gestures.Recoil(towards, hero.currentMoveTime);
            hero.Clash(towards);
            enemy.Shrug();
        }

        var isBarred = Caution.RememberBlow(hero.currentPosIndex + towards, isFree: enemy.dead);
        var goesOn = enemy is { dead: true, isBoss: false } && !isBarred && hero.FollowThrough(towards);
        if (goesOn)
        {
            hero.Call(EndAttack, hero.recalculatedMoveTime - EarlySeconds);
            Caution.RememberKill();
            EventManager.TriggerEvent(EventManager.PlayerKilledEnemy);
        }
        else
        {
            hero.Steps.Return(BounceSeconds);
            hero.Call(EndAttack, BounceEndSeconds);
        }
        if (isFelt && Sword is not null && !IsDizzy && !hero.dead)
            hero.Gestures.Cleave(towards, hero.currentMoveTime, goesOn);
    }

    /// <summary>Paws leave a star. A sword leaves a line, and two halves of whom it has beaten.</summary>
    void ShowImpact(Enemy enemy, Direction towards, bool isCritical)
    {
        var (cell, way) = (hero.currentPosIndex + towards, towards.ToVector2());
        var isCut = Sword is not null;
        var size = (isCut ? SwordImpact : PawImpact) + (isCritical ? CriticalImpact : 0);
        Places.ImpactEffect(cell.Centre, way, size, isCut);
        if (isCut && enemy is { dead: true, isBoss: false })
            enemy.FallInTwo(way);
        hero.Game.Mixer.Play(SoundOf(Sword), at: hero.Object.Position, delay: isCritical ? 0.08f : 0);
    }

    public void ShowBlow(Vector2 place, Vector2 way) => hero.Looks.Strike(Sword, place, way);

    /// <summary>A blow that is felt. Paws scratch.</summary>
    public static string SoundOf(PlayerEquipment? sword) =>
        sword is null ? "player_attack_scratch" : "player_attack_sword";

    static PlayerEquipment? Sword => PlayerEquipment.Sword(PlayerEquipmentManager.Instance.equippedAccessories);

    /// <summary>Everybody sees that the next blow is coming.</summary>
    public void DrawBack(Direction towards)
    {
        var left = (float)(cooldownEnd - hero.Game.Time.Game.Now);
        var lunge = left - CooldownSeconds + hero.currentMoveTime;
        if (!hero.Gestures.DrawBack(towards, left, delay: Math.Max(lunge, 0)))
            return;
        hero.FaceDirectionNow(towards);
        hero.Looks.DrawBack();
        Marker.Show(hero.currentPosIndex + towards, left);
    }

    /// <summary>The blow doesn't come.</summary>
    void Relax()
    {
        if (!hero.Gestures.Relax())
            return;
        hero.Looks.StandStill();
        Marker.Hide();
    }

    /// <summary>Somebody was there a moment ago, so the blow meets air.</summary>
    /// <returns>Whether he stays: he meant to strike, not to step onto a trap.</returns>
    public bool ComesTooLate(Direction towards)
    {
        var cell = hero.currentPosIndex + towards;
        if (!Caution.IsTooLate(cell))
            return false;
        hero.FaceDirectionNow(towards);
        ShowBlow(cell.Centre, towards.ToVector2());
        if (!Caution.StaysOff(cell, hero.currentMoveTime))
            return false;
        IsAttacking = true;
        hero.Gestures.Lunge(towards, hero.currentMoveTime);
        hero.Game.Mixer.Play("player_step_jump", at: hero.Object.Position);
        hero.Call(EndAttack, hero.currentMoveTime);
        return true;
    }

    public bool FindsEnemy(Direction towards) =>
        Places.Grid.ThingAt<Enemy>(hero.currentPosIndex + towards) is { isHidden: false };

    /// <summary>He hasn't recovered yet. As soon as he has, he strikes: no rhythm of taps is slower than a held key.</summary>
    public void Miss(Direction towards)
    {
        missed = towards;
        DrawBack(towards);
        hero.Game.Mixer.Play("player_step_jump", at: hero.Object.Position);
    }

    public void ForgetMiss()
    {
        missed = Direction.None;
        Relax();
    }

    /// <summary>No key is held any more. A blow that he still owes comes all the same.</summary>
    public void LetGo()
    {
        if (missed == Direction.None)
            Relax();
    }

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
        if (WantsMissed())
        {
            if (!hero.isMoving)
                hero.Steps.FollowWish();
        }
        else if (!hero.sleeping)
            hero.Looks.Glint();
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

    /// <param name="Cell">On which it finds him.</param>
    readonly record struct Blow(
        Vector2 Direction,
        string Origin,
        IStriker? Attacker,
        float SafeSeconds,
        Vector2Int Cell
    );

    public bool ReceiveAttack(Vector2 dir, string attackOrigin, IStriker? attacker, float safeSeconds)
    {
        if (coming is not null)
            return false;
        var blow = new Blow(dir, attackOrigin, attacker, safeSeconds, hero.currentPosIndex);
        if (!Caution.IsUnhurried || !HasPressed)
            return Suffer(blow);
        coming = blow;
        hero.Call(Land, NarrowSeconds);
        return false;
    }

    /// <summary>Somebody needs his cell at once.</summary>
    public bool GiveWay(Vector2 dir, string attackOrigin) =>
        Suffer(new Blow(dir, attackOrigin, Attacker: null, SafeSeconds, hero.currentPosIndex));

    /// <summary>The player has already said what he wants, and is about to be heard.</summary>
    bool HasPressed =>
        hero.Steps.HasWish
        || InputManager.Instance.IsAboutToTell
        || (missed != Direction.None && IsReadyWithin(NarrowSeconds));

    void Land()
    {
        if (coming is not { } blow)
            return;
        coming = null;
        if (hero.currentPosIndex == blow.Cell && blow.Attacker is not Enemy { dead: true })
            Suffer(blow);
        else if (!hero.dead)
            IngameUI.Instance.AnimateEvasion(hero.Object.LocalPosition + Vector2.UnitY);
    }

    bool Suffer(Blow blow)
    {
        var (dir, attackOrigin, attacker, safeSeconds, _) = blow;
        if (isSafe || hero.invulnerable || hero.dead || WardsOff(mayEvade: true))
            return false;

        Places.hpLost++;
        Caution.RememberHit();
        hero.Game.Mixer.Play("player_damage", at: hero.Object.Position);
        LoseControl(DizzySeconds, safeSeconds);
        if (!hero.invencible)
        {
            strength.Hearts--;
            heartsLeft.Show(PortraitOf(attacker));
        }
        Wince();
        if (dir != Vector2.Zero)
            Places.WoundEffect(hero.currentPosIndex.Centre, dir);
        CameraController.Shake(duration: 0.08f, amount: 2.5f);

        var isPushed = Push(dir);
        if (isPushed)
            (riposte, riposteEnd) = ((-dir).ToDirection(), hero.Game.Time.Game.Now + RiposteSeconds);
        if (strength.Hearts == 0)
        {
            (hero.causeOfDeath, hero.beatenBy) = (attackOrigin, PortraitOf(attacker));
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
            boosts.LendShield(false);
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
        // With his back to a wall he still stands before the enemy, and still owes him a blow.
        var owed = Caution.IsUnhurried ? missed : Direction.None;
        Reset();
        missed = owed;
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

    /// <summary>What has no picture of its own is a boss's: its sign is known from its bar.</summary>
    Picture? PortraitOf(IStriker? attacker) =>
        attacker?.Portrait ?? (Places.currentStage is { bossStage: true } ? hero.Game.Pictures["icons/skull"] : null);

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
        if (Places.Grid.ThingAt<DestructibleProp>(cell) is { } prop)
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
