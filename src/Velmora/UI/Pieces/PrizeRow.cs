using Velmora.Engine.Text;
using Velmora.Prizes;

namespace Velmora.UI;

/// <summary>A reward in one line: the picture of each prize, and how much of it there is.</summary>
sealed class PrizeRow(TextStyle style) : Row(gap: 3, along: Align.Center)
{
    public PrizeRow Show(Reward reward)
    {
        DestroyChildren();
        foreach (var prize in reward.Prizes)
        {
            var image = new Image();
            image.Show(prize);
            Add(image);
            if (prize.Amount != "")
                Add(new Label(style: style) { Text = prize.Amount });
        }
        return this;
    }
}
