using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.Workshop;

/// <summary>Brings the hero to the workbench with an empty stage.</summary>
sealed class WorkshopMove : Cut
{
    protected override Tempo Seconds { get; } = new(Delay: 0, Away: 0.6f, Settle: 0.1f, Reveal: 0.2f);

    protected override void Leave() => Places.Music.FadeAway(Seconds.Cover);

    protected override Location Arrive()
    {
        Places.Music.PlayWorkbench();
        Places.Run = new WorkshopRun();
        return Places.Replace(WorkshopManager.Instance.LoadCreateMode(Places.Root));
    }

    /// <summary>
    /// Opens the workbench's tools when the hero has arrived, because they are laid out by the camera's place.
    /// </summary>
    protected override void Appear() => ScreenManager.Instance.Open<ScreenWorkshopCreateMode>();

    protected override void Stay() => WorkshopManager.Instance.OfferDraft();
}
