using Velmora.Props;

namespace Velmora.Minigames;

/// <summary>An item that gives more time in the ore cart's game.</summary>
[Template("IT-MoreTime", "art=ores type=Time")]
public sealed class ItemDropTimeExtend : ItemDrop
{
    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        Sprite.Picture = Still;
    }

    protected override void OnCollect() => (Place as MinigameMinecart)?.CollectTime();
}
