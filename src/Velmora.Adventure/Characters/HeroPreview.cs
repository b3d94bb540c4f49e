using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>
/// A large picture of the hero in whatever he tries on. All layers are animated in step, and a tap makes him hop. The
/// hero's soles are at the widget's lower edge.
/// </summary>
public sealed class HeroPreview : Widget
{
    const int Zoom = 2;
    const float SitSeconds = 0.2f;
    const float Seat = Hero.Looks.SeatHeight * Frame.ArtPixels * Zoom;

    readonly Dictionary<Category, FigureLayer> clothes = [];
    readonly FigureLayer body = new();
    readonly FigureLayer head = new();
    readonly FigureLayer sword = new FigureLayer().Hidden();
    readonly Widget layers;

    /// <summary>The parts of the hero's mount behind him and in front of him.</summary>
    readonly FigureLayer[] mount = [new FigureLayer().Hidden(), new FigureLayer().Hidden()];
    PlayerEquipment? ridden;
    PlayerEquipment? held;

    public HeroPreview()
    {
        layers = Large(48, body);
        foreach (var category in (Category[])[Category.Pants, Category.Shoes, Category.Shirt])
            layers.Add(clothes[category] = new FigureLayer().Hidden());
        layers.Add(head);
        layers.Add(sword);
        Add(new Image("hero/shadow") { LocalScale = new Vector2(Zoom) }.At(Anchor.Bottom, 0, -7));
        Add(Large(75, mount[0]));
        Add(layers);
        Add(Large(75, mount[1]));
        this.Sized(96, 112);
        Clicked += Hop;
    }

    /// <summary>Whether a mounted hero is shown from the side.</summary>
    public bool RidesBy { get; init; }

    static Widget Large(float width, Image layer)
    {
        var place = new Widget("Layers") { layer }
            .Sized(width, 56)
            .At(Anchor.Bottom);
        place.LocalScale = new Vector2(Zoom);
        return place;
    }

    /// <summary>Shows the hero of any player from his stored clothes.</summary>
    public void Show(int avatarId, string worn)
    {
        SetAvatar(PlayerAvatarManager.Instance.GetAvatarById(avatarId));
        var pieces = PlayerEquipmentManager.Instance.Read(worn);
        Wear(Category.Shirt, pieces[0]);
        Wear(Category.Pants, pieces[1]);
        Wear(Category.Shoes, pieces[2]);
        Ride(pieces[^1]);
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
        var sheets = animal?.Layers.ToArray() ?? [];
        for (var i = 0; i < mount.Length; i++)
        {
            mount[i].IsActiveItself = i < sheets.Length;
            if (!mount[i].IsActiveItself)
                continue;
            mount[i].Dress(sheets[i], []);
            // Some mounts, such as the leaf, look the same from all sides.
            mount[i].Play(!RidesBy && mount[i].Knows("Down_Idle") ? "Down_Idle" : "Side_Idle");
        }
        // In side views, heroes are drawn looking to the left and mounts to the right.
        layers.LocalScale = new Vector2(RidesBy && animal is not null ? -Zoom : Zoom, Zoom);
        layers.MoveAnchoredTo(new Vector2(0, animal is null ? 0 : Seat), SitSeconds).Ease(Ease.OutBack).InRealTime();
        StandStill();
    }

    void StandStill() =>
        Play(
            ridden is null ? "IdleFront"
            : RidesBy ? "Ride"
            : "RideFront"
        );

    public void Hop()
    {
        if (ridden is null)
            Play("MoveFront");
    }

    /// <summary>Whether the figure is animated. It stands still on pages that aren't visible.</summary>
    public bool IsAwake
    {
        set
        {
            foreach (var layer in layers.Children)
                ((FigureLayer)layer).IsAwake = value;
        }
    }

    void Play(string clip)
    {
        foreach (var layer in layers.Children)
            if (layer.IsActiveItself)
                ((FigureLayer)layer).Play(clip);
    }
}
