using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// Where he looks for the next stage after one that he has left: nothing but that world's colour behind the lists. Whoever
/// closes the last of them goes home. From somebody's house, too, he comes back here.
/// </summary>
sealed class WorkshopLobby : Location, IUpdated
{
    protected override void OnCreated()
    {
        base.OnCreated();
        ScreenIngame.Instance.HiddenHolds.Take(this);
        GameManager.Instance.player.MoveHolds.Take(this);
        GameManager.Instance.player.Object.IsActiveItself = false;
    }

    /// <summary>Before the colour of the world from which he comes.</summary>
    public static WorkshopLobby After(Location stage) =>
        LocationManager.Instance.Replace(
            LocationManager.Instance.Root.AddChild("Lobby").Add(new WorkshopLobby { map = stage.map })
        );

    public override void Load() => alreadyLoaded = true;

    public override void Furnish(ScreenIngame hud) => hud.ShowOnly(ScreenIngame.TopBarTypes.None);

    public override void Introduce(ScreenIngame hud) { }

    public void Update()
    {
        if (ScreenManager.Instance is { Animating: false, currentScreen: ScreenBaseModel { LetsPlayerWalk: true } })
            LocationManager.Instance.LeaveWorkshop();
    }

    public override void BeginMusic() => LocationManager.Instance.Music.Build();

    public override void Leave() => Object.Destroy();

    internal override Location ComeBack() => After(this);
}
