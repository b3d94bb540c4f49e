using Velmora.Characters;
using Velmora.Enemies;
using Velmora.Props;
using Velmora.Rides;

namespace Velmora.Hero;

/// <summary>
/// The hero, as the rest of the game knows him: where he is, and what can be done with him. <see cref="StepDecision"/>
/// decides what happens to a step, <see cref="Hero.Steps"/> carries it out; <see cref="Fight"/>, <see cref="Harm"/>,
/// <see cref="Life"/>, <see cref="Hero.Strength"/> and <see cref="Hero.Looks"/> do the rest.
/// </summary>
public sealed class Player : Component
{
    public enum Attribute
    {
        Luck,
        Critical,
        Evasion,
    }

    /// <summary>How many times faster than usual the hero hops when he turns in the middle of a step.</summary>
    const float HurriedHop = 1.3f;

    /// <summary>The hero bumps into something for this time, and into nothing else meanwhile.</summary>
    internal const float BumpSeconds = 0.15f;

    StepDecision decision = null!;
    Life life = null!;
    Commands commands = null!;
    Boosts boosts = null!;
    Hop hop = null!;
    Hold? toughness;

    // The delegate is kept, so that bumping into things creates no garbage.
    readonly Action endHitObject;

    public Player() => endHitObject = EndHitObject;

    // ---- Times of a step, in seconds

    public float moveTime = 0.2f;
    public float moveTimePushingStone = 0.3f;
    public float moveTimeMount = 0.2f;

    /// <summary>How long a whole step takes at present: on foot, on an animal or behind a stone.</summary>
    public float currentMoveTime;

    /// <summary>
    /// How long the running step takes. After a turn, the way to the next cell may be longer or shorter.
    /// </summary>
    public float recalculatedMoveTime;

    /// <summary>The pause between two steps on foot.</summary>
    public float delayNextMove = 0.1f;

    /// <summary>Seconds between two steps. Animals make no pause.</summary>
    public float currentDelayNextMove => this.mountEnabled ? 0 : delayNextMove;

    /// <summary>
    /// Up to this share of a step, a turn starts from the cell that the hero leaves, afterwards from the one that he
    /// enters.
    /// </summary>
    public float percentMoveToSameFloor = 0.4f;

    /// <summary>Whether a turn still starts from the cell that the hero leaves.</summary>
    public bool IsNearLastCell => Vector2.Distance(nextMoveTarget, PositionTransform) > 1 - percentMoveToSameFloor;
    public Curve curveMove = new((0, 0), (0.5f, 0.6f), (1, 1));

    // ---- Where the hero is, and where he is going

    /// <summary>The hero's cell. From the moment a step starts this is its target.</summary>
    public Vector2Int currentPosIndex;

    /// <summary>The direction of the latest attempt to walk; None when the hero has stopped.</summary>
    public Direction direction;

    /// <summary>The direction of the hero's last step. He keeps looking there after he has stopped.</summary>
    public Direction lastDirection = Direction.Right;

    /// <summary>The direction of the current step. After a hit it may be backwards.</summary>
    public Vector2 lastMoveDirection;

    /// <summary>The point where the current step ends. Things that fly to the hero aim there.</summary>
    public Vector2 nextMoveTarget;

    /// <summary>Whether the present command turns the hero in the middle of a step.</summary>
    public bool directionChanged;
    public bool isMoving;

    /// <summary>Whether the hero is bumping into something, so that no second bump begins.</summary>
    public bool hittingObject;

    /// <summary>Whether the running step leads onto a floor that acts then, such as a belt.</summary>
    public bool willStepFloorTrigger;

    /// <summary>Whether the hero has made a step since he came to his place.</summary>
    public bool hasMovedSinceStart;

    /// <summary>Whether the next hop is heard.</summary>
    public bool playNextMoveSound = true;

    /// <summary>The side to which the hero looked when a portal took him.</summary>
    public Vector2 scaleBeforeTeleport = new(-1, 1);

    /// <summary>How many steps the hero has made by the key that is still held.</summary>
    public int qtyMovesInSequence;

    public Vector2 PositionTransform
    {
        get => Object.LocalPosition;
        set => Object.LocalPosition = value;
    }

    // ---- The hero's parts

    /// <summary>
    /// The parent of everything that is seen of the hero. Bumps and lunges move it; at rest it is in the middle.
    /// </summary>
    public SceneObject body = null!;

    /// <summary>The parent of the hero's pictures, which look to the left and are mirrored for the right.</summary>
    public SceneObject spritesParent = null!;

    public Sprite spriteShadow = null!;

    /// <summary>The radius of the hero's own light, in cells.</summary>
    public const float Reach = 4;

    /// <summary>The hero's own light, for dark places.</summary>
    public PointLight pointLight = null!;

    /// <summary>The whirl that carries the hero from stage to stage in a race.</summary>
    public Animator animatorTeleportTimeAttack = null!;

    /// <summary>The hero's layers: body, pants, shoes, shirt, head and sword.</summary>
    public Sprite[] sprites => Looks.Sprites;

    /// <inheritdoc cref="sprites"/>
    public Animator[] animators => Looks.Animators;

    internal Steps Steps { get; private set; } = null!;
    internal Gathering Gathering { get; private set; } = null!;
    internal Strength Strength { get; private set; } = null!;
    internal Fight Fight { get; private set; } = null!;
    internal Harm Harm { get; private set; } = null!;
    internal Ride Ride { get; } = new();
    internal Saddle Saddle { get; private set; } = null!;
    internal CartRide CartRide { get; private set; } = null!;
    internal Looks Looks { get; private set; } = null!;
    internal Gestures Gestures { get; private set; } = null!;

    protected override void OnCreated()
    {
        body = Object.AddChild("Body");
        Gestures = new Gestures(body);
        spriteShadow = Gestures.Ground.AddChild("Shadow").Add(new Sprite("hero/shadow"));
        spritesParent = body.AddChild("Sprites");
        pointLight = Object.AddChild("Light").Add(new PointLight { Range = Reach });
        pointLight.Object.IsActiveItself = false;
        var whirl = Object.AddChild("Whirl");
        whirl.Add(new Sprite());
        animatorTeleportTimeAttack = whirl.Add(new Animator("race_whirl"));
        whirl.IsActiveItself = false;

        Looks = new Looks(spritesParent);
        spritesParent.AddChild("Outline").Add(new Outline(Looks.Sprites));
        Steps = new Steps(this);
        Gathering = new Gathering(this);
        boosts = new Boosts(body);
        Strength = new Strength(this, boosts);
        Fight = new Fight(this, Strength);
        Harm = new Harm(this, Strength, boosts);
        life = new Life(this, Harm);
        commands = new Commands(this, life);
        Saddle = new Saddle(this);
        CartRide = new CartRide(this);
        hop = new Hop(this);
        decision = new StepDecision(this);
        Object.Add<Crouch>();
        Object.Add<Overlook>();
        currentMoveTime = moveTime;
        this.SetAvatar(PlayerAvatarManager.Instance.currentAvatar);
        this.MaxHP = initialHp;
        this.RecoverHP();
    }

    protected override void OnEnabled()
    {
        EventManager.StartListening(EventManager.Swipe, OnSwipe);
        Saddle.FulfilWish();
    }

    protected override void OnDisabled() => EventManager.StopListening(EventManager.Swipe, OnSwipe);

    // ---- What stops the hero

    /// <summary>Held by whatever stops the hero from outside.</summary>
    public Holds MoveHolds { get; } = new();

    /// <summary>
    /// Held while nothing can touch the hero: on his way to another place, during a ride, while he revives.
    /// </summary>
    public Holds InvulnerableHolds { get; } = new();

    /// <summary>Held while the hero can be hit but loses no hearts.</summary>
    public Holds InvincibleHolds { get; } = new();

    /// <summary>
    /// Held while no enemy notices the hero: he has just risen or begins a stage anew, and looks round first.
    /// </summary>
    public Holds OverlookedHolds { get; } = new();

    public bool canMove => MoveHolds.AreFree && !Harm.IsDizzy && !Steps.AreBusy;
    public bool invulnerable => !InvulnerableHolds.AreFree;
    public bool invencible => !InvincibleHolds.AreFree;
    internal bool IsOverlooked => !OverlookedHolds.AreFree;

    // ---- The hero's steps

    /// <summary>Follows the direction that the player has just chosen.</summary>
    public void OnSwipe() => commands.Follow(InputManager.Instance.direction);

    /// <inheritdoc cref="Commands.AreOpen"/>
    internal bool HasOrders => commands.AreOpen;

    /// <inheritdoc cref="Commands.SideMeant"/>
    internal Direction SideMeant => commands.SideMeant;

    public void TryMove(Direction dir) => decision.Try(dir);

    internal Vector2Int? CellAhead(Direction towards) => decision.CellAhead(towards);

    /// <summary>Puts the hero on a cell, ready for anything. The caller writes him into the grid.</summary>
    public void SetPosition(Vector2 position, Vector2Int posIndex)
    {
        StopStep();
        Harm.Reset();
        nextMoveTarget = position;
        Object.LocalPosition = position;
        currentPosIndex = posIndex;
        Object.IsActiveItself = true;
        hasMovedSinceStart = false;
        UpdatePlayerDepth();
    }

    /// <summary>
    /// Ends everything that holds the hero on his cell, such as sleep or a belt. Only a cart goes on to its end.
    /// </summary>
    internal void ComeToRest()
    {
        life.Sleep.WakeUp();
        if (!this.isInsideMinecart)
            SetPosition(currentPosIndex.Centre, currentPosIndex);
    }

    /// <summary>Starts a step that <see cref="StepDecision"/> has allowed.</summary>
    internal void Move(Vector2Int target, Direction towards)
    {
        lastDirection = towards;
        Steps.Go(target, towards.ToVector2());
    }

    /// <summary>
    /// Lets a moving floor carry the hero to the next cell. The floor there may act in turn; otherwise he walks on, if
    /// a key is held.
    /// </summary>
    /// <returns>False if a closed door stops the hero.</returns>
    public bool Carry(Direction towards, float seconds)
    {
        if (!decision.TryGoOn(towards))
            return false;
        Steps.Carry(currentPosIndex + towards, towards.ToVector2(), seconds);
        return true;
    }

    /// <summary>Moves the hero into the cell of a beaten enemy, unless a closed door stops him.</summary>
    internal bool FollowThrough(Direction towards)
    {
        if (!decision.TryGoOn(towards))
            return false;
        Move(currentPosIndex + towards, towards);
        return true;
    }

    /// <summary>Makes the next step of a walk, while a key is held.</summary>
    public void MoveAgain() => Steps.MoveAgain();

    /// <summary>Stops the hero where he is, whatever moves him.</summary>
    internal void StopStep()
    {
        CartRide.Stop();
        Object.KillTweens();
        Steps.Cancel();
    }

    internal void ResetMoveTime() => currentMoveTime = this.mountEnabled ? moveTimeMount : moveTime;

    // ---- The hero's looks

    /// <summary>Turns the hero, and makes him hop.</summary>
    internal void TurnAndHop(Direction towards)
    {
        FaceDirectionNow(towards);
        PlayMoveAnimation(directionChanged ? HurriedHop : 1);
    }

    public void PlayMoveAnimation(float speed)
    {
        if (!this.mountEnabled && !this.isInsideMinecart)
            hop.Play(speed, isHeard: playNextMoveSound);
        playNextMoveSound = true;
    }

    public void FaceDirectionNow(Direction towards)
    {
        Looks.Face(towards);
        this.currentMount?.TryRotate(towards);
    }

    /// <summary>
    /// Marks the cell to which the hero is going. While a tap leads him, the marker stays on the goal, or he would seem
    /// to have arrived.
    /// </summary>
    public void AnimatePlayerTarget()
    {
        if (!InputManager.Instance.IsLed)
            GameManager.Instance.playerTargetPos.Show(currentPosIndex);
    }

    public void UpdatePlayerDepth() => UpdatePlayerSortingLayer(Extensions.GetSortingOrder(currentPosIndex.y));

    /// <summary>Sets the hero's drawing order. Between two places, he is drawn above or below all of them.</summary>
    public void UpdatePlayerSortingLayer(int sortingValue)
    {
        spriteShadow.Order = sortingValue + 4;
        Looks.SetOrder(sortingValue);
        boosts.SetOrder(sortingValue + 5 + sprites.Length);
        Harm.SetOrder(sortingValue + Extensions.layersDistance - 2);
        this.currentMount?.UpdateSortinOrder(sortingValue);
        CartRide.Cart?.UpdateSortinOrder(sortingValue);
    }

    /// <summary>Begins a bump. It lasts a moment, in which there is no second one.</summary>
    /// <returns>False if the hero is still bumping into something.</returns>
    public bool HitObject()
    {
        if (hittingObject)
            return false;
        hittingObject = true;
        Call(endHitObject, BumpSeconds);
        return true;
    }

    void EndHitObject() => hittingObject = false;

    // ---- The hero's fights

    public bool attacking => Fight.IsAttacking;
    public bool canAttack => Fight.CanAttack;

    public void Attack(Direction towards, Enemy enemy) => Fight.Attack(towards, enemy);

    /// <summary>Strikes the hero. He may be safe, evade the blow, or be pushed away.</summary>
    /// <param name="dir">The direction from the attacker to the hero; zero for a danger under his feet.</param>
    /// <param name="attackOrigin">The cause that is noted if the hero dies of it, such as "Red Slime".</param>
    /// <param name="attacker">The attacker, whose picture the player sees when the hero is beaten.</param>
    /// <param name="safeSeconds">
    /// Seconds in which nothing else hurts the hero. Where more blows follow at once, he needs time to get away.
    /// </param>
    /// <returns>Whether the hero was pushed onto the next cell.</returns>
    public bool ReceiveAttack(
        Vector2 dir,
        string attackOrigin,
        IStriker? attacker = null,
        float safeSeconds = Harm.SafeSeconds
    ) => Harm.ReceiveAttack(dir, attackOrigin, attacker, safeSeconds);

    /// <summary>Strikes the hero because an attacker needs his cell.</summary>
    /// <returns>Whether the hero was pushed onto the next cell.</returns>
    internal bool GiveWay(Vector2 dir, string attackOrigin) => Harm.GiveWay(dir, attackOrigin);

    /// <summary>
    /// Pushes the hero without hurting him, and makes him dizzy for a moment. In a cart he isn't pushed.
    /// </summary>
    public void KnockbackAndStun(Vector2 knockbackDir) => Harm.KnockbackAndStun(knockbackDir);

    // ---- The hero's life

    public bool dead;
    public bool sleeping;
    public string causeOfDeath = "";

    /// <summary>The picture of the attacker that has beaten the hero; null if it has none.</summary>
    internal Picture? beatenBy;

    internal void Die() => life.Die();

    /// <summary>Revives the hero, on a safe cell near the one where he died.</summary>
    public void Revive() => life.Revive();

    internal void BeginAnew() => life.BeginAnew();

    /// <param name="forceSleep">Whether the hero falls asleep although he is lucky or safe.</param>
    public void Sleep(float time, bool forceSleep) => life.Sleep.Begin(time, forceSleep);

    /// <summary>Switches the loss of hearts off and on, for developers.</summary>
    public void ToggleInvencible() => InvincibleHolds.Keep(ref toughness, toughness is null);

    /// <summary>Makes the hero as good as new, whatever he was doing.</summary>
    public new void Reset()
    {
        StopStep();
        Steps.EnableMoveAgain();
        InvincibleHolds.Keep(ref toughness, isHeld: false);
        Gestures.Rest();
        body.IsActiveItself = true;
        animatorTeleportTimeAttack.Object.IsActiveItself = false;
        life.Reset();
        Harm.Reset();
        FaceDirectionNow(Direction.Right);
        Looks.Calm();
        this.RecoverHP();
        Object.IsActiveItself = true;
    }

    // ---- The hero's strength

    /// <summary>The hero's hearts without accessories. Some players begin with three.</summary>
    public int initialHp = 2;

    /// <summary>Raised when the hero's hearts or chances have changed.</summary>
    public event Action StrengthChanged
    {
        add => Strength.Changed += value;
        remove => Strength.Changed -= value;
    }

    /// <summary>The boosts that the hero has for a while.</summary>
    public Boosts Boosts => boosts;

    /// <summary>
    /// The light of the place: 1 is day. The darker it is, the stronger and smaller is the hero's own light.
    /// </summary>
    public float LightIntensity
    {
        get;
        set
        {
            field = value;
            pointLight.Intensity = 5 - 2.5f * value;
            pointLight.Range = 6 + 14 * value;
        }
    } = 1;
}
