using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>
/// The hero as large as a shop window, in whatever he tries on. All his layers breathe as one; a tap makes him hop. Its
/// lower edge is where his soles are.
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

    /// <summary>What of his animal is behind him, and what before him.</summary>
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

    /// <summary>On an animal he is seen from the side.</summary>
    public bool RidesBy { get; init; }

    static Widget Large(float width, Image layer)
    {
        var place = new Widget("Layers") { layer }
            .Sized(width, 56)
            .At(Anchor.Bottom);
        place.LocalScale = new Vector2(Zoom);
        return place;
    }

    /// <summary>Anybody, as his record tells it.</summary>
    public void Show(int avatarId, string worn)
    {
        SetAvatar(PlayerAvatarManager.Instance.GetAvatarById(avatarId));
        var pieces = PlayerEquipmentManager.Instance.Read(worn);
        Wear(Category.Shirt, pieces[0]);
        Wear(Category.Pants, pieces[1]);
        Wear(Category.Shoes, pieces[2]);
        Ride(pieces[^1]);
    }

    /// <summary>The player's own hero, as he is dressed.</summary>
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

    /// <summary>A sword in his paw. He tries it out at once, and again with every hop.</summary>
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

    /// <summary>Up onto an animal, or down from it.</summary>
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
            // A leaf looks the same from everywhere.
            mount[i].Play(!RidesBy && mount[i].Knows("Down_Idle") ? "Down_Idle" : "Side_Idle");
        }
        // Seen from the side, heroes look to the left and animals to the right.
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

    /// <summary>Stands still, for pages that nobody looks at.</summary>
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
