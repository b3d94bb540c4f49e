using Velmora.Props;

namespace Velmora.Dungeon;

/// <summary>
/// A key, which lies where it is dangerous. The hero wins the room by collecting all its keys, even if enemies are
/// left.
/// </summary>
[Template("IT-Key", "art=dungeon_key")]
public sealed class ItemDropDungeonKey : ItemDrop
{
    protected internal override void Join(Location place)
    {
        if (place is Stage stage)
            stage.qtyKeys++;
    }

    protected override void OnCollect()
    {
        Game.Mixer.Play("misc_key_get", at: Object.Position);
        Stage?.CollectKey();
    }
}
