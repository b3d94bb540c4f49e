using Velmora.Services;
using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// Shows the picture and the number of a stage that was just published. Others find it by the number.
/// </summary>
public sealed class ScreenStageCreated : Screen<ScreenStageCreated>
{
    const float PictureHeight = 128;

    Label textStageId = null!;
    Widget frame = null!;
    ShareKey share = null!;
    MapFile? published;

    static WorkshopManager Manager => WorkshopManager.Instance;

    /// <summary>
    /// The screen opens when the server has answered, so hasty keys mustn't close it before the player has read the
    /// number.
    /// </summary>
    protected override bool ComesUnasked => true;

    protected override Widget Build() =>
        new Panel("StagePublished", Tone.Meadow)
        {
            new Label("StageNumberHint", Lettering.Text),
            new Row(gap: 8, along: Align.Center)
            {
                new Label(style: Lettering.Bold.Large()).In(out textStageId),
                new ShareKey(ButtonShareStage, Sharer.RewardForStage).In(out share),
            },
            new Widget("Picture").High(PictureHeight).In(out frame),
            new MainButton("BuildAnother", ButtonCreateAnotherStage),
            new TownButton(ButtonExitStageCreated),
        };

    public void Set(string number, MapFile map)
    {
        textStageId.Text = number;
        published = map;
        share.Pays = true;
        frame.DestroyChildren();
        frame.Add(new StagePicture(map).Fill(3));
        frame.Add(new Image("panels/picture_frame").Fill());
    }

    public override void Back() => ButtonExitStageCreated();

    /// <summary>
    /// Shares the stage. It earns coins only with the first card, even if the player closes that without sharing it.
    /// </summary>
    void ButtonShareStage()
    {
        if (Screens.Animating || published is null)
            return;
        Sharer.Instance.ShareMyStage(published, textStageId.Text, giveReward: share.Pays);
        share.Pays = false;
    }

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
