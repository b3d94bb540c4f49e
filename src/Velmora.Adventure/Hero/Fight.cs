using Velmora.Bosses;
using Velmora.Enemies;
using Velmora.UI;

namespace Velmora.Hero;

/// <summary>The hero's blows: he strikes by stepping into an enemy.</summary>
sealed class Fight(Player hero, Strength strength)
{
    const float CooldownSeconds = 1;

    /// <summary>
    /// The cooldown after a blow that nobody has felt. In races it is the usual one, so that their times stay
    /// comparable.
    /// </summary>
    const float VainSeconds = 0.5f;

    /// <summary>Seconds until a blow that comes too early is tried again, as long as the direction is held.</summary>
    const float RetrySeconds = 0.05f;

    /// <summary>How long the hero takes back to his cell after a blow.</summary>
    const float BounceSeconds = 0.15f;

    /// <summary>Seconds after such a blow until the hero can act, a little before he is back.</summary>
    const float BounceEndSeconds = 0.13f;

    /// <summary>After a kill the hero can act this much before he has reached the freed cell.</summary>
    const float EarlySeconds = 0.02f;

    bool isCoolingDown;

    /// <summary>The moment from which on the hero can strike again.</summary>
    double cooldownEnd;

    /// <summary>The moment until which the last blow moves the hero's body.</summary>
    double lungeEnd;

    /// <summary>The moment from which on the hero knocks again at an enemy that hides.</summary>
    double nextKnock;

    /// <summary>Keeps the hero from stepping into danger, whatever key is held.</summary>
    public Caution Caution { get; } = new(hero);

    public OwedBlow Owed { get; } = new(hero);
    public Weapon Weapon { get; } = new(hero);
    public LastFoes Foes { get; } = new(hero);
    public bool IsAttacking { get; private set; }
    public bool CanAttack => !isCoolingDown && !hero.Harm.IsDizzy;

    /// <summary>Tells whether the hero can strike again within that time.</summary>
    public bool IsReadyWithin(float seconds) => !isCoolingDown || cooldownEnd < Now + seconds;

    /// <summary>
    /// Tells whether the hero will strike that cell as soon as he can, because the player has asked for it or still
    /// holds the key.
    /// </summary>
    public bool Owes(Vector2Int cell) =>
        Owed.IsFor(cell) || hero.Gestures.HasDrawnBack && cell == hero.currentPosIndex + hero.Gestures.Drawn;

    public bool FindsEnemy(Direction towards) => EnemyAt(towards) is { isHidden: false };

    public Enemy? EnemyAt(Direction towards) => Places.Grid.ThingAt<Enemy>(hero.currentPosIndex + towards);

    double Now => hero.Game.Time.Game.Now;
    static LocationManager Places => LocationManager.Instance;
    static TargetMarker Marker => GameManager.Instance.playerTargetPos;

    /// <summary>Ends blows and cooldowns, so that the hero can strike at once.</summary>
    /// <param name="owes">Whether a blow that the player has asked for still counts.</param>
    public void Reset(bool owes)
    {
        hero.CancelCall(EndCooldown);
        hero.CancelCall(EndAttack);
        isCoolingDown = false;
        IsAttacking = false;
        if (!owes)
            Owed.Forget();
        Relax();
        Foes.ForgetRiposte();
    }

    // ---- Blows

    public void Attack(Direction towards, Enemy enemy)
    {
        if (!CanAttack || IsAttacking)
            return;
        IsAttacking = true;
        Foes.ForgetRiposte();
        lungeEnd = Now + hero.currentMoveTime;
        StartCooldown(CooldownSeconds);
        hero.StopStep();
        hero.FaceDirectionNow(towards);
        hero.Gestures.Lunge(towards, hero.currentMoveTime);
        hero.PlayMoveAnimation(1);

        var isFelt = Hit(enemy, towards);
        var isBeaten = enemy is { dead: true, isBoss: false };
        var goesOn = StepOverOrReturn(enemy, towards, isBeaten);
        if (isBeaten)
        {
            Foes.RememberFelled(towards);
            Caution.RememberKill();
            EventManager.TriggerEvent(EventManager.PlayerKilledEnemy);
        }
        if (isFelt && Weapon.IsSword && !hero.Harm.IsDizzy && !hero.dead)
            hero.Gestures.Cleave(towards, hero.currentMoveTime, goesOn);
    }

    /// <returns>Whether the enemy has felt the blow.</returns>
    bool Hit(Enemy enemy, Direction towards)
    {
        var way = towards.ToVector2();
        var isCritical = strength.WillDealCriticalDamage();
        Weapon.Swing((hero.currentPosIndex + towards).Centre, way);
        var isFelt = enemy.ReceiveAttack(way, isCritical ? 2 : 1, isCritical);
        if (isFelt)
            Weapon.ShowImpact(enemy, towards, isCritical);
        else
            GlanceOff(enemy, towards);
        return isFelt;
    }

    /// <summary>Throws the hero back after a blow that the enemy hasn't felt. He can strike again sooner.</summary>
    void GlanceOff(Enemy enemy, Direction towards)
    {
        hero.Gestures.Recoil(towards, hero.currentMoveTime);
        hero.Clash(towards);
        enemy.Shrug();
        if (enemy is Boss { dead: false } boss)
            IngameUI.Instance.AnimateTooEarly(enemy.Object.LocalPosition + boss.AboveAlert);
        if (Caution.IsUnhurried)
            StartCooldown(VainSeconds);
    }

    /// <summary>Lets the hero step onto the cell of a beaten enemy, or return to his own.</summary>
    /// <returns>Whether the hero steps on.</returns>
    bool StepOverOrReturn(Enemy enemy, Direction towards, bool isBeaten)
    {
        var isBarred = Caution.RememberBlow(hero.currentPosIndex + towards, isFree: enemy.dead);
        // A player who taps an enemy has asked for a blow, and not for a step.
        var isTapped = Caution.IsUnhurried && InputManager.Instance.IsLedByTap;
        if (isBeaten && !isBarred && !isTapped && hero.FollowThrough(towards))
        {
            hero.Call(EndAttack, hero.recalculatedMoveTime - EarlySeconds);
            return true;
        }
        hero.Steps.Return(BounceSeconds);
        hero.Call(EndAttack, BounceEndSeconds);
        return false;
    }

    void EndAttack()
    {
        IsAttacking = false;
        hero.isMoving = false;
        AskForDirection();
    }

    /// <summary>Starts the cooldown, in which the hero can't strike.</summary>
    void StartCooldown(float seconds)
    {
        isCoolingDown = true;
        cooldownEnd = Now + seconds;
        hero.CancelCall(EndCooldown);
        hero.Call(EndCooldown, seconds);
    }

    /// <summary>Strikes at an empty cell, if an enemy was there a moment ago.</summary>
    /// <returns>Whether the hero stays where he is, because the empty cell is dangerous.</returns>
    public bool StrikeTooLate(Direction towards)
    {
        var cell = hero.currentPosIndex + towards;
        var isTooLate = Caution.IsTooLate(cell);
        Caution.ForgetLostCell();
        if (!isTooLate)
            return false;
        Swing(towards);
        if (!Caution.TryStayOff(cell, hero.currentMoveTime))
            return false;
        IsAttacking = true;
        LungeInVain(towards);
        hero.Call(EndAttack, hero.currentMoveTime);
        return true;
    }

    void Swing(Direction towards)
    {
        hero.FaceDirectionNow(towards);
        Weapon.Swing((hero.currentPosIndex + towards).Centre, towards.ToVector2());
    }

    void LungeInVain(Direction towards)
    {
        hero.Gestures.Lunge(towards, hero.currentMoveTime);
        hero.Game.Mixer.Play("player_step_jump", at: hero.Object.Position);
    }

    // ---- Enemies that the hero can't strike yet

    /// <summary>
    /// Runs into an enemy that hides and feels no blow. While the key is held, the hero knocks now and then, and
    /// strikes as soon as the enemy comes up.
    /// </summary>
    public void Knock(Direction towards, Enemy enemy)
    {
        if ((InputManager.Instance.IsNews || Now >= nextKnock) && hero.TryBump(towards))
        {
            nextKnock = Now + VainSeconds;
            enemy.Shrug();
        }
        if (Caution.IsUnhurried)
            hero.Steps.MoveAgain(RetrySeconds);
    }

    /// <summary>
    /// Prepares a blow that the hero can't strike yet, and tries again soon, because a key is held towards the enemy.
    /// </summary>
    public void AwaitBlow(Direction towards)
    {
        DrawBack(towards);
        hero.Steps.MoveAgain(RetrySeconds);
    }

    /// <summary>Makes the hero draw back, so that the player sees the next blow coming.</summary>
    void DrawBack(Direction towards)
    {
        var left = (float)(cooldownEnd - Now);
        if (!hero.Gestures.DrawBack(towards, left, delay: Math.Max((float)(lungeEnd - Now), 0)))
            return;
        hero.FaceDirectionNow(towards);
        hero.Looks.DrawBack();
        Marker.Close(hero.currentPosIndex + towards, left);
    }

    /// <summary>Ends the hero's pose for a blow that doesn't come.</summary>
    void Relax()
    {
        if (!hero.Gestures.Relax())
            return;
        hero.Looks.StandStill();
        Marker.Hide();
    }

    /// <summary>Ends the hero's pose when the player holds no key any more, unless the blow still counts.</summary>
    public void LetGo()
    {
        if (!Owed.Keep(hero.Gestures.Drawn))
            Relax();
    }

    // ---- Blows that the player has asked for too early

    /// <summary>
    /// Notes a blow that the player asks for before the hero can strike. It comes as soon as he can, so tapping is
    /// never slower than holding a key.
    /// </summary>
    public void OweBlow(Direction towards)
    {
        Owed.Ask(towards);
        if (hero.sleeping)
            return;
        DrawBack(towards);
        hero.Game.Mixer.Play("player_step_jump", at: hero.Object.Position);
    }

    public void ForgetOwedBlow()
    {
        Owed.Forget();
        Relax();
    }

    /// <summary>Goes on after a hit. What the player has asked for before still counts.</summary>
    public void GoOn()
    {
        hero.isMoving = false;
        AskForDirection();
        StrikeOwed();
        hero.MoveAgain();
    }

    /// <summary>Goes on after the hero's sleep. What the player has asked for before still counts.</summary>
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

    /// <returns>Whether there is an enemy to strike.</returns>
    bool StrikeOwed()
    {
        var towards = Owed.Take();
        Relax();
        if (towards == Direction.None)
            return false;
        hero.Steps.Wish = towards;
        return true;
    }

    /// <summary>Forgets the current direction, so that a key that is still held counts as a new press.</summary>
    static void AskForDirection() => InputManager.Instance.direction = Direction.None;
}
