using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>The stage is everybody's: its number, by which others find it, and its picture.</summary>
public sealed class ScreenStageCreated : Screen<ScreenStageCreated>
{
    Label textStageId = null!;
    Widget frame = null!;

    static WorkshopManager Manager => WorkshopManager.Instance;

    protected override Widget Build() =>
        new Panel("StagePublished", Tone.Meadow)
        {
            new Label("StageNumberHint", Lettering.Text),
            new Label(style: Lettering.Bold.Large()).In(out textStageId),
            new Widget("Picture").High(128).In(out frame),
            new MainButton("BuildAnother", ButtonCreateAnotherStage),
            new Button("BackToTown", ButtonExitStageCreated, Tone.Cream),
        };

    public void Set(string number, MapFile map)
    {
        textStageId.Text = number;
        while (frame.Children.Count > 0)
            frame.Children[0].Destroy();
        frame.Add(new StagePicture(map).Fill());
    }

    public override void Back() => ButtonExitStageCreated();

    void ButtonCreateAnotherStage()
    {
        if (Screens.Animating)
            return;
        ButtonClose();
        Manager.ResetCreateMode();
    }

    void ButtonExitStageCreated()
    {
        if (Screens.Animating)
            return;
        ButtonClose();
        Manager.ConfirmExit();
    }
}
