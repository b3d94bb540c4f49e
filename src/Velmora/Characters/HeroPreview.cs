using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>
/// The hero as large as a shop window, in whatever he tries on. All his layers breathe as one; a tap makes him hop. Its
/// lower edge is where his soles are.
/// </summary>
public sealed class HeroPreview : Widget
{
    const int Zoom = 2;

    readonly Dictionary<Category, Image> clothes = [];
    readonly Image body = NewLayer();
    readonly Image head = NewLayer();
    readonly Widget layers;

    public HeroPreview()
    {
        layers = new Widget("Layers") { body }
            .Sized(48, 56)
            .At(Anchor.Bottom);
        foreach (var category in (Category[])[Category.Pants, Category.Shoes, Category.Shirt])
            layers.Add(clothes[category] = NewLayer().Hidden());
        layers.Add(head);
        layers.LocalScale = new Vector2(Zoom);
        Add(new Image("hero/shadow") { LocalScale = new Vector2(Zoom) }.At(Anchor.Bottom, 0, -7));
        Add(layers);
        this.Sized(96, 112);
        Clicked += Hop;
    }

    static Image NewLayer()
    {
        var layer = new Image { Ground = Anchor.Bottom }.Fill();
        layer.Add(new Animator { IsInRealTime = true });
        return layer;
    }

    public void SetAvatar(PlayerAvatar avatar)
    {
        var colors = avatar.customColor ? avatar.listColorSwap : [];
        Dress(body, avatar.animatorControllerBody, colors);
        Dress(head, avatar.animatorControllerHead, colors);
        Play("IdleFront");
    }

    public void Wear(Category category, PlayerEquipment? piece)
    {
        var layer = clothes[category];
        layer.IsActiveItself = piece is not null;
        if (piece is null)
            return;
        Dress(layer, piece.animatorController, piece.customColor ? piece.listColorSwap : []);
        Play("IdleFront");
    }

    public void Hop() => Play("MoveFront");

    /// <summary>Stands still, for pages that nobody looks at.</summary>
    public bool IsAwake
    {
        set
        {
            foreach (var child in layers.Children)
                child.Get<Animator>()!.Enabled = value;
        }
    }

    static void Dress(Image layer, string subject, IReadOnlyList<ColorSwapColors> colors)
    {
        layer.Get<Animator>()!.Subject = Game.Current.Pictures.Subject(subject);
        ColorSwapTool.Instance.ChangeToTargetColors(layer, colors);
    }

    void Play(string clip)
    {
        foreach (var child in layers.Children)
            if (child.IsActiveItself)
                child.Get<Animator>()!.Play(clip);
    }
}
