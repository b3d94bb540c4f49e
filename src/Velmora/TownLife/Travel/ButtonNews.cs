using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>Who has won the first badge hears in the town what there is to do.</summary>
public sealed class ButtonNews() : ColumnKey("icons/news", 30)
{
    public override bool IsWanted(Location here) => here is Town && WorldBadge.IsWon(0);

    public override void Press() => Open<ScreenNews>();
}
