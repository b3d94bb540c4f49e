using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>What becomes of the stage: everybody's, a draft, or more work.</summary>
public sealed class ScreenSaveStage : Screen<ScreenSaveStage>
{
    static WorkshopManager Manager => WorkshopManager.Instance;

    protected override Widget Build() =>
        new Panel("SaveStage", Tone.Gold, close: ButtonKeepEditing)
        {
            new Label("SaveStageHint", Lettering.Text),
            new MainButton("PublishStage", ButtonPublishStage).ForGood(),
            new Button("KeepEditing", ButtonKeepEditing, Tone.Cream),
            new Button("SaveDraft", ButtonSaveDraft, Tone.Cream),
        };

    public override void Back() => ButtonKeepEditing();

    void ButtonPublishStage()
    {
        if (!Screens.Animating)
            Manager.PublishStage();
    }

    void ButtonSaveDraft()
    {
        if (Screens.Animating)
            return;
        ButtonClose();
        Manager.ConfirmExit();
    }

    void ButtonKeepEditing()
    {
        if (Screens.Animating)
            return;
        ButtonClose();
        Manager.Test.StopTest();
    }
}
