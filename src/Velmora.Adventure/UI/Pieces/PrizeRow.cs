using Velmora.Engine.Text;
using Velmora.Prizes;

namespace Velmora.UI;

/// <summary>
/// A reward in one line: the picture of each prize, and its amount or a mark that the player already has it.
/// </summary>
/// <param name="column">Width of each prize, where several rewards stand one below another.</param>
sealed class PrizeRow(TextStyle style, float? column = null)
    : Row(gap: 3, along: column is null ? Align.Center : Align.Start)
{
    public PrizeRow Show(Reward reward)
    {
        DestroyChildren();
        foreach (var prize in reward.Prizes)
        {
            var image = new Image();
            image.Show(prize);
            var entry = new Row(gap: 3)
            {
                image,
                prize.IsOwned ? new Image("panels/owned") : null,
                prize.Amount == ""
                    ? null
                    : new KeyWords(style: style) { Text = prize.Amount },
            };
            Add(column is { } width ? entry.Wide(width) : entry);
        }
        return this;
    }
}
