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
    readonly List<(Image Ground, Label Share)> shares = [];

    public VoteRow()
        : base(gap: 2)
    {
        foreach (var label in Enum.GetNames<StageLabel>())
        {
            var ground = new Image("panels/slot-chosen").Fill();
            var share = new Label(style: Lettering.Heading);
            shares.Add((ground, share));
            Add(
                new Widget
                {
                    ground,
                    new Row(gap: 2, along: Align.Center)
                    {
                        new Image($"votes/{label.ToLowerInvariant()}-small"),
                        share,
                    }.Fill(),
                }
                    .High(17)
                    .Growing()
            );
        }
    }

    public void Show(WorkshopStageData stage)
    {
        var most = stage.labelsVotes.Max();
        IsActiveItself = most > 0;
        foreach (var (index, (ground, share)) in shares.Index())
        {
            ground.IsActiveItself = stage.labelsVotes[index] == most;
            share.Text = $"{stage.GetLabelPercent(index)}%";
        }
    }
}
