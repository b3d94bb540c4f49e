using Velmora.Characters;
using Velmora.Prizes;

namespace Velmora.Progression;

/// <summary>
/// Percentage points for a skill, for good. They are never saved but follow from the player's level, so only levels can
/// give them.
/// </summary>
[PrizeWord("luck", Player.Attribute.Luck)]
[PrizeWord("critical", Player.Attribute.Critical)]
[PrizeWord("evasion", Player.Attribute.Evasion)]
public sealed record SkillPrize(Player.Attribute Attribute, int Count) : Prize(Count)
{
    public override Picture Picture =>
        Game.Pictures[
            Attribute switch
            {
                Player.Attribute.Luck => "icons/luck",
                Player.Attribute.Critical => "icons/critical",
                _ => "icons/evasion",
            }
        ];

    public override string Name => Game.Texts[$"{Attribute}AttributeTitle"];
    public override string Amount => $"+{Count}%";

    /// <summary>The kind of accessory with the same effect, whose texts tell the player more.</summary>
    public PlayerEquipment.AccessoryType Kind => Enum.Parse<PlayerEquipment.AccessoryType>($"{Attribute}");

    /// <summary>The player has the points already, together with the level.</summary>
    public override void Own() { }
}
