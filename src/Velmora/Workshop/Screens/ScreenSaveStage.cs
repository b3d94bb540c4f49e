using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>Asks what to do with the won stage: publish it, keep it as a draft, or go on building.</summary>
public sealed class ScreenSaveStage : Screen<ScreenSaveStage>
{
    /// <summary>The player is still fighting when he wins the test.</summary>
    protected override bool ComesUnasked => true;

    public override string Host => "beaver_portrait";

    static WorkshopManager Manager => WorkshopManager.Instance;

    protected override Widget Build() =>
        new Panel("SaveStage", Tone.Gold, close: ButtonKeepEditing)
        {
            new Speech(Host, new Label("SaveStageHint", Lettering.Text)),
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
