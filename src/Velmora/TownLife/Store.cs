using Velmora.World.Landscapes;

namespace Velmora.TownLife;

/// <summary>The inside of a house in which something can be had.</summary>
public sealed class Store : Location
{
    public enum StoreType
    {
        Clothes,
        Accessories,
        Mounts,
        Minigames,
    }

    /// <summary>Cells.</summary>
    const int WidestSmall = 12;
    const float FrameWidth = 9f / Frame.ArtPixels;

    /// <summary>By store; the first keeps the drawn ones.</summary>
    static readonly string[] frameColors = ["", "soil", "ember", "violet"];

    static readonly Color dim = Color.Parse("#b0a4cc");

    public Store() => type = Type.Store;

    public StoreType storeType { get; init; }

    internal override bool IsSmall => map.Width <= WidestSmall;

    /// <summary>The way back into the town.</summary>
    public BuildingExit buildingExit = null!;

    /// <summary>Shows the way out when all is done here.</summary>
    public GuideArrow tutorialArrowExit = null!;

    /// <summary>Who keeps it.</summary>
    public Npc? npc;

    /// <summary>Among dark jewels he carries a light.</summary>
    internal void ShowLight()
    {
        var isDark = storeType == StoreType.Accessories;
        CameraController.Instance._camera.Ambient = isDark ? dim : Color.White;
        GameManager.Instance.player.pointLight.Object.IsActiveItself = isDark;
    }

    public override void Load()
    {
        map = LocationManager.Instance.Campaign.StoreOf(storeType);
        base.Load();
        PutUpFrame();
        tutorialArrowExit = GuideArrow.Over(this, buildingExit.currentPosIndex.Centre + Vector2.UnitY);
    }

    internal override void Leave()
    {
        tutorialArrowExit.Hide();
        base.Leave();
    }

    void PutUpFrame()
    {
        var frame = Object.AddChild("Frame");
        frame.LocalPosition = new Vector2(Width / 2f, 1 - Height / 2f) + Landscape.Lift;
        var sprite = frame.Add(
            new Sprite("store_frame/frame")
            {
                Size = new Vector2(Width, Height) + new Vector2(2 * FrameWidth),
                Order = -1,
            }
        );
        if (frameColors[(int)storeType] is { Length: > 0 } colors)
            ColorSwapTool.Instance.Dye(sprite, colors);
    }
}
