using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// What the screen after a stage tells about it: its picture, number and builder, and the others' wins.
/// </summary>
sealed class StageFacts
{
    readonly StageView view = new();
    readonly Label textStageId = new(style: Lettering.Bold.Large().FromStart());
    readonly BuilderKey builder = new();
    readonly WinBar wins = new();

    public StageFacts() =>
        View = new Row(gap: 10)
        {
            view.Sized(StageView.Side + 16, StageView.Side),
            new Column(gap: 5)
            {
                textStageId,
                new Label("BuiltBy", Lettering.Note.FromStart()),
                builder,
                wins,
            }.Growing(),
        };

    public Widget View { get; }

    public void Show(WorkshopStageData stage)
    {
        view.Show(stage);
        textStageId.Text = stage.StageIDBase36;
        builder.Show(stage);
        wins.Show(stage);
    }
}
