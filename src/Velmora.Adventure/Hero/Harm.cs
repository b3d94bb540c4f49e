using Velmora.Enemies;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.Hero;

/// <summary>Handles blows at the hero: he may be safe, evade them, lose a heart, or be pushed away.</summary>
sealed class Harm(Player hero, Strength strength, Boosts boosts)
{
    /// <param name="Cell">The cell on which the hero stood when the blow fell.</param>
    readonly record struct Blow(
        Vector2 Direction,
        string Origin,
        IStriker? Attacker,
        float SafeSeconds,
        Vector2Int Cell
    );

    /// <summary>Seconds after a hit in which the player can't control the hero.</summary>
    const float DizzySeconds = 0.2f;

    /// <summary>Seconds after a hit in which nothing else hurts the hero.</summary>
    public const float SafeSeconds = 0.5f;

    /// <summary>
    /// Seconds of safety for a hero who was thrown where the next blow is about to fall, so that he can get away.
    /// </summary>
    const float AwaySeconds = 1;

    /// <summary>
    /// Seconds for which a hit waits if the player has already pressed a key, so that the hero can still get away.
    /// </summary>
    const float NarrowSeconds = 0.15f;

    readonly HeartsLeft heartsLeft = new(hero, strength);
    readonly Culprit culprit = new(hero);

    /// <summary>Whether nothing can hurt the hero, because he was just hit.</summary>
    bool isSafe;

    /// <summary>A blow that waits because the hero may still get away; null if there is none.</summary>
    Blow? coming;

    /// <summary>Whether the player can't control the hero, because he was just hit.</summary>
    public bool IsDizzy { get; private set; }

    bool CanBeHurt => !isSafe && hero is { invulnerable: false, dead: false };

    static LocationManager Places => LocationManager.Instance;

    public void SetOrder(int order) => heartsLeft.SetOrder(order);

    /// <summary>Ends the effects of all hits, so that the hero can act at once.</summary>
    /// <param name="owesBlow">Whether a blow that the player has asked for still counts.</param>
    public void Reset(bool owesBlow = false)
    {
        hero.CancelCall(EndDizziness);
        hero.CancelCall(EndSafety);
        hero.CancelCall(Land);
        coming = null;
        isSafe = false;
        IsDizzy = false;
        hero.Fight.Reset(owesBlow);
    }

    public bool ReceiveAttack(Vector2 dir, string attackOrigin, IStriker? attacker, float safeSeconds)
    {
        if (coming is not null || !CanBeHurt)
            return false;
        var blow = new Blow(dir, attackOrigin, attacker, safeSeconds, hero.currentPosIndex);
        if (!Caution.IsUnhurried || !HasPressed)
            return Suffer(blow);
        coming = blow;
        hero.Call(Land, NarrowSeconds);
        return false;
    }

    /// <summary>Hurts a hero who has stepped into a danger himself. No later press takes that back.</summary>
    public void WalkInto(Vector2 dir, string attackOrigin, IStriker attacker) =>
        Suffer(new Blow(dir, attackOrigin, attacker, SafeSeconds, hero.currentPosIndex));

    /// <summary>Hurts the hero and pushes him away, because an attacker needs his cell at once.</summary>
    public bool GiveWay(Vector2 dir, string attackOrigin) =>
        Suffer(new Blow(dir, attackOrigin, Attacker: null, AwaySeconds, hero.currentPosIndex));

    /// <summary>Whether the player has pressed a key that the hero is about to follow.</summary>
    bool HasPressed =>
        hero.Steps.HasWish || InputManager.Instance.IsAboutToTell || hero.Fight.Owed.ComesWithin(NarrowSeconds);

    /// <summary>Lets a blow fall that has waited, unless the hero has left his cell or the attacker is dead.</summary>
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
        if (!CanBeHurt || WardOff(mayEvade: true))
            return false;

        Places.hpLost++;
        hero.Fight.Caution.RememberHit();
        hero.Game.Mixer.Play("player_damage", at: hero.Object.Position);
        LoseControl(DizzySeconds, blow.SafeSeconds);
        if (!hero.invencible)
        {
            strength.Hearts--;
            culprit.Accuse(blow.Attacker, isLast: strength.Hearts == 0);
        }
        ShowWound(blow.Direction);
        var isPushed = Push(blow.Direction);
        if (isPushed)
            PrepareAnswer(blow);
        if (!hero.invencible)
            heartsLeft.Show();
        if (strength.Hearts == 0)
            Die(blow);
        return isPushed;
    }

    /// <summary>
    /// Lets a hero who was thrown back strike back, and saves him if the next blow is about to fall there.
    /// </summary>
    void PrepareAnswer(Blow blow)
    {
        hero.Fight.Foes.ExpectRiposte((-blow.Direction).ToDirection());
        if (Caution.IsUnhurried && Caution.IsThreatened(hero.currentPosIndex))
            StaySafe(Math.Max(blow.SafeSeconds, AwaySeconds));
    }

    void Die(Blow blow)
    {
        hero.causeOfDeath = blow.Origin;
        hero.beatenBy = culprit.PortraitOf(blow.Attacker);
        hero.Die();
    }

    public void KnockbackAndStun(Vector2 dir)
    {
        if (hero.isInsideMinecart)
            return;
        LoseControl(SafeSeconds, SafeSeconds);
        Push(dir);
    }

    /// <summary>Lets the hero's shield take a blow, or lets him evade it if he is lucky.</summary>
    /// <returns>Whether the blow does nothing.</returns>
    public bool WardOff(bool mayEvade)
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
        // With a wall behind him the hero still stands before his enemy, so a blow that the player has asked for still
        // counts.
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

    void ShowWound(Vector2 way)
    {
        // A sleeping hero keeps his eyes shut.
        if (!hero.sleeping)
            hero.Looks.Wince();
        foreach (var sprite in hero.sprites)
            sprite.FlashTo(1, 0.125f).Repeat(Loop.Yoyo, 2);
        hero.Gestures.Shrink();
        if (way != Vector2.Zero)
            Places.WoundEffect(hero.currentPosIndex.Centre, way);
        CameraController.Shake(duration: 0.08f, amount: 2.5f);
    }

    /// <returns>Whether the hero was pushed onto the next cell.</returns>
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
