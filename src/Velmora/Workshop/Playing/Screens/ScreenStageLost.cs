using Velmora.Characters;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// The screen after a lost stage, which costs nothing. The player can try again, or look for another stage.
/// </summary>
public sealed class ScreenStageLost : Screen<ScreenStageLost>, IStageEnd
{
    readonly RestingPlace campfire = new();

    protected override bool HidesHud => true;
    protected override bool ComesUnasked => true;

    protected override Widget Build() =>
        new Panel("NotThisTime", Tone.Berry, width: 280)
        {
            campfire.Growing(),
            new MainButton("RestartHint", ButtonRestart),
            new Row(gap: 8, across: Align.Fill)
            {
                new Button("BackToWorkshop", ButtonMenu, Tone.Cream, "icons/way_out").Growing(),
                new SignButton("share", ButtonShareStage, Tone.Sky),
            },
        };

    public override void Show(float delay)
    {
        campfire.Show(sleeps: true);
        base.Show(delay);
    }

    /// <summary>The player must choose a button.</summary>
    public override void Back() { }

    public void ButtonRestart() => StagePlay.Instance.RestartCurrentStage();

    public void ButtonShareStage()
    {
        if (StagePlay.Instance.loadedStageData is { } played)
            Sharer.Instance.ShareStage(played);
    }

    public void ButtonMenu()
    {
        if (!Screens.Animating)
            StagePlay.Instance.AbortStagePlay();
    }
}
