using Velmora.Services;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>On a stage that somebody has built he plays by its own rules, with keys of its own.</summary>
public abstract class WorkshopKey([ContentName(ContentKind.Picture)] string icon, int place) : BarKey(icon, place)
{
    protected static StagePlay Play => StagePlay.Instance;

    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => bar is ScreenIngame.BottomBarTypes.Workshop;
}

/// <summary>Back to the lists.</summary>
public sealed class ButtonMenuWorkshop() : WorkshopKey("icons/way_out", 10)
{
    public override bool IsForGood => true;

    public override void Press() => Play.AbortStagePlay();
}

public sealed class ButtonShareWorkshop() : WorkshopKey("icons/sign-share", 40)
{
    public override void Press()
    {
        if (Play.loadedStageData is { } played)
            Sharer.Instance.ShareStage(played);
    }
}

/// <summary>Another stage waits behind this one.</summary>
public sealed class ButtonNextWorkshop() : WorkshopKey("icons/sign-skip", 50)
{
    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => base.IsIn(bar) && Play.NextStage is not null;

    public override bool IsAtRight => true;
    public override bool IsForGood => true;
    public override bool TakesTicket => Play.NextStage is { SpendsTicket: true };

    public override void Press() => Play.PlayNextStage();
}
