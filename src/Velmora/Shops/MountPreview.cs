using Velmora.Characters;

namespace Velmora.Shops;

/// <summary>A large picture of a mount. The animal's feet are at the widget's lower edge.</summary>
sealed class MountPreview : Widget
{
    const int Zoom = 2;

    // The size of the largest mount's picture.
    const int ArtWidth = 75;
    const int ArtHeight = 56;

    readonly FigureLayer back = new();
    readonly FigureLayer front = new();

    public MountPreview()
    {
        LetsTouchesPass = true;
        var layers = new Widget("Layers") { back, front }
            .Sized(ArtWidth, ArtHeight)
            .At(Anchor.Bottom);
        layers.LocalScale = new Vector2(Zoom);
        Add(layers);
        this.Sized(Zoom * ArtWidth, Zoom * ArtHeight);
    }

    /// <summary>Whether the animal moves. Beside the chosen one, all others stand still.</summary>
    public bool IsAwake
    {
        set
        {
            back.IsAwake = value;
            front.IsAwake = value;
        }
    }

    public void Show(PlayerEquipment mount)
    {
        Put(back, mount.Layers.First());
        var inFront = mount.Layers.ElementAtOrDefault(1);
        front.IsActiveItself = inFront is not null;
        if (inFront is not null)
            Put(front, inFront);
    }

    static void Put(FigureLayer layer, string sheet)
    {
        layer.Dress(sheet, []);
        layer.Play("Side_Idle");
    }
}
