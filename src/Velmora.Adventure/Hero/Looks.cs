using Velmora.Characters;

namespace Velmora.Hero;

/// <summary>How he looks: layers, from his body to his head, that hop, flash and blink as one.</summary>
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

    /// <summary>From the side, as his pictures are drawn; up he shows his back, down his face.</summary>
    enum View
    {
        Side,
        Front,
        Back,
    }

    /// <summary>So high above the ground he sits on animals and in carts.</summary>
    public const float SeatHeight = 15f / Frame.ArtPixels;

    // By view, seated in the second row.
    static readonly string[][] idle =
    [
        ["Idle", "IdleFront", "IdleBack"],
        ["Ride", "RideFront", "RideBack"],
    ];
    static readonly string[][] hurt =
    [
        ["Hurt", "HurtFront", "HurtBack"],
        ["HurtRide", "HurtRideFront", "HurtRideBack"],
    ];
    static readonly string[][] sleep =
    [
        ["Sleep", "SleepFront", "SleepBack"],
        ["SleepRide", "SleepRideFront", "SleepRideBack"],
    ];
    static readonly string[][] awake =
    [
        ["Awake", "AwakeFront", "AwakeBack"],
        ["AwakeRide", "AwakeRideFront", "AwakeRideBack"],
    ];

    static readonly string[] draw = ["Draw", "DrawFront", "DrawBack"];
    static readonly string[] strike = ["Strike", "StrikeFront", "StrikeBack"];

    /// <summary>By view and foot.</summary>
    static readonly string[][] hop =
    [
        ["Move", "Move2"],
        ["MoveFront", "MoveFront2"],
        ["MoveBack", "MoveBack2"],
    ];

    /// <summary>The top of his head, while he stands.</summary>
    public static readonly Vector2 Head = new(0, 1);

    static readonly Color red = new(1, 0.5f, 0.5f);

    static readonly Vector2 paw = new(-0.4f, 0.85f);

    /// <summary>In the order of his row, above his shadow and whoever stands beside him.</summary>
    const int Lowest = 5;

    readonly SceneObject parent;
    readonly Sprite glint;
    readonly Sprite blade;
    View view;
    int foot;
    int seat;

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
        glint.Object.LocalPosition = paw;
        blade = AddSign("Blade");
    }

    /// <summary>Something about him that turns with him. It has clips of its own, and is hidden as yet.</summary>
    public Sprite AddSign(string name)
    {
        var sign = parent.AddChild(name);
        var sprite = sign.Add(new Sprite());
        sign.Add(new Animator("hero"));
        sign.IsActiveItself = false;
        return sprite;
    }

    /// <summary>In drawing order.</summary>
    public Sprite[] Sprites { get; }

    /// <summary>In the same order.</summary>
    public Animator[] Animators { get; }

    /// <summary>His foremost layer's.</summary>
    public int FaceOrder => Sprites[(int)Layer.Head].Order;

    public string Ghost { get; private set; } = "";

    /// <summary>Where z's and clovers leave him.</summary>
    public Vector2 Crown => Head + parent.LocalPosition;

    public Direction Facing =>
        view switch
        {
            View.Front => Direction.Down,
            View.Back => Direction.Up,
            _ => parent.LocalScale.X > 0 ? Direction.Left : Direction.Right,
        };

    /// <param name="order">Of his row.</param>
    public void SetOrder(int order)
    {
        for (var i = 0; i < Sprites.Length; i++)
            Sprites[i].Order = order + Lowest + i;
        // His paw hides its hilt.
        Sprites[(int)Layer.Sword].Order = order + Lowest - 1;
        OrderBlade();
    }

    // ---- What he wears

    public void SetAvatar(PlayerAvatar avatar)
    {
        Wear(Layer.Body, avatar.animatorControllerBody, avatar.listColorSwap);
        Wear(Layer.Head, avatar.animatorControllerHead, avatar.listColorSwap);
        Ghost = avatar.ghost;
    }

    public void SetShirt(PlayerEquipment? piece) => Wear(Layer.Shirt, piece);

    public void SetPants(PlayerEquipment? piece) => Wear(Layer.Pants, piece);

    public void SetShoes(PlayerEquipment? piece) => Wear(Layer.Shoes, piece);

    /// <summary>He carries it in his paw.</summary>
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
        // A face goes on with what it does.
        if (layer is not (Layer.Body or Layer.Head))
            animator.Join(Animators[(int)Layer.Body]);
    }

    // ---- What he does

    /// <summary>Up and down keep the side to which he looked last.</summary>
    public void Face(Direction towards)
    {
        var isStill = Animators[(int)Layer.Body].State == idle[seat][(int)view];
        if (towards.IsHorizontal())
            parent.LocalScale = new Vector2(towards == Direction.Left ? 1 : -1, 1);
        view = towards switch
        {
            Direction.Left or Direction.Right => View.Side,
            Direction.Up => View.Back,
            Direction.Down => View.Front,
            _ => view,
        };
        if (isStill)
            StandStill();
    }

    /// <summary>One foot leads, then the other.</summary>
    public void Hop(float speed)
    {
        foot = 1 - foot;
        Play(hop[(int)view][foot], speed);
    }

    /// <summary>For a blow. On an animal only that is seen to shy.</summary>
    public void DrawBack()
    {
        if (seat == 0)
            Play(draw[(int)view]);
    }

    /// <summary>All layers begin to breathe together.</summary>
    public void StandStill() => Play(idle[seat][(int)view]);

    /// <summary>The same for whoever isn't asleep.</summary>
    public void BreatheAnew()
    {
        if (!sleep[seat].Contains(Animators[(int)Layer.Head].State))
            StandStill();
    }

    /// <summary>Up onto a seat, or down from it.</summary>
    public void Sit(bool isSeated, float seconds)
    {
        seat = isSeated ? 1 : 0;
        parent.MoveLocalYTo(seat * SeatHeight, seconds).Ease(Ease.OutBack);
        StandStill();
    }

    public void EndHurry()
    {
        foreach (var animator in Animators)
            animator.Speed = 1;
    }

    public void Wince() => PlayHead(hurt);

    /// <summary>His sword sweeps through what he strikes. With bare paws he leaves a white arc.</summary>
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
        animator.Play(strike[(int)view]);
        Animators[(int)Layer.Sword].Play(strike[(int)view]);
    }

    /// <summary>Before whom he strikes. Seen from behind he hides it himself.</summary>
    void OrderBlade() => blade.Order = Sprites[0].Order - 1 + (view == View.Back ? 0 : Extensions.layersDistance);

    /// <summary>He can strike.</summary>
    public void Glint()
    {
        glint.Order = FaceOrder + 1;
        glint.Object.IsActiveItself = true;
        glint.Get<Animator>()!.Play("Ready");
    }

    public void FallAsleep(float speed) => PlayHead(sleep, speed);

    public void WakeUp() => PlayHead(awake);

    /// <summary>Awake, unhurt and wholly there, whatever was seen before.</summary>
    public void Calm()
    {
        foreach (var sprite in Sprites)
        {
            sprite.KillTweens();
            (sprite.Flash, sprite.Tint) = (0, Color.White);
        }
        Show(true);
        blade.Object.IsActiveItself = false;
        StandStill();
    }

    /// <summary>Red for a moment.</summary>
    public void Blush()
    {
        foreach (var sprite in Sprites)
        {
            sprite.KillTweens();
            sprite.Tint = Color.White;
            sprite.TintTo(red, 0.2f).Repeat(Loop.Yoyo, 2);
        }
    }

    public void Show(bool isSeen)
    {
        foreach (var sprite in Sprites)
            sprite.Enabled = isSeen;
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

    /// <summary>Only his face tells; the rest of him breathes on.</summary>
    void PlayHead(string[][] clips, float speed = 1)
    {
        Play(idle[seat][(int)view], speed);
        Animators[(int)Layer.Head].Play(clips[seat][(int)view]);
    }
}
