using Velmora.Enemies;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.Hero;

/// <summary>Blows at the hero end here: he may be safe, evade them, lose a heart, or be pushed away.</summary>
sealed class Harm(Player hero, Strength strength, Boosts boosts)
{
    /// <summary>After a hit he has no control for a moment, and nothing hurts him for a little longer.</summary>
    const float DizzySeconds = 0.2f;
    public const float SafeSeconds = 0.5f;

    /// <summary>The same for whoever was thrown where the next blow is about to fall: he has to get away first.</summary>
    const float AwaySeconds = 1;

    /// <summary>A press that was there before a blow is heard before it, if he can follow it so soon.</summary>
    const float NarrowSeconds = 0.15f;

    readonly HeartsLeft heartsLeft = new(hero, strength);
    readonly Culprit culprit = new(hero);
    bool isSafe;
    Blow? coming;

    /// <summary>The hero has no control of himself.</summary>
    public bool IsDizzy { get; private set; }

    static LocationManager Places => LocationManager.Instance;

    public void SetOrder(int order) => heartsLeft.SetOrder(order);

    /// <summary>The hero is unhurt and rested, whatever went on.</summary>
    /// <param name="owesBlow">He has been told to strike, and still does.</param>
    public void Reset(bool owesBlow = false)
    {
        hero.CancelCall(EndDizziness);
        hero.CancelCall(EndSafety);
        hero.CancelCall(Land);
        coming = null;
        IsDizzy = isSafe = false;
        hero.Fight.Reset(owesBlow);
    }

    /// <param name="Cell">The cell on which the blow finds him.</param>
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

    /// <summary>The hero has stepped into a danger himself: no later press takes that back.</summary>
    public void WalkInto(Vector2 dir, string attackOrigin, IStriker attacker) =>
        Suffer(new Blow(dir, attackOrigin, attacker, SafeSeconds, hero.currentPosIndex));

    /// <summary>An attacker needs the hero's cell at once.</summary>
    public bool GiveWay(Vector2 dir, string attackOrigin) =>
        Suffer(new Blow(dir, attackOrigin, Attacker: null, AwaySeconds, hero.currentPosIndex));

    /// <summary>The player has already said what he wants, and is about to be heard.</summary>
    bool HasPressed =>
        hero.Steps.HasWish || InputManager.Instance.IsAboutToTell || hero.Fight.Owed.ComesWithin(NarrowSeconds);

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
        hero.Fight.Caution.RememberHit();
        hero.Game.Mixer.Play("player_damage", at: hero.Object.Position);
        LoseControl(DizzySeconds, safeSeconds);
        if (!hero.invencible)
        {
            strength.Hearts--;
            if (PortraitOf(attacker) is { } portrait && (strength.Hearts == 0 || !IsObvious(attacker)))
                culprit.Show(portrait, isLast: strength.Hearts == 0);
        }
        Wince();
        if (dir != Vector2.Zero)
            Places.WoundEffect(hero.currentPosIndex.Centre, dir);
        CameraController.Shake(duration: 0.08f, amount: 2.5f);

        var isPushed = Push(dir);
        if (isPushed)
        {
            hero.Fight.ExpectRiposte((-dir).ToDirection());
            if (Caution.IsUnhurried && Caution.IsThreatened(hero.currentPosIndex))
                StaySafe(Math.Max(safeSeconds, AwaySeconds));
        }
        if (!hero.invencible)
            heartsLeft.Show();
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

    /// <summary>A shield takes the blow, or the hero is quick enough.</summary>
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
        Reset(owesBlow: OwedBlow.Outlasts);
        hero.Steps.CancelNext();
        IsDizzy = true;
        hero.Call(EndDizziness, dizzySeconds);
        StaySafe(safeSeconds);
    }

    void StaySafe(float seconds)
    {
        isSafe = true;
        hero.CancelCall(EndSafety);
        hero.Call(EndSafety, seconds);
    }

    void EndDizziness()
    {
        IsDizzy = false;
        hero.Fight.GoOn();
    }

    void EndSafety() => isSafe = false;

    /// <summary>The attacker stands beside the hero, alone, and he is awake: everybody has seen who it was.</summary>
    bool IsObvious(IStriker? attacker) =>
        attacker is Enemy { isHidden: false } enemy
        && enemy.currentPosIndex.IsBeside(hero.currentPosIndex)
        && !hero.sleeping
        && enemy.Place is Stage stage
        && !stage.enemies.Exists(other =>
            other != enemy
            && other is { dead: false, isHidden: false }
            && other.currentPosIndex.IsAround(hero.currentPosIndex)
        );

    /// <summary>
    /// The attacker's picture. Whatever has none is a boss's, and shows the sign that is known from the boss's bar.
    /// </summary>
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
}
