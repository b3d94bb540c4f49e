namespace Velmora.Arranging;

/// <summary>
/// A bin that appears while something is carried, and opens when that hangs over it. Whatever is dropped there is
/// removed.
/// </summary>
public sealed class Bin : Widget
{
    const float PopSeconds = 0.2f;

    readonly Image orb;
    readonly Image bin;

    public Bin()
    {
        Add(orb = new Image("workshop_icons/orb").Fill());
        Add(bin = new Image("workshop_icons/bin").At(Anchor.Center, 0, 3));
        this.Sized(56, 60);
        LetsTouchesPass = true;
        IsActiveItself = false;
    }

    /// <summary>Whether something hangs over the bin.</summary>
    public bool IsOpen
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            orb.Picture = Game.Pictures[value ? "workshop_icons/orb-down" : "workshop_icons/orb"];
            bin.Picture = Game.Pictures[value ? "workshop_icons/bin-open" : "workshop_icons/bin"];
        }
    }

    public Vector2 Middle => ToScene(Corner + Size / 2);

    internal void Show()
    {
        this.KillTweens();
        IsActiveItself = true;
        LocalScale = Vector2.Zero;
        this.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).InRealTime();
    }

    internal void Watch(Vector2 point) => IsOpen = Contains(ToLocal(point));

    internal void Hide()
    {
        IsOpen = false;
        IsActiveItself = false;
    }
}
