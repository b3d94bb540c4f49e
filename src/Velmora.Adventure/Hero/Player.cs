using Velmora.Characters;
using Velmora.Enemies;
using Velmora.Props;
using Velmora.Rides;

namespace Velmora.Hero;

/// <summary>
/// The hero, as everybody else knows him: where he is, and what can be done with him. <see cref="StepDecision"/> says what
/// each cell does to his step, <see cref="Hero.Steps"/> carries it out; <see cref="Fight"/>, <see cref="Harm"/>,
/// <see cref="Life"/>, <see cref="Strength"/> and <see cref="Hero.Looks"/> tell the rest of him.
/// </summary>
public sealed class Player : Component
{
    public enum Attribute
    {
        Luck,
        Critical,
        Evasion,
    }

    const float HurriedHop = 1.3f;
    const float BumpSeconds = 0.15f;

    StepDecision decision = null!;
    Life life = null!;
    Strength strength = null!;
    Boosts boosts = null!;
    Saddle saddle = null!;
    CartRide cartRide = null!;
    Hop hop = null!;
    Hold? toughness;

    // Kept, so that bumping into things makes no garbage.
    readonly Action endHitObject;

    public Player() => endHitObject = EndHitObject;

    // ---- Times of a step

    public float moveTime = 0.2f;
    public float moveTimePushingStone = 0.3f;
    public float currentMoveTime;
    public float recalculatedMoveTime;
    public float moveTimeMount = 0.2f;
    public float delayNextMove = 0.1f;

    /// <summary>Animals make no pause between two cells.</summary>
    public float currentDelayNextMove => mountEnabled ? 0 : delayNextMove;

    /// <summary>After this share of a step a turn starts from the cell he enters, before it from the one he leaves.</summary>
    public float percentMoveToSameFloor = 0.4f;

    /// <summary>A turn still starts from the cell that he leaves.</summary>
    internal bool IsNearLastCell => Vector2.Distance(nextMoveTarget, PositionTransform) > 1 - percentMoveToSameFloor;
    public Curve curveMove = new((0, 0), (0.5f, 0.6f), (1, 1));

    // ---- Where he is and where he is going

    /// <summary>The hero's cell. From the moment a step starts this is its target.</summary>
    public Vector2Int currentPosIndex;

    /// <summary>The way of the latest try; None when he has stopped walking.</summary>
    public Direction direction;

    /// <summary>The way of the latest step that he really took; there he looks after he has stopped.</summary>
    public Direction lastDirection = Direction.Right;

    /// <summary>The way of the step that runs; a blow may push him backwards.</summary>
    public Vector2 lastMoveDirection;

    /// <summary>The point where his step ends: what flies to him aims there.</summary>
    public Vector2 nextMoveTarget;
    public bool directionChanged;
    public bool isMoving;
    public bool hittingObject;
    public bool willStepFloorTrigger;
    public bool hasMovedSinceStart;
    public bool playNextMoveSound = true;

    /// <summary>Where he looked when a portal took him.</summary>
    public Vector2 scaleBeforeTeleport = new(-1, 1);
    public int qtyMovesInSequence;

    public Vector2 PositionTransform
    {
        get => Object.LocalPosition;
        set => Object.LocalPosition = value;
    }

    // ---- What he is made of

    /// <summary>Carries everything that is seen of him; bumps and lunges move it, and it rests at the middle.</summary>
    public SceneObject body = null!;

    /// <summary>His pictures look to the left; turned over for the right.</summary>
    public SceneObject spritesParent = null!;

    public Sprite spriteShadow = null!;

    /// <summary>In cells: so far his own light shines.</summary>
    public const float Reach = 4;

    /// <summary>The hero's own light, for dark places.</summary>
    public PointLight pointLight = null!;

    /// <summary>The whirl that carries racers.</summary>
    public Animator animatorTeleportTimeAttack = null!;

    /// <summary>Body, pants, shoes, shirt, head; drawn in this order.</summary>
    public Sprite[] sprites => Looks.Sprites;

    /// <inheritdoc cref="sprites"/>
    public Animator[] animators => Looks.Animators;

    internal Steps Steps { get; private set; } = null!;
    internal Fight Fight { get; private set; } = null!;
    internal Harm Harm { get; private set; } = null!;
    internal Ride Ride { get; } = new();
    internal Looks Looks { get; private set; } = null!;
    internal Gestures Gestures { get; private set; } = null!;

    protected override void OnCreated()
    {
        body = Object.AddChild("Body");
        spriteShadow = body.AddChild("Shadow").Add(new Sprite("hero/shadow"));
        spritesParent = body.AddChild("Sprites");
        pointLight = Object.AddChild("Light").Add(new PointLight { Range = Reach });
        pointLight.Object.IsActiveItself = false;
        var whirl = Object.AddChild("Whirl");
        whirl.Add(new Sprite());
        animatorTeleportTimeAttack = whirl.Add(new Animator("race_whirl"));
        whirl.IsActiveItself = false;

        Looks = new Looks(spritesParent);
        spritesParent.AddChild("Outline").Add(new Outline(Looks.Sprites));
        Gestures = new Gestures(body);
        Steps = new Steps(this);
        boosts = new Boosts(body);
        strength = new Strength(this, boosts);
        Fight = new Fight(this, strength);
        Harm = new Harm(this, strength, boosts);
        life = new Life(this, Harm);
        saddle = new Saddle(this);
        cartRide = new CartRide(this);
        hop = new Hop(this);
        decision = new StepDecision(this);
        Object.Add<Crouch>();
        currentMoveTime = moveTime;
        this.SetAvatar(PlayerAvatarManager.Instance.currentAvatar);
        MaxHP = initialHp;
        RecoverHP();
    }

    protected override void OnEnabled()
    {
        EventManager.StartListening(EventManager.Swipe, OnSwipe);
        saddle.Follow();
    }

    protected override void OnDisabled() => EventManager.StopListening(EventManager.Swipe, OnSwipe);

    // ---- What stops him

    /// <summary>Holds of whatever stops him from outside.</summary>
    public Holds MoveHolds { get; } = new();

    /// <summary>Holds of whatever makes him untouchable: a way to another place, a ride, his rising.</summary>
    public Holds InvulnerableHolds { get; } = new();

    /// <summary>Holds of whatever spares his hearts: he is hit, but loses none.</summary>
    public Holds InvincibleHolds { get; } = new();

    public bool canMove => MoveHolds.AreFree && !Harm.IsDizzy && !Steps.AreBusy;
    public bool invulnerable => !InvulnerableHolds.AreFree;
    public bool invencible => !InvincibleHolds.AreFree;

    // ---- His steps

    /// <summary>A press that comes while he is busy counts when he is free, however soon the key goes up again.</summary>
    public void OnSwipe()
    {
        var (towards, target, couldAttack) = (InputManager.Instance.direction, nextMoveTarget, canAttack);
        Steps.Wish = Direction.None;
        if (InputManager.Instance.IsNews)
            Fight.ForgetMiss();
        if (InputManager.Instance.IsNews && sleeping)
        {
            Gestures.Stir(towards);
            life.Rouse();
        }
        TryMove(towards);
        if (!InputManager.Instance.IsNews || nextMoveTarget != target)
            return;
        if ((sleeping ? OwedBlow.Outlasts : !couldAttack) && Fight.FindsEnemy(towards))
            Fight.Miss(towards);
        else if (isMoving || attacking)
            Steps.Wish = towards;
    }

    public void TryMove(Direction dir) => decision.Try(dir);

    internal Vector2Int? CellAhead(Direction towards) => decision.CellAhead(towards);

    /// <summary>Puts him on a cell, ready for all. Who calls writes him into the grid.</summary>
    public void SetPosition(Vector2 position, Vector2Int posIndex)
    {
        StopStep();
        Harm.Reset();
        Object.LocalPosition = nextMoveTarget = position;
        currentPosIndex = posIndex;
        Object.IsActiveItself = true;
        hasMovedSinceStart = false;
        UpdatePlayerDepth();
    }

    /// <summary>Nothing on his cell holds him any longer: neither sleep nor a belt. Only a cart takes him to its end.</summary>
    internal void ComeToRest()
    {
        life.Unfreeze();
        if (!isInsideMinecart)
            SetPosition(currentPosIndex.Centre, currentPosIndex);
    }

    /// <summary>Starts the step that the decision has allowed.</summary>
    internal void Move(Vector2Int target, Direction towards)
    {
        lastDirection = towards;
        Steps.Go(target, towards.ToVector2());
    }

    /// <summary>A floor carries him to the next cell. What lies there acts; else he walks on, if that is his wish.</summary>
    /// <returns>False when a shut door keeps him.</returns>
    public bool Carry(Direction towards, float seconds)
    {
        if (!decision.CanGoOn(towards))
            return false;
        Steps.Carry(currentPosIndex + towards, towards.ToVector2(), seconds);
        return true;
    }

    /// <summary>After a kill he goes on into the free cell, unless a shut door keeps him.</summary>
    internal bool FollowThrough(Direction towards)
    {
        if (!decision.CanGoOn(towards))
            return false;
        Move(currentPosIndex + towards, towards);
        return true;
    }

    /// <summary>The next step of a held walk.</summary>
    public void MoveAgain() => Steps.MoveAgain();

    /// <summary>Whatever moves him ends where he is.</summary>
    internal void StopStep()
    {
        cartRide.Stop();
        Object.KillTweens();
        Steps.Cancel();
    }

    internal void ResetMoveTime() => currentMoveTime = mountEnabled ? moveTimeMount : moveTime;

    // ---- What carries him

    /// <summary>The animal that he rides.</summary>
    public Mount? currentMount => saddle.Mount;
    public bool mountEnabled => currentMount is not null;

    /// <summary>Places where everybody walks take a hold: his animal is back when they release it.</summary>
    public Holds FootHolds => saddle.FootHolds;

    /// <summary>The hero rides this animal from now on. To mount it takes a moment, in which he stands still.</summary>
    public void EnterMount(PlayerEquipment mount) => saddle.Wish(mount);

    public void LeaveMount() => saddle.Wish(null);

    public bool isInsideMinecart => cartRide.Cart is not null;

    /// <summary>
    /// A way or a cart takes him elsewhere. What he is told meanwhile, he does there; of several things the last one.
    /// </summary>
    internal bool IsUnderway =>
        !InputManager.Instance.detectionEnabled && (cartRide.IsRunning || LocationManager.Instance.IsOnTheWay);

    /// <summary>Cells a second that he makes on wheels or an animal, beyond those of his own feet.</summary>
    internal float Hurry =>
        isInsideMinecart ? 1 / CartRide.CellSeconds - 1 / (moveTime + delayNextMove)
        : mountEnabled && isMoving ? 1 / moveTimeMount - 1 / (moveTime + delayNextMove)
        : 0;

    /// <summary>The hero's step leads into a cart.</summary>
    internal void EnterMinecart(MinecartObject cart) => cartRide.Begin(cart);

    /// <summary>Up onto a seat, or down from it.</summary>
    internal void Sit(bool isSeated, float seconds)
    {
        Looks.Sit(isSeated, seconds);
        spriteShadow.Object.MoveLocalYTo(isSeated ? Looks.SeatHeight : 0, seconds);
    }

    // ---- How he is seen

    /// <summary>Looks that way and hops.</summary>
    internal void TurnAndHop(Direction towards)
    {
        FaceDirectionNow(towards);
        PlayMoveAnimation(directionChanged ? HurriedHop : 1);
    }

    public void PlayMoveAnimation(float speed)
    {
        if (!mountEnabled && !isInsideMinecart)
            hop.Play(speed, isHeard: playNextMoveSound);
        playNextMoveSound = true;
    }

    public void FaceDirectionNow(Direction towards)
    {
        Looks.Face(towards);
        currentMount?.TryRotate(towards);
    }

    /// <summary>
    /// The marker shows where he is heading. Where a tap leads him it stays on the goal, or he would seem to have arrived.
    /// </summary>
    public void AnimatePlayerTarget()
    {
        if (!InputManager.Instance.IsLed)
            GameManager.Instance.playerTargetPos.Show(currentPosIndex);
    }

    public void UpdatePlayerDepth() => UpdatePlayerSortingLayer(Extensions.GetSortingOrder(currentPosIndex.y));

    /// <summary>Draws him above or below whole places, while he is between two.</summary>
    public void UpdatePlayerSortingLayer(int sortingValue)
    {
        spriteShadow.Order = sortingValue + 4;
        Looks.SetOrder(sortingValue);
        boosts.SetOrder(sortingValue + 5 + sprites.Length);
        Harm.SetOrder(sortingValue + Extensions.layersDistance - 2);
        currentMount?.UpdateSortinOrder(sortingValue);
        cartRide.Cart?.UpdateSortinOrder(sortingValue);
    }

    /// <summary>A bump lasts a moment, in which there is no second one.</summary>
    /// <returns>Whether this is the first.</returns>
    public bool HitObject()
    {
        if (hittingObject)
            return false;
        hittingObject = true;
        Call(endHitObject, BumpSeconds);
        return true;
    }

    void EndHitObject() => hittingObject = false;

    // ---- His fights

    public bool attacking => Fight.IsAttacking;
    public bool canAttack => Fight.CanAttack;

    public void Attack(Direction towards, Enemy enemy) => Fight.Attack(towards, enemy);

    /// <summary>Whatever hurts him asks here; he may be safe, evade it, or be pushed away.</summary>
    /// <param name="dir">From the attacker to him; zero for a danger under his feet.</param>
    /// <param name="attackOrigin">What is told of his end, such as "Red Slime".</param>
    /// <param name="attacker">Shown to him when he is beaten.</param>
    /// <param name="safeSeconds">So long nothing else hurts him: where more follows at once, he has to get away first.</param>
    /// <returns>Whether he was pushed into the next cell.</returns>
    public bool ReceiveAttack(
        Vector2 dir,
        string attackOrigin,
        IStriker? attacker = null,
        float safeSeconds = Harm.SafeSeconds
    ) => Harm.ReceiveAttack(dir, attackOrigin, attacker, safeSeconds);

    /// <summary>An attacker strikes him who needs his cell.</summary>
    /// <returns>Whether he was pushed into the next one.</returns>
    internal bool GiveWay(Vector2 dir, string attackOrigin) => Harm.GiveWay(dir, attackOrigin);

    /// <summary>A push without a wound: he is dizzy for a moment. A cart stays on its rails.</summary>
    public void KnockbackAndStun(Vector2 knockbackDir) => Harm.KnockbackAndStun(knockbackDir);

    // ---- His life

    public bool dead;
    public bool sleeping;
    public string causeOfDeath = "";

    /// <summary>The face of whoever has beaten him, if it has one.</summary>
    internal Picture? beatenBy;

    internal void Die() => life.Die();

    /// <summary>He rises where he fell.</summary>
    public void Revive() => life.Revive();

    /// <param name="forceSleep">Neither luck nor safety keeps him awake.</param>
    public void Sleep(float time, bool forceSleep) => life.Sleep(time, forceSleep);

    /// <summary>Developers lose no hearts.</summary>
    public void ToggleInvencible() => InvincibleHolds.Keep(ref toughness, toughness is null);

    /// <summary>As good as new, whatever he was doing.</summary>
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
        RecoverHP();
        Object.IsActiveItself = true;
    }

    // ---- His strength

    /// <summary>Hearts that he has without accessories. Some players begin with three.</summary>
    public int initialHp = 2;

    public int HP
    {
        get => strength.Hearts;
        set => strength.Hearts = value;
    }

    /// <summary>Hearts that he can have: a running boost adds one. A new heart comes empty.</summary>
    public int MaxHP
    {
        get => strength.MostHearts;
        set => strength.MostHearts = value;
    }

    public bool IsHpFull => HP == MaxHP;

    /// <summary>What he wears pulls things on the ground towards him.</summary>
    public bool magnetEnabled => PlayerEquipmentManager.Instance.HaveMagnetEquipped();

    /// <summary>The hero's hearts or chances have changed.</summary>
    public event Action StrengthChanged
    {
        add => strength.Changed += value;
        remove => strength.Changed -= value;
    }

    public void RecoverHP() => HP = MaxHP;

    /// <summary>A boost has lent him a heart, or takes it back: then a full one goes with it.</summary>
    public void FollowBoost() => HP = Math.Min(HP, MaxHP);

    /// <summary>A chance in percent, with all that he has learned and wears.</summary>
    public int ChanceOf(Attribute attribute) => strength[attribute];

    /// <summary>Percent that the dungeon adds to a chance for one run.</summary>
    public int LentChanceOf(Attribute attribute) => strength.Lent(attribute);

    /// <summary>Sets a chance until he learns something new.</summary>
    internal void SetChance(Attribute attribute, int percent) => strength.Learn(attribute, percent);

    /// <summary>An enemy dies and drops coins: twice as many?</summary>
    public bool WillHaveLucky()
    {
        var isLucky = strength.WillHaveLucky();
        if (isLucky)
            Particles.Burst("hero/Lucky", Object, Looks.Crown, Extensions.GetSortingOrder(currentPosIndex.y + 1));
        return isLucky;
    }

    /// <summary>He has reached a new level, or his save has been loaded.</summary>
    public void LoadBaseAttributes() => strength.Learn();

    /// <inheritdoc cref="Strength.SetEnabled"/>
    public void SetEnableAttributes(bool enabled) => strength.SetEnabled(enabled);

    public void EquipAccessory(PlayerEquipment accessory) => strength.PutOn(accessory);

    public void RemoveAccessory(PlayerEquipment accessory) => strength.TakeOff(accessory);

    /// <summary>Boosts that are lent to him for a while.</summary>
    public Boosts Boosts => boosts;

    /// <summary>The place's light: 1 is day; towards 0 his own light is strong and small.</summary>
    public float LightIntensity
    {
        get;
        set
        {
            field = value;
            (pointLight.Intensity, pointLight.Range) = (5 - 2.5f * value, 6 + 14 * value);
        }
    } = 1;
}
