using Velmora.House;

namespace Velmora.Dungeon;

/// <summary>All pieces that the dungeon's chests may hold. A star marks what is found nowhere else.</summary>
public sealed class ScreenDungeonRewards : Screen<ScreenDungeonRewards>
{
    static readonly DungeonChestType[] shown =
    [
        DungeonChestType.Decoration,
        DungeonChestType.Clothes,
        DungeonChestType.Ride,
    ];

    protected override bool CoversScreens => true;

    protected override Widget Build()
    {
        var grid = new Grid(columns: 5, gap: 5, padding: 8, leastWidth: 44);
        foreach (var type in shown)
        foreach (var reward in RewardsOf(type))
            grid.Add(new ContainerDungeonReward(reward));
        return new Panel("MayBeInside", Tone.Violet, close: ButtonClose, width: 312, widest: 440)
        {
            new LongList(grid).Growing(),
        };
    }

    /// <summary>Several chests may hold the same piece.</summary>
    static IEnumerable<ChestReward> RewardsOf(DungeonChestType type) =>
        ChestReward
            .All.Where(list => list.Key.Type == type)
            .OrderBy(list => list.Key.Level)
            .SelectMany(list => list.Value)
            .DistinctBy(reward => (reward.HouseDecorationCategory, reward.EquipmentCategory, reward.Id));

    public override void Back() => ButtonClose();
}

/// <summary>One of them.</summary>
sealed class ContainerDungeonReward : Widget
{
    public ContainerDungeonReward(ChestReward reward)
    {
        Add(new Image("panels/slot").Fill());
        var icon = new Image();
        Add(icon);
        if (reward.Decoration is { } decoration)
        {
            icon.Picture = Game.Pictures[decoration.iconSprite];
            ColorSwapTool.Instance.ChangeToTargetColors(icon, decoration.ColorSwaps(Game.Pictures));
            if (decoration.lockInfo is DecorationItem.LockInfo.Dungeon or DecorationItem.LockInfo.DungeonHalloween)
                Add(new Image("icons/star").At(Anchor.TopRight, 3, 3));
        }
        else if (reward.Equipment is { } piece)
        {
            icon.Picture = Game.Pictures[piece.iconSprite];
            ColorSwapTool.Instance.ChangeToTargetColors(icon, piece.listColorSwap);
        }
        this.Sized(48, 48);
    }
}
