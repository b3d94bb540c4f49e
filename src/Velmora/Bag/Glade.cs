using Velmora.World.Landscapes;

namespace Velmora.Bag;

/// <summary>The clearing where the game begins, shown from afar before the hero stands there.</summary>
sealed class Glade : Component
{
    /// <summary>The camera's place above the clearing in a tall window: woods above, the clearing below.</summary>
    static readonly Vector2 tallView = new(9, 1.5f);

    /// <summary>The camera's place above the clearing in a wide window, which shows all of the clearing.</summary>
    static readonly Vector2 wideView = new(11.5f, -1.5f);

    /// <summary>The clearing's place in the world, far from where the hero waits.</summary>
    static readonly Vector2 clearingPlace = new(-200, 0);

    public static Glade Open()
    {
        var glade = Game.Current.Root.AddChild("Glade");
        glade.LocalPosition = clearingPlace;
        Landscape.Lay(glade, LocationManager.Instance.Campaign.Stages[0][0].Map);
        return glade.Add(new Glade());
    }

    protected override void OnCreated()
    {
        CameraController.Instance.FollowHolds.Take(this);
        AimCamera();
        Game.Outside.Screen.Resized += AimCamera;
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= AimCamera;

    void AimCamera() =>
        CameraController.Instance.Object.LocalPosition =
            clearingPlace + (Game.Outside.Screen.IsLandscape ? wideView : tallView);
}
