using Velmora.Characters;
using Velmora.Prizes;

namespace Velmora.Progression;

/// <summary>Percentage points for good. They are never stored, but follow from his level: so only levels can give them.</summary>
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

    /// <summary>By it he can be told more.</summary>
    public PlayerEquipment.AccessoryType Kind => Enum.Parse<PlayerEquipment.AccessoryType>($"{Attribute}");

    /// <summary>With the level he has them already.</summary>
    public override void Own() { }
}
