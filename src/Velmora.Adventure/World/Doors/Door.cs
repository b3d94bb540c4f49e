using Velmora.Props;
using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// Shows whether a way is open. A door moves nobody and changes no cell: the hero's step reads <see cref="open"/>. A
/// new gate needs only a new template. It makes sounds if it has a <c>voice</c>, and an <c>arrow</c> can hover over the
/// way on.
/// </summary>
[Template("DO-Door", "art=forest_door")]
[Template("DO-DoorToy", "art=toy_door arrow=guide_arrow voice=misc_door_toy")]
[Template("DO-DoorMusic", "art=concert_door arrow=guide_arrow voice=misc_door_music")]
[Template("DO-DoorDungeon", "art=cave_gate arrow=guide_arrow")]
[OnGrid(TileCodes.DOOR, Layer.Floor, Cost = Location.Impassable)]
[MapWord("order", typeof(StageOrder))]
public class Door : GridThing
{
    public enum StageOrder
    {
        Next,
        Previous,
    }

    /// <summary>
    /// How long the opening of a door runs at a higher speed, for a hero who comes in a hurry. Then it goes on as
    /// usual.
    /// </summary>
    protected const float HurrySeconds = 0.1f;
    const float ArrowDelay = 0.5f;

    // Where the arrow hangs, in cells.

    /// <summary>Distance from the top of a gate's picture to the tip of an arrow that beckons.</summary>
    const float ArrowAbove = 0.4f;

    /// <summary>Height of the arrow's tip over a gate in the upper wall, measured from the door's cell.</summary>
    const float OverUpperGate = 1.8f;

    /// <summary>
    /// Height of the arrow's tip over a gate in the lower wall, which is seen from behind and looks lower.
    /// </summary>
    const float OverLowerGate = 1.2f;

    /// <summary>Distance of a side door's arrow from the door's cell, into the place.</summary>
    const float BeforeGate = 0.35f;

    /// <summary>Height of a side door's arrow, which lies on the path.</summary>
    const float OnPath = 0.5f;

    /// <summary>
    /// The beginning of the names of the door's sheets, one for each view. The sheet with just this name holds what all
    /// views share.
    /// </summary>
    protected string art = "";

    /// <summary>
    /// The way out, from the door's cell in this direction. A hero who comes in by the door walks the other way.
    /// </summary>
    public Direction direction;
    public StageOrder stageOrder;
    public bool open;

    /// <summary>
    /// Whether the door has started. Before that, it has no earlier state to show when it is switched on.
    /// </summary>
    public bool isSet;

    public Animator animator = null!;
    public Sprite sprite = null!;

    /// <summary>An arrow that hovers over an open way on.</summary>
    public SceneObject? arrow;

    /// <summary>The particles of a door that springs open.</summary>
    public string particleImpact = "";

    string voice = "";

    /// <summary>How long the arrow takes to pop up.</summary>
    protected virtual float ArrowSeconds => 0.4f;

    protected virtual string? OpenSound => voice == "" ? null : $"{voice}_open";
    protected virtual string? CloseSound => voice == "" ? null : $"{voice}_close";

    internal override GridThing Host => this;

    /// <summary>Whether an arrow calls the hero to the door.</summary>
    public bool IsBeckoning { get; private set; }

    /// <summary>The door's side, as the names of pictures spell it.</summary>
    protected string View =>
        direction switch
        {
            Direction.Up => "up",
            Direction.Down => "down",
            _ => "side",
        };

    protected override void Build(Parameters parameters)
    {
        direction = parameters.One("side", Direction.Up);
        stageOrder = parameters.One("order", StageOrder.Next);

        art = parameters.Text("art");
        sprite = Object.Add(new Sprite { IsFlipped = direction == Direction.Right });
        animator = Object.Add(new Animator($"{art}_{View}"));
        particleImpact = $"{art}/Burst";
        voice = parameters.Text("voice");
        if (parameters.Has("arrow") && stageOrder == StageOrder.Next)
            arrow = HangArrow();
    }

    protected internal override void Join(Location place) => place.doors.Add(this);

    protected override void Start() => isSet = true;

    /// <summary>
    /// A place that is entered again shows its doors as they were left, without playing anything twice.
    /// </summary>
    protected override void OnEnabled()
    {
        if (isSet)
            animator.Play(open ? "Open" : "Idle", at: open ? 1 : 0);
    }

    // ---- Opening and closing

    /// <param name="speed">
    /// The speed of the opening: 1 as usual, more when somebody already stands in the doorway.
    /// </param>
    public virtual void Open(float speed, bool playParticle)
    {
        if (open)
            return;
        open = true;
        Sound(OpenSound);
        Swing("Open", speed);
        if (arrow is not null)
            HintArrow.PopUp(arrow, ArrowSeconds, ArrowDelay);
        if (playParticle)
            Particles.Burst(particleImpact, Object, Vector2.Zero, sprite.Order + 1);
    }

    public virtual void Close()
    {
        if (!open)
            return;
        open = false;
        Sound(CloseSound);
        animator.Trigger("Close");
        HideArrow();
    }

    /// <summary>Shows the door open at once, for somebody who comes in through it.</summary>
    public virtual void SetOpenInstant()
    {
        open = true;
        animator.Play("Open", at: 1);
    }

    public virtual void SetClosedInstant()
    {
        open = false;
        animator.Play("Idle");
        HideArrow();
    }

    protected virtual void Swing(string clip, float speed)
    {
        animator.Speed = speed;
        animator.Trigger(clip);
        Call(EndOpen, HurrySeconds);
    }

    protected virtual void EndOpen() => animator.Speed = 1;

    protected void Sound(string? name)
    {
        if (name is not null)
            Game.Mixer.Play(name, at: Object.Position);
    }

    // ---- The arrow

    /// <summary>
    /// Hangs an arrow over the door. At a side door the arrow lies on the path and points along it through the gate:
    /// from above it would point at a post.
    /// </summary>
    SceneObject HangArrow()
    {
        var aside = direction.ToVector2Int().x;
        var tip = new Vector2(
            -aside * BeforeGate,
            aside != 0 ? OnPath
                : direction == Direction.Down ? OverLowerGate
                : OverUpperGate
        );
        return HintArrow.Hang(Object, tip, rotation: 90 * aside);
    }

    /// <summary>Calls the hero to the door with an arrow, even if the door has had none so far.</summary>
    public void Beckon()
    {
        IsBeckoning = true;
        arrow ??= HangArrow();
        if (direction.IsVertical())
        {
            // The arrow hangs above the gate's posts: between them it would look like a flame.
            var top = sprite.Picture!.Pivot.Y / Frame.ArtPixels;
            arrow.LocalPosition = new Vector2(0, Math.Max(arrow.LocalPosition.Y, top + ArrowAbove));
        }
        arrow.Get<Sprite>()!.Order = sprite.Order + Extensions.layersDistance;
        HintArrow.PopUp(arrow, ArrowSeconds, ArrowDelay);
    }

    void HideArrow()
    {
        IsBeckoning = false;
        if (arrow is not null)
            arrow.IsActiveItself = false;
    }

    // ---- What the door says

    internal void Say([ContentName(ContentKind.Text)] string words) =>
        Voices.Instance.SayNext(words, Object.Position + Vector2.UnitY);

    /// <summary>The door by which the hero has come tells him that the way leads on.</summary>
    internal void SendOn() => Say("SaysShutDoor");
}
