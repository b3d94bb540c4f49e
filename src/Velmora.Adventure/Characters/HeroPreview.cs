using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>
/// A large picture of the hero in whatever he tries on. All layers are animated in step, and a tap makes him hop. The
/// hero's soles are at the widget's lower edge.
/// </summary>
public sealed class HeroPreview : Widget
{
    const int Zoom = 2;

    /// <summary>The size of the hero's pictures, without their zoom.</summary>
    const float FigureWidth = 48;
    const float FigureHeight = 56;
    const float MountWidth = 75;

    const float SitSeconds = 0.2f;
    const float Seat = Hero.Looks.SeatHeight * Frame.ArtPixels * Zoom;

    readonly Dictionary<Category, FigureLayer> clothes = [];
    readonly FigureLayer body = new();
    readonly FigureLayer head = new();
    readonly FigureLayer sword = new FigureLayer().Hidden();
    readonly FigureLayer mountBehind = new FigureLayer().Hidden();
    readonly FigureLayer mountInFront = new FigureLayer().Hidden();

    /// <summary>The hero without his mount, from the back to the front.</summary>
    readonly List<FigureLayer> figure;
    readonly Widget seat;
    PlayerEquipment? ridden;
    PlayerEquipment? held;

    public HeroPreview()
    {
        foreach (var category in (Category[])[Category.Pants, Category.Shoes, Category.Shirt])
            clothes.Add(category, new FigureLayer().Hidden());
        figure = [body, .. clothes.Values, head, sword];
        seat = Large(FigureWidth, figure);
        Add(new Image("hero/shadow") { LocalScale = new Vector2(Zoom) }.At(Anchor.Bottom, 0, -7));
        Add(Large(MountWidth, [mountBehind]));
        Add(seat);
        Add(Large(MountWidth, [mountInFront]));
        this.Sized(FigureWidth * Zoom, FigureHeight * Zoom);
        Clicked += Hop;
    }

    /// <summary>Whether a mounted hero is shown from the side.</summary>
    public bool IsMountSeenFromSide { get; init; }

    /// <summary>Whether the figure is animated. It stands still on pages that aren't visible.</summary>
    public bool IsAwake
    {
        set
        {
            foreach (var layer in (FigureLayer[])[mountBehind, .. figure, mountInFront])
                layer.IsAwake = value;
        }
    }

    /// <summary>The width of the hero's mount as it is shown; 0 if he stands.</summary>
    public float RideWidth => ridden is null ? 0 : Zoom * mountBehind.Picture!.Size.X;

    static Widget Large(float width, List<FigureLayer> layers)
    {
        var place = new Widget("Layers") { LocalScale = new Vector2(Zoom) }
            .Sized(width, FigureHeight)
            .At(Anchor.Bottom);
        foreach (var layer in layers)
            place.Add(layer);
        return place;
    }

    /// <summary>Shows the hero of any player from his stored clothes.</summary>
    public void Show(int avatarId, string worn)
    {
        SetAvatar(PlayerAvatarManager.Instance.GetAvatarById(avatarId));
        var pieces = PlayerEquipmentManager.Instance.Read(worn);
        foreach (var category in clothes.Keys)
            Wear(category, pieces.GetValueOrDefault(new(category)));
        Ride(pieces.GetValueOrDefault(new(Category.Mount)));
    }

    /// <summary>Shows the player's own hero as he is dressed.</summary>
    public void ShowOwn(bool rides = false)
    {
        var wardrobe = PlayerEquipmentManager.Instance;
        SetAvatar(PlayerAvatarManager.Instance.currentAvatar);
        foreach (var category in clothes.Keys)
            Wear(category, wardrobe.Worn(category));
        Ride(rides ? wardrobe.Worn(Category.Mount) : null);
    }

    public void SetAvatar(PlayerAvatar avatar)
    {
        body.Dress(avatar.animatorControllerBody, avatar.listColorSwap);
        head.Dress(avatar.animatorControllerHead, avatar.listColorSwap);
        StandStill();
    }

    public void Wear(Category category, PlayerEquipment? piece)
    {
        var layer = clothes[category];
        layer.IsActiveItself = piece is not null;
        if (piece is null)
            return;
        layer.Dress(piece.animatorController, piece.listColorSwap);
        StandStill();
    }

    /// <summary>Puts a sword into the hero's paw. He swings it at once, and again with every hop.</summary>
    public void Hold(PlayerEquipment? piece)
    {
        if (held == piece)
            return;
        held = piece;
        sword.IsActiveItself = piece is not null;
        if (piece is null)
            return;
        sword.Dress(piece.animatorController, piece.listColorSwap);
        StandStill();
        Hop();
    }

    /// <summary>Sets the hero on a mount, or takes him down from it.</summary>
    public void Ride(PlayerEquipment? animal)
    {
        if (ridden == animal)
            return;
        ridden = animal;
        var sheets = animal?.Layers.ToList() ?? [];
        ShowMount(mountBehind, sheets.ElementAtOrDefault(0));
        ShowMount(mountInFront, sheets.ElementAtOrDefault(1));
        // In side views, heroes are drawn looking to the left and mounts to the right.
        seat.LocalScale = new Vector2(IsMountSeenFromSide && animal is not null ? -Zoom : Zoom, Zoom);
        seat.MoveAnchoredTo(new Vector2(0, animal is null ? 0 : Seat), SitSeconds).Ease(Ease.OutBack).InRealTime();
        StandStill();
    }

    void ShowMount(FigureLayer layer, string? sheet)
    {
        layer.IsActiveItself = sheet is not null;
        if (sheet is null)
            return;
        layer.Dress(sheet, []);
        // Some mounts, such as the leaf, look the same from all sides.
        layer.Play(!IsMountSeenFromSide && layer.Knows("Down_Idle") ? "Down_Idle" : "Side_Idle");
    }

    void StandStill()
    {
        var clip =
            ridden is null ? "IdleFront"
            : IsMountSeenFromSide ? "Ride"
            : "RideFront";
        Play(clip);
    }

    public void Hop()
    {
        if (ridden is null)
            Play("MoveFront");
    }

    /// <summary>Lets the hero sleep on his belly, until the next hop wakes him.</summary>
    public void Sleep() => Play("Lie");

    /// <summary>Lets the hero wave with happy eyes, as a winner does.</summary>
    public void Cheer() => Play("Cheer");

    void Play(string clip)
    {
        foreach (var layer in figure)
            if (layer.IsActiveItself)
                layer.Play(clip);
    }
}
