using Velmora.Online;
using Velmora.UI;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>
/// The votes for a stage, as the percentage of each face. The largest is marked. The row is hidden until there are
/// votes.
/// </summary>
sealed class VoteRow : Row
{
    readonly List<(Widget Cell, Image Ground, Label Share)> shares = [];

    public VoteRow()
        : base(gap: 1)
    {
        foreach (var label in Enum.GetNames<StageLabel>())
        {
            var ground = new Image("panels/slot-chosen").Fill();
            var share = new Label(style: Lettering.Heading);
            var cell = new Widget
            {
                ground,
                new Row(gap: 1, along: Align.Center)
                {
                    new Image($"votes/{label.ToLowerInvariant()}-small"),
                    share,
                }.Fill(),
            }.High(17);
            shares.Add((cell, ground, share));
            Add(cell);
        }
    }

    public void Show(WorkshopStageData stage)
    {
        var most = stage.labelsVotes.Max();
        IsActiveItself = most > 0;
        foreach (var (index, (cell, ground, share)) in shares.Index())
        {
            ground.IsActiveItself = stage.labelsVotes[index] == most;
            share.Text = $"{stage.GetLabelPercent(index)}%";
            // Small cards have no room for four long numbers, but there is never more than one.
            cell.Grow = share.Text.Length;
        }
    }
}
