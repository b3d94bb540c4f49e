using Velmora.UI;

namespace Velmora.Characters;

/// <summary>
/// A picture of the player's hero at a campfire, or at whatever gives light in the world around him, for screens that
/// open when he has had enough. He sleeps there, or warms his paws. Where height runs short, the picture shows less of
/// the place, and in the smallest windows smaller figures.
/// </summary>
public sealed class RestingPlace : Widget
{
    /// <summary>Width of panels in a wide window, where the picture stands beside the buttons.</summary>
    public const float WidestPanel = 580;

    /// <summary>The light where no world has one of its own.</summary>
    const string UsualLight = "campfire";

    const float Rim = 4;

    /// <summary>Height of the picture on a panel of usual width.</summary>
    const float UsualHeight = 120;

    /// <summary>Below this height trees would lose their crowns, so that the picture has none.</summary>
    const float HeightForTrees = 132;

    /// <summary>Below this height the hero would lose his head, so that all figures are half as large.</summary>
    const float LeastHeight = 96;

    /// <summary>How far hero and fire are from the middle.</summary>
    const float FromMiddle = 40;

    /// <summary>Height of the ground, on which hero and fire are, above the picture's lower edge.</summary>
    const float GroundHeight = 16;

    /// <summary>How much lower than the hero the fire stands, because it is nearer to the player.</summary>
    const float FireInFront = 4;

    /// <summary>How much further from the fire the hero lies than he sits, so that his tail doesn't touch it.</summary>
    const float RoomToLie = 12;

    /// <summary>Where the hero's breath rises, seen from the middle of the lower edge.</summary>
    static readonly Vector2 breathStart = new(-44, 66);

    readonly HeroPreview hero = new();
    readonly Image breath;
    readonly Image around = new() { LocalScale = new Vector2(Figure.Zoom) };

    readonly Widget fire = new Widget().Fill();
    readonly Widget camp;

    /// <summary>The name of the light at which the hero rests. Each world has its own.</summary>
    string light = UsualLight;

    public RestingPlace()
    {
        breath = new Figure("hero", "Snore").At(Anchor.Bottom, breathStart.X, breathStart.Y);
        camp = new Widget("Camp") { hero.At(Anchor.Bottom), fire, breath }
            .Sized(4 * FromMiddle, UsualHeight)
            .At(Anchor.Bottom);
        Add(new Image("panels/tray").Fill());
        Add(
            new Widget("Scene") { around.At(Anchor.Bottom), camp }
                .Fill(Rim)
                .Clipping()
        );
        this.High(UsualHeight);
    }

    protected override void OnResized()
    {
        camp.LocalScale = new Vector2(Height < LeastHeight ? 0.5f : 1);
        ShowPlace();
    }

    /// <summary>Shows the hero as he is dressed.</summary>
    /// <param name="sleeps">Whether he sleeps; else he warms his paws.</param>
    public void Show(bool sleeps)
    {
        light = LocationManager.Instance.currentLocation?.WorldAround.Fireside ?? UsualLight;
        ShowPlace();
        fire.DestroyChildren();
        fire.Add(new Figure(light).At(Anchor.Bottom, FromMiddle, GroundHeight - FireInFront));
        hero.ShowOwn();
        hero.AnchoredPosition = new Vector2(-FromMiddle - (sleeps ? RoomToLie : 0), GroundHeight);
        breath.IsActiveItself = sleeps;
        if (sleeps)
            hero.Sleep();
    }

    void ShowPlace() =>
        around.Picture = Game.Pictures[$"{light}/{(Height < HeightForTrees ? "around-low" : "around")}"];
}
