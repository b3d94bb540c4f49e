using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.Bosses;

/// <summary>
/// One thorn of the Root King's vines. A crack and a bud warn, then the thorn pierces whatever stands there. It may
/// strike several times before it withers.
/// </summary>
[Template("FT-Thorn", "art=thorn")]
[Template("FT-ThornHard", "art=thorn colors=hard")]
public sealed class FloorSpikeBossForest : FloorTrap
{
    /// <summary>Seconds for which a bud warns before the thorn stabs.</summary>
    const float timeToStartDealDamage = 0.6f;

    /// <summary>Seconds for which the thorn stabs whoever comes.</summary>
    const float timeToStopDealDamage = 1;
    const float WitherSeconds = 0.5f;

    /// <summary>The share of the thorn's clip that only warns.</summary>
    const float WarningShare = timeToStartDealDamage / (timeToStartDealDamage + timeToStopDealDamage + WitherSeconds);

    readonly Action startDealDamage;
    readonly Action stopDealDamage;
    readonly Action recycle;
    Animator animator = null!;

    /// <summary>How many strikes of the thorn haven't ended yet.</summary>
    int strikesLeft;

    /// <summary>The time from the thorn's first strike to the end of its last one.</summary>
    (double Begin, double End) stab;

    public FloorSpikeBossForest()
    {
        startDealDamage = StartDealDamage;
        stopDealDamage = StopDealDamage;
        recycle = Recycle;
    }

    public override string AttackOrigin => "Spike Forest Boss";

    public override IEnumerable<Vector2Int> Threatened => strikesLeft > 0 ? [currentPosIndex] : [];

    public override bool KeepsBeat => false;

    public override bool WillHurt(float from, float to) =>
        strikesLeft > 0 && Game.Time.Game.Now + from < stab.End && Game.Time.Game.Now + to > stab.Begin;

    /// <summary>Lets a thorn grow out of a cell, or strike again if one still sticks there.</summary>
    public static void Grow([ContentName(ContentKind.Template)] string template, Location place, Vector2Int cell) =>
        (place.Grid.FloorAt<FloorSpikeBossForest>(cell) ?? Plant(template, place, cell)).Bud();

    static FloorSpikeBossForest Plant(string template, Location place, Vector2Int cell)
    {
        var thing = place.Game.Pools.Take(template, place.tilemapObjectsFloor);
        thing.LocalPosition = cell.Centre;
        var thorn = thing.Get<FloorSpikeBossForest>()!;
        place.Put(thorn, cell);
        thorn.animator.Trigger("Activate");
        return thorn;
    }

    /// <summary>Announces the thorn's next strike.</summary>
    void Bud()
    {
        // The bud is drawn in front, because the head of a hero right below it would hide it.
        if (!dealingDamage)
            UpdateDepth(currentPosIndex.y + 1, Landscape.BeforeAll);
        Warn(timeToStartDealDamage);
        var begin = Game.Time.Game.Now + timeToStartDealDamage;
        stab = (strikesLeft > 0 ? stab.Begin : begin, begin + timeToStopDealDamage);
        strikesLeft++;
        Call(startDealDamage, timeToStartDealDamage);
    }

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        var sprite = Object.Add(new Sprite(parameters.Text("art")));
        if (parameters.Has("colors"))
            ColorSwapTool.Instance.Dye(sprite, parameters.Text("colors"));
        animator = Object.Add(new Animator(parameters.Text("art")));
    }

    protected override void Reset()
    {
        strikesLeft = 0;
        dealingDamage = false;
    }

    void StartDealDamage()
    {
        dealingDamage = true;
        UpdateDepth(currentPosIndex.y);
        animator.Play("Activate", at: WarningShare);
        Particles.Burst(
            "thorn/Earth",
            Object.Parent!,
            Object.LocalPosition,
            Extensions.GetSortingOrder(currentPosIndex.y) + 1
        );
        Call(stopDealDamage, timeToStopDealDamage);
        if (Grid.IsPlayer(currentPosIndex))
            GameManager.Instance.player.ReceiveAttack(
                -Vector2.UnitY,
                AttackOrigin,
                this,
                safeSeconds: BossForest.RespiteSeconds
            );
        Grid.ThingAt<DestructibleProp>(currentPosIndex)?.Hit(isPlayer: false, delay: 0);
    }

    void StopDealDamage()
    {
        if (--strikesLeft > 0)
            return;
        dealingDamage = false;
        Grid.MakeFloorEmpty(currentPosIndex);
        Call(recycle, WitherSeconds);
    }

    /// <summary>Removes the thorn when the Root King has fallen.</summary>
    public void Vanish()
    {
        Grid.MakeFloorEmpty(currentPosIndex);
        Recycle();
    }

    void Recycle() => Game.Pools.Return(Object);
}
