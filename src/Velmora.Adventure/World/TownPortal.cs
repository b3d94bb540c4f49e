using Velmora.Props;
using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// A portal between the town and the places far from it. As soon as it leads somewhere it glows and turns, and it
/// brightens when the hero comes near.
/// </summary>
[Template("TP-TownPortal")]
[OnGrid(TileCodes.TOWN_PORTAL, Layer.Floor)]
[MapWord("to", typeof(Destination))]
public sealed class TownPortal : Watchful
{
    public enum Destination
    {
        /// <summary>The portal leads to the town.</summary>
        Town,

        /// <summary>The portal leads from the town into the worlds.</summary>
        Checkpoint,
    }

    const float ShineSeconds = 0.2f;
    const float ArrowSeconds = 0.5f;
    const float HushSeconds = 0.3f;

    /// <summary>The share of the portal's light that shines as long as nobody is near.</summary>
    const float RestingGlow = 0.5f;

    static readonly Color shine = Color.Parse("#b58cff");

    public Destination destination;
    public Sprite spritePortal = null!;
    public Animator animator = null!;
    public Particles particlePortal = null!;
    public PointLight light = null!;
    public float originalIntensity;

    /// <summary>The sign that says where the portal leads, shown as long as the portal is awake.</summary>
    WorldText textArrow = null!;

    /// <summary>Points at the portal for a player who has never gone through it.</summary>
    public GuideArrow arrowTutorial = null!;

    bool LeadsHome => destination == Destination.Town;

    internal override GridThing Host => this;

    protected override int Reach => LeadsHome ? 3 : 4;
    protected override float ChangeSeconds => 0.1f;

    /// <summary>The portal also shines from afar when the player is sent there.</summary>
    protected override bool IsWanted => playerIsNext || Invites;

    /// <summary>Whether an arrow invites a player who has never gone through the portal.</summary>
    public bool Invites => arrowTutorial.Object.IsActiveItself;

    float Brightness => currentState ? originalIntensity : originalIntensity * RestingGlow;

    /// <summary>The height of the portal's arch, or of the light above its floor.</summary>
    float Height => LeadsHome ? 1.6f : 2.9f;

    protected override void Build(Parameters parameters)
    {
        destination = parameters.One("to", Destination.Town);
        var art = LeadsHome ? "town_portal" : "world_portal";
        spritePortal = Object.Add(new Sprite());
        if (LeadsHome)
            MaterialsLibrary.Instance.materialSpriteDiffuse.PutOn(spritePortal);
        else
        {
            MaterialsLibrary.Instance.materialSpriteDefault.PutOn(spritePortal);
            Object.AddChild("Arch").Add(new Sprite("world_portal/arch"));
        }
        animator = Object.Add(new Animator(art));
        particlePortal = Object.AddChild("Swirl").Add(new Particles($"{art}/Swirl"));
        textArrow = Object.AddChild("Sign").Add(new WorldText { Order = DrawingOrder.AboveTrees, Tint = Color.Clear });
        textArrow.Object.Add(new SignPlace(this));
        textArrow.Show(LeadsHome ? "Town" : "NextStage", Lettering.On(Tone.Violet));
        light = Object.AddChild("Light").Add(new PointLight { Color = shine });
        originalIntensity = light.Intensity;
        light.Intensity = Brightness;
        light.Object.IsActiveItself = LeadsHome;
    }

    protected internal override void Join(Location place)
    {
        place.townPortal = this;
        arrowTutorial = GuideArrow.Over(place, Object.LocalPosition + new Vector2(0, Height + 0.7f));
    }

    protected override void Start() => Awake();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (IsStarted)
            Awake();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Game.Mixer.StopAllOf(this);
    }

    /// <summary>Finds out at each visit whether the portal leads somewhere by now.</summary>
    internal void Awake()
    {
        isDisabled = !LeadsSomewhere || Place.ClosesPortal;
        if (isDisabled && currentState)
            SetState(false);
        light.Object.IsActiveItself = !isDisabled && LeadsHome;
        particlePortal.Object.IsActiveItself = !isDisabled;
        if (isDisabled)
            animator.Play("Idle");
        else if (currentState)
        {
            Swirl();
            animator.Play("Activate");
        }
        else
            animator.Play("Calm");
        if (IsNew)
            Call(EnableTutorialArrow, ArrowSeconds);
    }

    /// <summary>Whether the portal has just begun to lead somewhere, and the player doesn't know it yet.</summary>
    bool IsNew => LeadsHome && SaveManager.Instance is { ProgressToTown: 0, VisitedTown: false };

    /// <summary>
    /// Whether the portal leads anywhere. Behind a boss it always leads home, however the hero has got there.
    /// </summary>
    bool LeadsSomewhere => Place is TreasureRoom || SaveManager.Instance.ProgressToTown >= 0;

    // ---- The portal wakes

    protected override void Show(bool state)
    {
        if (state)
        {
            animator.Trigger("Activate");
            Game.Mixer.Play("misc_portal_activated", at: Object.Position);
            Swirl();
        }
        else
        {
            animator.Trigger("Deactivate");
            particlePortal.Stop();
            Game.Mixer.Play("misc_portal_deactivated", at: Object.Position);
            Game.Mixer.FadeOut("misc_portal_activated_loop", HushSeconds);
        }
        light.IntensityTo(Brightness, ShineSeconds);
        Game.Tweens.Value(textArrow.Object, textArrow.Tint.A, state ? 1 : 0, ShineSeconds, FadeSign);
    }

    void FadeSign(float alpha) => textArrow.Tint = Color.White.WithAlpha(alpha);

    /// <summary>Starts the swirl and the hum of an awake portal.</summary>
    void Swirl()
    {
        particlePortal.Play();
        Game.Mixer.Play("misc_portal_activated_loop", owner: this);
    }

    public void EnableTutorialArrow() => arrowTutorial.Show();

    // ---- The hero goes through

    protected internal override void StepOn(Player hero, Vector2 way)
    {
        TryTakePress();
        Enter();
    }

    /// <summary>
    /// A hero who has arrived stands in the arch. A step further into it shows that he wants to go, too.
    /// </summary>
    protected internal override bool Refuses(Direction towards, bool leaves)
    {
        var turnsAway = leaves && towards != Direction.Up;
        if (turnsAway || LeadsHome)
            return false;
        if (Place.KeepsFromPortal())
            return true;
        if (leaves && TryTakePress())
            Enter();
        return leaves;
    }

    /// <summary>Sends the hero through the portal. A dark portal leads nowhere.</summary>
    public void Enter()
    {
        arrowTutorial.Hide();
        if (isDisabled)
            ScreenDialogue.Instance.StartDialogue(ScreenDialogue.NpcName.None, "DialoguePortalTutorial");
        else
            Place.EnterPortal();
    }

    /// <summary>
    /// Hangs the sign over the portal. Where the HUD's upper bar or an arrow would cover it, it stands at the portal's
    /// foot.
    /// </summary>
    sealed class SignPlace(TownPortal portal) : Component, IUpdated
    {
        const float OverPortal = 0.15f;
        const float AtFoot = -0.6f;

        /// <summary>Distance from the window's upper edge to the lower edge of the HUD's upper bar.</summary>
        const float PlatesEnd = 58;

        public void Update()
        {
            var height = portal.Height + OverPortal;
            var free = Game.Canvas.ToWorld(new Vector2(0, Game.Canvas.Size.Y / 2 - PlatesEnd)).Y;
            var isCovered = !Game.Outside.Screen.IsLandscape && free < portal.Object.Position.Y + height;
            Object.LocalPosition = new Vector2(0, isCovered || portal.Invites ? AtFoot : height);
        }
    }
}
