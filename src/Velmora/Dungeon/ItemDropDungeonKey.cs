using Velmora.Props;

namespace Velmora.Dungeon;

/// <summary>Lies where the danger is. Whoever has all keys of a room has won it, whatever still lives there.</summary>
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
