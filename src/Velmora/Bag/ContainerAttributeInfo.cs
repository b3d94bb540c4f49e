using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>What luck, evasion and the others mean.</summary>
public sealed class ContainerAttributeInfo : InfoBubble
{
    public void Show(PlayerEquipment.AccessoryType accessoryType, Widget beside)
    {
        Title.Say($"{accessoryType}AttributeTitle");
        Description.Say($"{accessoryType}Attribute");
        OpenForAMoment(beside);
    }
}
