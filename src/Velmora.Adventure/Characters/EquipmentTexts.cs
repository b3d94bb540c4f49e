using Velmora.Engine.Text;
using static Velmora.Characters.PlayerEquipment;

namespace Velmora.Characters;

/// <summary>What players read about a piece of equipment: its name, and what it does.</summary>
public static class EquipmentTexts
{
    static Texts Texts => Game.Current.Texts;

    extension(PlayerEquipment piece)
    {
        public string Name => Texts[$"AccessoryName{piece.id}"];

        /// <summary>Describes what the piece does. A second effect is called a bonus.</summary>
        /// <param name="highlightColor">The colour of the numbers.</param>
        public string Description(string highlightColor)
        {
            var effect = piece.Effect(piece.accessoryType, "AccessoryDescription{0}", highlightColor);
            if (!piece.haveExtraAttribute)
                return effect;
            var bonus = piece.Effect(piece.extraAccessoryAttribute, "{0}Bonus", highlightColor);
            return $"{effect}\n{Texts.Format("BonusTitle", bonus)}";
        }

        /// <summary>Describes the piece briefly, for small bubbles.</summary>
        public string ShortDescription(string highlightColor)
        {
            var effect = piece.Effect(piece.accessoryType, "{0}Bonus", highlightColor);
            return piece.haveExtraAttribute
                ? $"{effect}\n{piece.Effect(piece.extraAccessoryAttribute, "{0}Bonus", highlightColor)}"
                : effect;
        }

        /// <param name="key">The key of the text, with {0} in place of the effect's type.</param>
        string Effect(AccessoryType type, string key, string highlightColor)
        {
            int? amount = type switch
            {
                AccessoryType.Health => piece.health,
                AccessoryType.Luck => piece.lucky,
                AccessoryType.Critical => piece.critical,
                AccessoryType.Evasion => piece.evasion,
                _ => null,
            };
            var text = amount is { } number
                ? Texts.Format(string.Format(key, type), number)
                : Texts["AccessoryDescriptionMagnet"];
            return text.Replace("colorName", highlightColor);
        }
    }
}
