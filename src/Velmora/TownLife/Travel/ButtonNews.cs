using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// The button of the news, which tell what there is to do. It appears in the town after the first badge.
/// </summary>
public sealed class ButtonNews() : ColumnKey("icons/news", place: 30)
{
    public override bool IsWanted(Location here) => here is Town && WorldBadge.IsWon(0);

    public override void Press() => Open<ScreenNews>();
}
