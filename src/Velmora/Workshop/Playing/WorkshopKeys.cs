using Velmora.Services;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>A button that is only shown on stages of other players.</summary>
public abstract class WorkshopKey([ContentName(ContentKind.Picture)] string icon, int place) : BarKey(icon, place)
{
    protected static StagePlay Play => StagePlay.Instance;

    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => bar is ScreenIngame.BottomBarTypes.Workshop;
}

/// <summary>Leads back to the lists of stages.</summary>
public sealed class ButtonMenuWorkshop() : WorkshopKey("icons/way_out", place: 10)
{
    public override bool IsForGood => true;

    public override void Press() => Play.AbortStagePlay();
}

/// <summary>Makes a postcard of the stage.</summary>
public sealed class ButtonShareWorkshop() : WorkshopKey("icons/sign-share", place: 40)
{
    public override void Press()
    {
        if (Play.loadedStageData is { } played)
            Sharer.Instance.ShareStage(played);
    }
}

/// <summary>Leads to the next stage of the list, if there is one.</summary>
public sealed class ButtonNextWorkshop() : WorkshopKey("icons/sign-skip", place: 50)
{
    public override bool IsWanted => Play.NextStage is not null;
    public override bool IsAtRight => true;
    public override bool IsForGood => true;
    public override bool TakesTicket => Play.NextStage is { SpendsTicket: true };

    public override void Press() => Play.PlayNextStage();
}
