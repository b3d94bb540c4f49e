using Velmora.Characters;
using Velmora.Enemies;
using Velmora.UI;

namespace Velmora.Hero;

/// <summary>The hero's blows: he strikes by stepping into an enemy.</summary>
sealed class Fight(Player hero, Strength strength)
{
    const float CooldownSeconds = 1;

    /// <summary>The same after a blow that nobody has felt, but for races: their times stay comparable.</summary>
    const float VainSeconds = 0.5f;

    /// <summary>A blow that comes too early is tried again so soon, as long as the direction is held.</summary>
    const float RetrySeconds = 0.05f;

    const float BounceSeconds = 0.15f;
    const float BounceEndSeconds = 0.13f;

    /// <summary>After a kill he may go on a little before he has arrived.</summary>
    const float EarlySeconds = 0.02f;

    /// <summary>
    /// Seconds in which the player's thumb still believes the hero to be where a blow has thrown him back from.
    /// </summary>
    const float RiposteSeconds = 1.2f;

    /// <summary>Seconds from a blow until a player who has seen it presses the next key.</summary>
    const float ReactionSeconds = 0.25f;

    /// <summary>How large a blow is seen to land.</summary>
    const float PawImpact = 0.8f;
    const float SwordImpact = 1;
    const float CriticalImpact = 0.35f;

    bool isCoolingDown;
    double cooldownEnd;
    double lungeEnd;
    double knocksAgain;

    /// <summary>The side where the last blow has felled an enemy, and the moment by which every player has seen it.</summary>
    Direction felled = Direction.None;
    double felledSeen;
    Direction riposte = Direction.None;
    double riposteEnd;

    /// <summary>Steps that the hero doesn't make, whatever key is held.</summary>
    public Caution Caution { get; } = new(hero);

    public OwedBlow Owed { get; } = new(hero);
    public bool IsAttacking { get; private set; }
    public bool CanAttack => !isCoolingDown && !hero.Harm.IsDizzy;

    /// <summary>The hero can strike again within that time.</summary>
    public bool IsReadyWithin(float seconds) => !isCoolingDown || cooldownEnd < Now + seconds;

    /// <summary>The hero strikes that cell as soon as he can: he has been told so, or a key is still held.</summary>
    public bool Owes(Vector2Int cell) =>
        Owed.IsFor(cell) || hero.Gestures.HasDrawnBack && cell == hero.currentPosIndex + hero.Gestures.Drawn;

    /// <summary>
    /// A press too many, from before the player has seen that the enemy fell: it means the last blow, and no step beyond it.
    /// </summary>
    public bool IsStillToldOf(Direction towards) =>
        towards == felled && Now < felledSeen && Caution.IsUnhurried && !FindsEnemy(towards);

    double Now => hero.Game.Time.Game.Now;
    static LocationManager Places => LocationManager.Instance;
    static TargetMarker Marker => GameManager.Instance.playerTargetPos;

    /// <summary>The hero can strike at once, whatever went on.</summary>
    /// <param name="owes">He has been told to strike, and still does.</param>
    public void Reset(bool owes)
    {
        hero.CancelCall(EndCooldown);
        hero.CancelCall(EndAttack);
        IsAttacking = isCoolingDown = false;
        if (!owes)
            Owed.Forget();
        Relax();
        riposte = Direction.None;
    }

    // ---- His blows

    public void Attack(Direction towards, Enemy enemy)
    {
        if (!CanAttack || IsAttacking)
            return;
        IsAttacking = true;
        riposte = Direction.None;
        lungeEnd = Now + hero.currentMoveTime;
        Recover(CooldownSeconds);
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
            if (enemy is { isBoss: true, dead: false })
                IngameUI.Instance.AnimateTooEarly(hero.Object.LocalPosition + Vector2.UnitY);
            if (Caution.IsUnhurried)
                Recover(VainSeconds);
        }

        var isBarred = Caution.RememberBlow(hero.currentPosIndex + towards, isFree: enemy.dead);
        var isBeaten = enemy is { dead: true, isBoss: false };
        var goesOn = isBeaten && !isBarred && hero.FollowThrough(towards);
        if (goesOn)
            hero.Call(EndAttack, hero.recalculatedMoveTime - EarlySeconds);
        else
        {
            hero.Steps.Return(BounceSeconds);
            hero.Call(EndAttack, BounceEndSeconds);
        }
        if (isBeaten)
        {
            (felled, felledSeen) = (towards, Now + ReactionSeconds);
            Caution.RememberKill();
            EventManager.TriggerEvent(EventManager.PlayerKilledEnemy);
        }
        if (isFelt && Sword is not null && !hero.Harm.IsDizzy && !hero.dead)
            hero.Gestures.Cleave(towards, hero.currentMoveTime, goesOn);
    }

    /// <summary>Starts the time in which he can't strike again.</summary>
    void Recover(float seconds)
    {
        isCoolingDown = true;
        cooldownEnd = Now + seconds;
        hero.CancelCall(EndCooldown);
        hero.Call(EndCooldown, seconds);
    }

    /// <summary>
    /// An enemy that hides feels no blow. As long as the key is down the hero knocks now and then, and strikes as soon as it
    /// comes up.
    /// </summary>
    public void Knock(Direction towards, Enemy enemy)
    {
        if ((InputManager.Instance.IsNews || Now >= knocksAgain) && hero.BumpsInto(towards))
        {
            knocksAgain = Now + VainSeconds;
            enemy.Shrug();
        }
        if (Caution.IsUnhurried)
            hero.Steps.MoveAgain(RetrySeconds);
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

    /// <summary>The sound of a blow that is felt. Paws scratch.</summary>
    public static string SoundOf(PlayerEquipment? sword) =>
        sword is null ? "player_attack_scratch" : "player_attack_sword";

    static PlayerEquipment? Sword => PlayerEquipment.Sword(PlayerEquipmentManager.Instance.equippedAccessories);

    /// <summary>A key is held towards an enemy, but he can't strike yet: he tries again as soon as he can.</summary>
    public void AwaitBlow(Direction towards)
    {
        DrawBack(towards);
        hero.Steps.MoveAgain(RetrySeconds);
    }

    /// <summary>Everybody sees that the next blow is coming.</summary>
    void DrawBack(Direction towards)
    {
        var left = (float)(cooldownEnd - Now);
        if (!hero.Gestures.DrawBack(towards, left, delay: Math.Max((float)(lungeEnd - Now), 0)))
            return;
        hero.FaceDirectionNow(towards);
        hero.Looks.DrawBack();
        Marker.Close(hero.currentPosIndex + towards, left);
    }

    /// <summary>The hero stands at ease again: the blow for which he had drawn back doesn't come.</summary>
    void Relax()
    {
        if (!hero.Gestures.Relax())
            return;
        hero.Looks.StandStill();
        Marker.Hide();
    }

    /// <summary>An enemy was there a moment ago, so the blow meets air.</summary>
    /// <returns>Whether he stays: he meant to strike, not to step onto a trap.</returns>
    public bool ComesTooLate(Direction towards)
    {
        var cell = hero.currentPosIndex + towards;
        if (!Caution.IsTooLate(cell))
            return false;
        Swing(towards);
        if (!Caution.StaysOff(cell, hero.currentMoveTime))
            return false;
        IsAttacking = true;
        LungeInVain(towards);
        hero.Call(EndAttack, hero.currentMoveTime);
        return true;
    }

    void Swing(Direction towards)
    {
        hero.FaceDirectionNow(towards);
        ShowBlow((hero.currentPosIndex + towards).Centre, towards.ToVector2());
    }

    void LungeInVain(Direction towards)
    {
        hero.Gestures.Lunge(towards, hero.currentMoveTime);
        hero.Game.Mixer.Play("player_step_jump", at: hero.Object.Position);
    }

    public bool FindsEnemy(Direction towards) => EnemyAt(towards) is { isHidden: false };

    public Enemy? EnemyAt(Direction towards) => Places.Grid.ThingAt<Enemy>(hero.currentPosIndex + towards);

    /// <summary>
    /// A blow was asked for that he can't strike yet. It comes as soon as he can: no rhythm of taps is slower than a held key.
    /// </summary>
    public void Miss(Direction towards)
    {
        Owed.Ask(towards);
        if (hero.sleeping)
            return;
        DrawBack(towards);
        hero.Game.Mixer.Play("player_step_jump", at: hero.Object.Position);
    }

    public void ForgetMiss()
    {
        Owed.Forget();
        Relax();
    }

    /// <summary>The player holds no key any more.</summary>
    public void LetGo()
    {
        if (!Owed.Keep(hero.Gestures.Drawn))
            Relax();
    }

    /// <summary>
    /// The side of an enemy whose blow has thrown him back, if one step has led him there again: that step was meant to be a
    /// blow. Else None.
    /// </summary>
    public Direction Riposte =>
        Now < riposteEnd && hero.lastMoveDirection == riposte.ToVector2() && FindsEnemy(riposte)
            ? riposte
            : Direction.None;

    /// <summary>An enemy on that side throws the hero back.</summary>
    public void ExpectRiposte(Direction towards) => (riposte, riposteEnd) = (towards, Now + RiposteSeconds);

    /// <summary>The hero has come to after a hit. What he was told before still counts.</summary>
    public void GoOn()
    {
        hero.isMoving = false;
        AskForDirection();
        StrikeOwed();
        hero.MoveAgain();
    }

    /// <summary>The same after his sleep.</summary>
    public void WakeUp()
    {
        if (CanAttack && OwedBlow.Outlasts && StrikeOwed())
            hero.Steps.FollowWish();
        else
            hero.MoveAgain();
    }

    void EndCooldown()
    {
        isCoolingDown = false;
        AskForDirection();
        if (hero.sleeping && OwedBlow.Outlasts)
            return;
        var towards = Owed.Towards;
        if (StrikeOwed())
        {
            if (!hero.isMoving)
                hero.Steps.FollowWish();
            return;
        }
        if (hero.sleeping)
            return;
        if (towards == Direction.None || hero.isMoving)
        {
            hero.Looks.Glint();
            return;
        }
        Swing(towards);
        LungeInVain(towards);
    }

    /// <returns>Whether somebody is there.</returns>
    bool StrikeOwed()
    {
        var towards = Owed.Take();
        Relax();
        if (towards == Direction.None)
            return false;
        hero.Steps.Wish = towards;
        return true;
    }

    void EndAttack()
    {
        IsAttacking = false;
        hero.isMoving = false;
        AskForDirection();
    }

    /// <summary>A key that is still held counts anew.</summary>
    static void AskForDirection() => InputManager.Instance.direction = Direction.None;
}
