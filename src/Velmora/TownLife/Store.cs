using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.TownLife;

/// <summary>The inside of a store.</summary>
public sealed class Store : Location
{
    /// <summary>
    /// The stores that the game's rules mention. <see cref="Stores"/> has all of them, in the same order.
    /// </summary>
    public enum StoreType
    {
        Clothes,
        Accessories,
        Mounts,
        Minigames,
    }

    const float FrameWidth = 9f / Frame.ArtPixels;

    /// <summary>
    /// The width of the widest store that has room between the HUD's keys in a wide window, in cells.
    /// </summary>
    const int WidestBetweenKeys = 23;

    /// <summary>The way from a full window's middle to where the camera looks instead, in cells.</summary>
    static readonly Vector2 clearOfKeys = new(0.8f, 0.2f);

    static readonly Color dim = Color.Parse("#f0eaf7");

    /// <summary>The arrow that shows the way out when the player is done here.</summary>
    public GuideArrow tutorialArrowExit = null!;

    /// <summary>The storekeeper.</summary>
    public Npc? npc;

    public StoreType storeType => Kind.Type;

    public required StoreKind Kind { get; init; }

    /// <summary>
    /// The whole store. One that fills a wide window lies a little left of its middle and below it, clear of the HUD's
    /// keys.
    /// </summary>
    public override Panorama? WideView =>
        Panorama.Of(Grid) is var whole && Grid.Width > WidestBetweenKeys
            ? whole with
            {
                Middle = whole.Middle + clearOfKeys,
            }
            : whole;

    public override bool IsHome => true;
    public override bool IsForStrolling => true;
    public override string Sign => Kind.Sign;
    public override Color Background => Color.Black;

    /// <summary>The jewellery store is a little darker, so that the jewels shine.</summary>
    public override Color Light => Kind.IsDark ? dim : Color.White;

    public override void Furnish(ScreenIngame hud) =>
        Home.Furnish(hud, ScreenIngame.BottomBarTypes.CompleteWithoutSocial);

    public override void BeginMusic() => LocationManager.Instance.Music.Begin(Kind.Intro, Kind.Loop);

    public override void BidFarewell() => Game.Mixer.Play("misc_door_building_open", at: buildingExit.Object.Position);

    public override bool KeepsHeroInside() => TutorialManager.Instance.KeepsIn(this);

    public override void Load()
    {
        map = LocationManager.Instance.Campaign.StoreOf(Kind);
        base.Load();
        PutUpFrame();
        if (Game.Pictures.Subject(Kind.Room).Pictures.TryGetValue("light", out var light))
            PutUp(
                "Light",
                new Sprite
                {
                    Picture = light,
                    Glows = true,
                    Order = Layout.OnFloor,
                }
            );
        StartRoutine(DressUp());
        tutorialArrowExit = GuideArrow.Over(this, buildingExit.currentPosIndex.Centre + Vector2.UnitY);
    }

    public override void Leave()
    {
        tutorialArrowExit.Hide();
        base.Leave();
    }

    internal override Location ComeBack() => LocationManager.Instance.Replace(this);

    /// <summary>
    /// Dresses the store for the season, after all things have got their pictures. What is seen of the outdoors then
    /// looks as it does there.
    /// </summary>
    IEnumerator<Wait> DressUp()
    {
        yield return Wait.NextStep;
        Costume.OfThisSeason.PutOn(Object);
    }

    void PutUpFrame()
    {
        var sprite = new Sprite("store_frame/frame")
        {
            Size = new Vector2(Grid.Width, Grid.Height) + new Vector2(2 * FrameWidth),
            Order = -1,
        };
        PutUp("Frame", sprite);
        if (Kind.Frame != "")
            ColorSwapTool.Instance.Dye(sprite, Kind.Frame);
    }

    /// <summary>Places a picture in the middle of the room.</summary>
    void PutUp(string name, Sprite sprite)
    {
        var thing = Object.AddChild(name);
        thing.LocalPosition = new Vector2(Grid.Width / 2f, 1 - Grid.Height / 2f) + Landscape.Lift;
        thing.Add(sprite);
    }
}
