using Velmora.House;
using Velmora.Prizes;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>All pieces that the dungeon's chests can hold. A star marks those that are found nowhere else.</summary>
public sealed class ScreenDungeonRewards : Screen<ScreenDungeonRewards>
{
    static readonly DungeonChestType[] shown =
    [
        DungeonChestType.Decoration,
        DungeonChestType.Clothes,
        DungeonChestType.Ride,
    ];

    protected override bool CoversScreens => true;

    public override void Show(float delay)
    {
        foreach (var piece in contentScreen.FindAll<ContainerDungeonReward>())
            piece.Mark();
        base.Show(delay);
    }

    protected override Widget Build()
    {
        var grid = new Grid(columns: 5, gap: 5, padding: 8, leastWidth: 44);
        foreach (var type in shown)
        foreach (var piece in PiecesOf(type))
            grid.Add(new ContainerDungeonReward(piece));
        return new Panel("MayBeInside", Tone.Violet, close: ButtonClose, width: 312, widest: 440)
        {
            new LongList(grid).Growing(),
        };
    }

    /// <summary>Returns the pieces of a type, each once, even if several chests hold it.</summary>
    static IEnumerable<Prize> PiecesOf(DungeonChestType type) =>
        DungeonContent
            .All.Where(content => content.IsChest && content.chestType == type)
            .OrderBy(static chest => chest.contentLevel)
            .SelectMany(static chest => chest.Rewards)
            .SelectMany(static reward => reward.Prizes)
            .Distinct();
}

/// <summary>A slot with one of the pieces.</summary>
sealed class ContainerDungeonReward : Widget
{
    readonly Prize piece;
    readonly Image tick = new Image("panels/done").At(Anchor.TopRight, 3, 3).Hidden();

    public ContainerDungeonReward(Prize piece)
    {
        this.piece = piece;
        Add(new Image("panels/slot").Fill());
        var icon = new Image();
        icon.Show(piece);
        Add(icon);
        if (
            piece is DecorationPrize
            {
                Item.lockInfo: DecorationItem.LockInfo.Dungeon or DecorationItem.LockInfo.DungeonHalloween
            }
        )
            Add(new Image("icons/star").At(Anchor.TopLeft, -3, 3));
        Add(tick);
        this.Sized(48, 48);
    }

    /// <summary>Shows a tick if the player owns the piece.</summary>
    public void Mark() => tick.IsActiveItself = piece.IsOwned;
}
