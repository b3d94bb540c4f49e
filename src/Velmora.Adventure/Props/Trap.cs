namespace Velmora.Props;

/// <summary>A danger in a wall or in the floor. It starts when the stage wakes, and ends with the last enemy.</summary>
[OnGrid(TileCodes.TRAP, Layer.Above, Stops.Feet | Stops.Shots)]
[MapWord("delay", typeof(float))]
public abstract class Trap : GridThing, IDanger
{
    /// <summary>Whether the trap has stopped for good.</summary>
    protected bool dead;

    /// <summary>The time from the stage's awakening to the trap's first blow.</summary>
    protected float startDelay;

    public abstract IEnumerable<Vector2Int> Threatened { get; }

    public virtual IEnumerable<Vector2Int> Watched => [];

    public virtual bool FliesBy => false;

    /// <summary>
    /// Whether the trap strikes at regular intervals, so that whoever has watched it knows when it strikes again. Some
    /// traps are set off by others instead.
    /// </summary>
    public virtual bool KeepsBeat => true;

    internal override bool IsMereObstacle(Direction towards) => true;

    protected override void Build(Parameters parameters) => startDelay = parameters.Float("delay");

    protected internal override void Join(Location place) => (place as Stage)?.traps.Add(this);

    protected internal override void Quit(Location place) => (place as Stage)?.traps.Remove(this);

    /// <summary>Lets the hero run into the trap without a sound, which the wall around it swallows.</summary>
    protected internal override Answer Meet(Player hero, Direction towards) => hero.RunInto(towards, isHeard: false);

    public void WakeUp()
    {
        if (!dead)
            StartRoutine(Live());
    }

    /// <summary>What the trap does by itself from the stage's awakening on.</summary>
    protected virtual IEnumerator<Wait> Live()
    {
        yield break;
    }

    /// <summary>Stops the trap for good. A second call does no harm.</summary>
    public void Die()
    {
        if (dead)
            return;
        dead = true;
        StopRoutines();
        OnDie();
    }

    /// <summary>Called when the trap has stopped for good.</summary>
    protected virtual void OnDie() { }
}
