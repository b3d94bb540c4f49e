using Velmora.Characters;

namespace Velmora.Hero;

/// <summary>The look of a hero. It is made of layers, from his body to his head, which are animated as one.</summary>
sealed class Looks
{
    enum Layer
    {
        Body,
        Pants,
        Shoes,
        Shirt,
        Head,
        Sword,
    }

    /// <summary>The height at which the hero sits on animals and in carts.</summary>
    public const float SeatHeight = 15f / Frame.ArtPixels;

    /// <summary>
    /// The drawing order of the lowest layer within the hero's row. It lies above his shadow and whoever stands beside
    /// him.
    /// </summary>
    const int LowestOrder = 5;

    /// <summary>The hero's opacity between two blinks.</summary>
    const float PaleAlpha = 0.4f;

    /// <summary>The top of the hero's head, while he stands.</summary>
    public static readonly Vector2 Head = new(0, 1);

    /// <summary>The tint of a hero who has been hurt.</summary>
    static readonly Color hurtTint = new(1, 0.5f, 0.5f);

    /// <summary>The place of the paw with which the hero strikes, where his sword glints.</summary>
    static readonly Vector2 pawPlace = new(-0.4f, 0.85f);

    readonly SceneObject parent;
    readonly Sprite glint;
    readonly Sprite blade;
    HeroView view;

    /// <summary>The foot with which the hero has made his last step, 0 or 1.</summary>
    int lastFoot;

    /// <summary>The row of clips to play: 0 while the hero stands, 1 while he sits.</summary>
    int clipRow;

    public Looks(SceneObject parent)
    {
        this.parent = parent;
        var layers = Enum.GetNames<Layer>();
        Sprites = new Sprite[layers.Length];
        Animators = new Animator[layers.Length];
        for (var i = 0; i < layers.Length; i++)
        {
            var layer = parent.AddChild(layers[i]);
            Sprites[i] = layer.Add(new Sprite());
            Animators[i] = layer.Add(new Animator());
            layer.IsActiveItself = false;
        }
        glint = AddSign("Glint");
        glint.Object.LocalPosition = pawPlace;
        blade = AddSign("Blade");
    }

    /// <summary>Adds a sign that turns with the hero and has clips of its own. It is hidden at first.</summary>
    public Sprite AddSign(string name)
    {
        var sign = parent.AddChild(name);
        var sprite = sign.Add(new Sprite());
        sign.Add(new Animator("hero"));
        sign.IsActiveItself = false;
        return sprite;
    }

    /// <summary>The sprites of all layers, in drawing order.</summary>
    public Sprite[] Sprites { get; }

    /// <summary>The animators of all layers, in the order of <see cref="Sprites"/>.</summary>
    public Animator[] Animators { get; }

    /// <summary>The drawing order of the head, which is the foremost layer.</summary>
    public int FaceOrder => Sprites[(int)Layer.Head].Order;

    /// <summary>The picture of the ghost that leaves the beaten hero.</summary>
    public string Ghost { get; private set; } = "";

    /// <summary>The point over the hero's head from which signs rise, such as the z's of his sleep.</summary>
    public Vector2 Crown => Head + parent.LocalPosition;

    public Direction Facing =>
        view switch
        {
            HeroView.Front => Direction.Down,
            HeroView.Back => Direction.Up,
            _ => parent.LocalScale.X > 0 ? Direction.Left : Direction.Right,
        };

    /// <param name="order">The drawing order of the hero's row.</param>
    public void SetOrder(int order)
    {
        for (var i = 0; i < Sprites.Length; i++)
            Sprites[i].Order = order + LowestOrder + i;
        // The hero's paw hides the hilt of his sword.
        Sprites[(int)Layer.Sword].Order = order + LowestOrder - 1;
        OrderBlade();
    }

    // ---- Clothes

    public void SetAvatar(PlayerAvatar avatar)
    {
        Wear(Layer.Body, avatar.animatorControllerBody, avatar.listColorSwap);
        Wear(Layer.Head, avatar.animatorControllerHead, avatar.listColorSwap);
        Ghost = avatar.ghost;
    }

    public void SetShirt(PlayerEquipment? piece) => Wear(Layer.Shirt, piece);

    public void SetPants(PlayerEquipment? piece) => Wear(Layer.Pants, piece);

    public void SetShoes(PlayerEquipment? piece) => Wear(Layer.Shoes, piece);

    /// <summary>Shows a sword in the hero's paw; none for null.</summary>
    public void SetSword(PlayerEquipment? sword)
    {
        if (sword is null)
            Animators[(int)Layer.Sword].Object.IsActiveItself = false;
        else
            Wear(Layer.Sword, $"{sword.animatorController}_carried", []);
    }

    void Wear(Layer layer, PlayerEquipment? piece)
    {
        if (piece is null)
            Animators[(int)layer].Object.IsActiveItself = false;
        else
            Wear(layer, piece.animatorController, piece.listColorSwap);
    }

    void Wear(Layer layer, string subject, IReadOnlyList<ColorSwapColors> colors)
    {
        var animator = Animators[(int)layer];
        animator.Subject = parent.Game.Pictures.Subject(subject);
        animator.Object.IsActiveItself = true;
        ColorSwapTool.Instance.ChangeToTargetColors(Sprites[(int)layer], colors);
        // Clothes join the clip of the body. Body and head go on with their own.
        if (layer is not (Layer.Body or Layer.Head))
            animator.Join(Animators[(int)Layer.Body]);
    }

    // ---- Movements

    /// <summary>Turns the hero. On his way up or down, he keeps the side to which he looked last.</summary>
    public void Face(Direction towards)
    {
        var isStill = Animators[(int)Layer.Body].State == HeroClips.Idle[clipRow][(int)view];
        if (towards.IsHorizontal())
            parent.LocalScale = new Vector2(towards == Direction.Left ? 1 : -1, 1);
        view = towards switch
        {
            Direction.Left or Direction.Right => HeroView.Side,
            Direction.Up => HeroView.Back,
            Direction.Down => HeroView.Front,
            _ => view,
        };
        if (isStill)
            StandStill();
    }

    /// <summary>Plays a step, with one foot and then with the other.</summary>
    public void Hop(float speed)
    {
        lastFoot = 1 - lastFoot;
        Play(HeroClips.Hop[lastFoot][(int)view], speed);
    }

    /// <summary>Shows the hero drawing back for a blow. If he rides, only his animal is seen to do so.</summary>
    public void DrawBack()
    {
        if (clipRow == 0)
            Play(HeroClips.Draw[(int)view]);
    }

    /// <summary>Lets all layers stand still, so that they breathe together.</summary>
    public void StandStill() => Play(HeroClips.Idle[clipRow][(int)view]);

    /// <summary>Lets all layers breathe together again, unless the hero is asleep.</summary>
    public void BreatheAnew()
    {
        if (!HeroClips.Sleep[clipRow].Contains(Animators[(int)Layer.Head].State))
            StandStill();
    }

    /// <summary>Moves the hero up onto a seat, or down from it.</summary>
    public void Sit(bool isSeated, float seconds)
    {
        clipRow = isSeated ? 1 : 0;
        parent.MoveLocalYTo(clipRow * SeatHeight, seconds).Ease(Ease.OutBack);
        StandStill();
    }

    /// <summary>Lets clips run at their usual speed again, after a step that was hurried.</summary>
    public void EndHurry()
    {
        foreach (var animator in Animators)
            animator.Speed = 1;
    }

    public void Wince() => PlayHead(HeroClips.Hurt);

    /// <summary>Shows a blow: the sweep of the sword, or a white arc for bare paws.</summary>
    public void Strike(PlayerEquipment? sword, Vector2 place, Vector2 way)
    {
        if (sword is null)
        {
            LocationManager.Instance.AttackEffect(place, way);
            return;
        }
        blade.Object.IsActiveItself = true;
        OrderBlade();
        var animator = blade.Get<Animator>()!;
        animator.Subject = parent.Game.Pictures.Subject(sword.animatorController);
        animator.Play(HeroClips.Strike[(int)view]);
        Animators[(int)Layer.Sword].Play(HeroClips.Strike[(int)view]);
    }

    /// <summary>Draws the blade in front of the enemy. Seen from behind, the hero hides the blade himself.</summary>
    void OrderBlade() =>
        blade.Order = Sprites[(int)Layer.Sword].Order + (view == HeroView.Back ? 0 : Extensions.layersDistance);

    /// <summary>Shows a glint, because the hero can strike again.</summary>
    public void Glint()
    {
        glint.Order = FaceOrder + 1;
        glint.Object.IsActiveItself = true;
        glint.Get<Animator>()!.Play("Ready");
    }

    public void FallAsleep(float speed) => PlayHead(HeroClips.Sleep, speed);

    public void WakeUp() => PlayHead(HeroClips.Awake);

    /// <summary>Ends all effects, so that the hero looks awake, unhurt and solid.</summary>
    public void Calm()
    {
        foreach (var sprite in Sprites)
        {
            sprite.KillTweens();
            sprite.Flash = 0;
            sprite.Tint = Color.White;
        }
        blade.Object.IsActiveItself = false;
        StandStill();
    }

    /// <summary>Tints the hero red for a moment.</summary>
    public void FlashRed()
    {
        foreach (var sprite in Sprites)
        {
            sprite.KillTweens();
            sprite.Tint = Color.White;
            sprite.TintTo(hurtTint, 0.2f).Repeat(Loop.Yoyo, 2);
        }
    }

    /// <summary>Makes the hero pale while nothing can hurt him. The player must see him all the time.</summary>
    public void Fade(bool isPale)
    {
        foreach (var sprite in Sprites)
            sprite.Alpha = isPale ? PaleAlpha : 1;
    }

    void Play(string clip, float speed = 1)
    {
        foreach (var animator in Animators)
            if (animator.Object.IsActiveItself)
            {
                animator.Speed = speed;
                animator.Play(clip);
            }
    }

    /// <summary>Plays a clip on the head, while the rest of the hero stands still.</summary>
    void PlayHead(string[][] clips, float speed = 1)
    {
        Play(HeroClips.Idle[clipRow][(int)view], speed);
        Animators[(int)Layer.Head].Play(clips[clipRow][(int)view]);
    }
}
