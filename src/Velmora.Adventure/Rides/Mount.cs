using Velmora.Characters;

namespace Velmora.Rides;

/// <summary>
/// An animal, or a leaf, that carries the hero. One layer of it lies behind him, and another one before him if
/// something of it rises there.
/// </summary>
public sealed class Mount : Component, IUpdated
{
    /// <summary>The drawing order, within the rider's row, of what lies behind him.</summary>
    internal const int BehindRider = 2;

    /// <summary>The drawing order, within the rider's row, of what lies before him.</summary>
    internal const int BeforeRider = 15;

    /// <summary>How far the mount leans into a turn.</summary>
    const float LeanDegrees = 30;
    const float LeanSeconds = 0.05f;

    readonly Func<bool> isRunning;
    readonly Action straighten;
    readonly List<Sprite> sprites = [];
    readonly List<Animator> animators = [];
    SceneObject body = null!;
    Particles? trail;
    Direction lastFacingDirection = Direction.Right;

    /// <summary>The angle at which the mount leans into its present turn, in degrees.</summary>
    float lean;
    bool playingSound;

    Mount(Func<bool> isRunning)
    {
        this.isRunning = isRunning;
        straighten = Straighten;
    }

    /// <summary>The mount that the player has bought.</summary>
    public PlayerEquipment playerEquipment { get; private set; } = null!;

    /// <summary>
    /// Whether the mount is also drawn from above and from below. A mount that looks alike from all sides never turns.
    /// </summary>
    bool HasSides => animators[0].Subject!.Clips.ContainsKey("Up_Idle");

    /// <summary>Lets a mount grow under the hero, which looks the same way as he does.</summary>
    /// <param name="ground">The ground below the rider, which stays level when he falls.</param>
    public static Mount Show(PlayerEquipment equipment, SceneObject ground, Direction facing, Func<bool> isRunning)
    {
        var mount = ground.AddChild("Mount").Add(new Mount(isRunning));
        mount.Set(equipment);
        mount.lastFacingDirection = facing;
        mount.ShowSide();
        mount.Object.LocalScale = Vector2.Zero;
        mount.Object.ScaleTo(1, 0.1f).Ease(Ease.OutBack);
        return mount;
    }

    void Set(PlayerEquipment equipment)
    {
        playerEquipment = equipment;
        body = Object.AddChild("Body");
        var art = equipment.animatorController;
        foreach (var layer in equipment.Layers)
            AddLayer(layer);
        if (Game.Pictures.Subject(art).Particles.ContainsKey("Trail"))
        {
            trail = Object.AddChild("Trail").Add(new Particles($"{art}/Trail"));
            trail.Play();
        }
    }

    void AddLayer(string art)
    {
        var layer = body.AddChild(art);
        sprites.Add(layer.Add(new Sprite()));
        animators.Add(layer.Add(new Animator(art)));
    }

    /// <summary>Lets the mount shrink and disappear.</summary>
    public void Hide()
    {
        Game.Mixer.FadeOutAllOf(this, 0.1f);
        Enabled = false;
        Object.ScaleTo(0, 0.2f).Ease(Ease.InOutQuad).OnDone(Object.Destroy);
    }

    /// <param name="sorting">The drawing order of the row in which the hero is.</param>
    public void UpdateSortinOrder(int sorting)
    {
        sprites[0].Order = sorting + BehindRider;
        for (var i = 1; i < sprites.Count; i++)
            sprites[i].Order = sorting + BeforeRider;
        trail?.Order = sorting + BehindRider - 1;
    }

    /// <summary>Plays the mount's sound while it runs.</summary>
    public void Update()
    {
        if (isRunning() == playingSound)
            return;
        playingSound = !playingSound;
        if (playingSound)
            Game.Mixer.Play("mount_default_loop", owner: this);
        else
            Game.Mixer.FadeOutAllOf(this, 0.1f);
    }

    // ---- The mount turns

    /// <summary>Lets the mount lean into a turn, and come out of it seen from the new side.</summary>
    public void TryRotate(Direction targetDirection)
    {
        if (targetDirection == lastFacingDirection || targetDirection == Direction.None || !HasSides)
            return;
        lean = LeanDegrees * lastFacingDirection.LeanTo(targetDirection);
        lastFacingDirection = targetDirection;
        body.KillTweens();
        if (lean == 0)
            Straighten();
        else
            body.TurnTo(lean, LeanSeconds).Ease(Ease.InQuad).OnDone(straighten);
    }

    void Straighten()
    {
        ShowSide();
        body.LocalRotation = -lean;
        body.TurnTo(0, LeanSeconds).Ease(Ease.OutQuad);
    }

    void ShowSide()
    {
        var clip = lastFacingDirection switch
        {
            Direction.Up => "Up_Idle",
            Direction.Down => "Down_Idle",
            _ => "Side_Idle",
        };
        for (var i = 0; i < sprites.Count; i++)
        {
            animators[i].Trigger(HasSides ? clip : "Side_Idle");
            sprites[i].IsFlipped = HasSides && lastFacingDirection == Direction.Left;
        }
    }

    // ---- The mount flashes and pales together with the hero

    public void FlashTo(float amount, float seconds, float delay)
    {
        foreach (var sprite in sprites)
            sprite.FlashTo(amount, seconds).Delay(delay);
    }

    public void SetAlpha(float alpha)
    {
        foreach (var sprite in sprites)
            sprite.Alpha = alpha;
        // A mount that is drawn pale leaves no trail.
        trail?.Enabled = alpha == 1;
    }
}
