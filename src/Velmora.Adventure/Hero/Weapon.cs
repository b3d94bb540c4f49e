using Velmora.Characters;
using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>
/// The hero's sword, or his paws if he has none: how his blows look and sound. Paws leave a star; a sword leaves a
/// line, and cuts a beaten enemy in two.
/// </summary>
sealed class Weapon(Player hero)
{
    /// <summary>The size of the star that paws leave.</summary>
    const float PawImpact = 0.8f;

    /// <summary>The size of the line that a sword leaves.</summary>
    const float SwordImpact = 1;

    /// <summary>How much larger star and line are after a critical blow.</summary>
    const float CriticalImpact = 0.35f;

    /// <summary>How much further away the star of a last blow is, in cells.</summary>
    const float FlownOff = 0.9f;

    /// <summary>How much later a critical blow is heard.</summary>
    const float CriticalDelay = 0.08f;

    /// <summary>
    /// Whether the hero has reached a new level since his last blow. The next one looks as strong as a critical one, so
    /// that the player feels that the hero has grown.
    /// </summary>
    bool hasGrown;

    public bool IsSword => Sword is not null;

    static PlayerEquipment? Sword => PlayerEquipment.Sword(PlayerEquipmentManager.Instance.equippedAccessories);

    /// <summary>Returns the sound of a blow that is felt: a sword's, or the scratch of paws.</summary>
    public static string SoundOf(PlayerEquipment? sword) =>
        sword is null ? "player_attack_scratch" : "player_attack_sword";

    /// <summary>Shows a blow, whether it hits anything or not.</summary>
    public void Swing(Vector2 place, Vector2 way) => hero.Looks.Strike(Sword, place, way);

    /// <summary>Shows that a blow is felt.</summary>
    public void ShowImpact(Enemy enemy, Direction towards, bool isCritical)
    {
        var cell = hero.currentPosIndex + towards;
        var way = towards.ToVector2();
        var size = (IsSword ? SwordImpact : PawImpact) + (isCritical || hasGrown ? CriticalImpact : 0);
        hasGrown = false;
        var falls = enemy is { dead: true, isBoss: false };
        // A beaten enemy flies off, and the hero steps onto its cell: there the star would cover him.
        var away = falls && !IsSword ? FlownOff * way : Vector2.Zero;
        LocationManager.Instance.ImpactEffect(cell.Centre + away, way, size, isCut: IsSword);
        if (IsSword && falls)
            enemy.FallInTwo(way);
        hero.Game.Mixer.Play(SoundOf(Sword), at: hero.Object.Position, delay: isCritical ? CriticalDelay : 0);
    }

    /// <summary>Shows the player that a new level has made the hero stronger.</summary>
    public void ShowGrowth()
    {
        hasGrown = true;
        hero.Gestures.Swell();
        hero.Looks.Glint();
        var order = Extensions.GetSortingOrder(hero.currentPosIndex.y + 1);
        Particles.Burst("confetti/Burst", hero.Object, hero.Looks.Crown, order);
    }
}
