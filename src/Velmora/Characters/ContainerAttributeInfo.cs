namespace Velmora.Characters;

/// <summary>What luck, evasion and the others mean. It closes by itself.</summary>
public sealed class ContainerAttributeInfo : InfoBubble
{
    const float ReadSeconds = 2.8f;

    readonly Clock clock;

    public ContainerAttributeInfo() => clock = Add(new Clock());

    public void Show(PlayerEquipment.AccessoryType accessoryType, Widget beside)
    {
        Title.Say($"{accessoryType}AttributeTitle");
        Description.Say($"{accessoryType}Attribute");
        Open(beside);
        clock.CancelCall(Hide);
        clock.CallInRealTime(Hide, ReadSeconds);
    }

    sealed class Clock : Component;
}
