using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// The empty place between two stages of other players. Behind the lists it only shows the last world's colour. When
/// the player closes the last list, the hero goes back to where he was. After a visit to somebody's house, the player
/// returns here.
/// </summary>
sealed class WorkshopLobby : Location, IUpdated
{
    protected override void OnCreated()
    {
        base.OnCreated();
        ScreenIngame.Instance.HiddenHolds.Take(this);
        GameManager.Instance.player.MoveHolds.Take(this);
        // The next place to which the hero is moved shows him again.
        GameManager.Instance.player.Object.IsActiveItself = false;
    }

    /// <summary>Creates the lobby in the colour of the last stage's world.</summary>
    public static WorkshopLobby After(Location stage) =>
        LocationManager.Instance.Replace(
            LocationManager.Instance.Root.AddChild("Lobby").Add(new WorkshopLobby { map = stage.map })
        );

    /// <summary>Whether the player has closed the last list, so that only the HUD's own screen is open.</summary>
    static bool AreListsClosed =>
        ScreenManager.Instance is { Animating: false, currentScreen: ScreenBaseModel { LetsPlayerWalk: true } };

    public override void Load() => alreadyLoaded = true;

    public override void Furnish(ScreenIngame hud) => hud.ShowOnly(ScreenIngame.TopBarTypes.None);

    public override void Introduce(ScreenIngame hud) { }

    public void Update()
    {
        if (AreListsClosed)
            LocationManager.Instance.LeaveWorkshop();
    }

    public override void BeginMusic() => LocationManager.Instance.Music.PlayWorkbench();

    public override void Leave() => Object.Destroy();

    internal override Location ComeBack() => After(this);
}
