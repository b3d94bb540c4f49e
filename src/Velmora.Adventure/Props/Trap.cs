namespace Velmora.Props;

/// <summary>A danger in a wall. It begins when the stage wakes, and ends with the last enemy.</summary>
[OnGrid(TileCodes.TRAP, Layer.Above, Stops.Feet | Stops.Shots)]
[MapWord("delay", typeof(float))]
public abstract class Trap : GridThing, IDanger
{
    protected bool dead;

    /// <summary>From the stage's awakening to its first blow.</summary>
    protected float startDelay;

    public abstract IEnumerable<Vector2Int> Threatened { get; }

    public virtual IEnumerable<Vector2Int> Watched => [];

    public virtual bool FliesBy => false;

    protected override void Build(Parameters parameters) => startDelay = parameters.Seconds("delay");

    protected internal override void Join(Location place) => (place as Stage)?.traps.Add(this);

    protected internal override void Quit(Location place) => (place as Stage)?.traps.Remove(this);

    /// <summary>It is set into a wall, which swallows the sound.</summary>
    protected internal override Answer Meet(Player hero, Direction towards) => hero.RunInto(towards, isHeard: false);

    public void WakeUp()
    {
        if (!dead)
            StartRoutine(Live());
    }

    /// <summary>Who has watched it knows when it strikes again. Some are set off by others.</summary>
    public virtual bool KeepsBeat => true;

    /// <summary>What it does by itself.</summary>
    protected virtual IEnumerator<Wait> Live()
    {
        yield break;
    }

    /// <summary>For good. Twice does no harm.</summary>
    public void Die()
    {
        if (dead)
            return;
        dead = true;
        StopRoutines();
        OnDie();
    }

    protected virtual void OnDie() { }
}
