using Velmora.Props;

namespace Velmora.World;

/// <summary>A mark in the floor that the hero ticks by bumping into it.</summary>
public sealed class CheckpointFloor : GridThing
{
    public Sprite[] sprites = [];
    public Picture? spriteChecked;

    public void Interact() => sprites[0].Picture = spriteChecked;
}
