namespace Velmora.Tools.Maps.Fights;

enum Kind
{
    BlueSlime,
    RedSlime,
    SleepyMushroom,
    Mole,
    SeedShooter,
}

/// <summary>What an enemy does until its next moment.</summary>
enum Doing
{
    Waiting,
    Hopping,
    Landing,
    Threatening,
    Lunging,
    Waking,
    Striking,
    Exposed,
    Recoiling,
}

/// <summary>An enemy in a fight: a value, so that a player can try out a move on a copy.</summary>
struct Foe
{
    public Kind Kind;
    public Doing Doing;
    public int Number;
    public int Cell;
    public int Hearts;

    /// <summary>When something happens next, in milliseconds.</summary>
    public int Next;

    public int Target;
    public int Facing;

    /// <summary>Where a shooter turns as soon as its shot is done.</summary>
    public int WantedFacing;
    public int AttackDirection;
    public int PathIndex;
    public int PathStep;

    /// <summary>Underground: steps into it bump.</summary>
    public bool IsHidden;

    /// <summary>A red slime that bounced off the hero attacks when it has landed.</summary>
    public bool WillAttack;

    /// <summary>A mushroom's next jump stays where it is.</summary>
    public bool JumpsOnSpot;

    public readonly bool IsAlive => Hearts > 0;

    public readonly bool IsDormant => IsHidden && Next == int.MaxValue;
}

/// <summary>A seed in the air.</summary>
struct Shot
{
    public int Shooter;
    public int Cell;
    public int Direction;
    public int Next;

    /// <summary>It hasn't left its shooter's cell yet, where it hurts nobody.</summary>
    public bool IsFirstMove;
}
