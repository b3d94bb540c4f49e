using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>A bubble that explains luck, evasion and the other attributes.</summary>
public sealed class ContainerAttributeInfo : InfoBubble
{
    public void Show(PlayerEquipment.AccessoryType accessoryType, Widget beside)
    {
        Title.Say($"{accessoryType}AttributeTitle");
        Description.Say($"{accessoryType}Attribute");
        OpenForAMoment(beside);
    }
}
