using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// Where he looks for the next stage after one that he has left: nothing but that world's colour behind the lists. Whoever
/// closes the last of them goes home.
/// </summary>
sealed class WorkshopLobby : Location, IUpdated
{
    protected override void OnCreated()
    {
        base.OnCreated();
        ScreenIngame.Instance.HiddenHolds.Take(this);
        GameManager.Instance.player.MoveHolds.Take(this);
    }

    public override void Load() => alreadyLoaded = true;

    public override void Furnish(ScreenIngame hud) => hud.ShowOnly(ScreenIngame.TopBarTypes.None);

    public override void Introduce(ScreenIngame hud) { }

    public void Update()
    {
        if (ScreenManager.Instance is { Animating: false, currentScreen: ScreenBaseModel { LetsPlayerWalk: true } })
            LocationManager.Instance.LeaveWorkshop();
    }

    public override void Leave() => Object.Destroy();
}
