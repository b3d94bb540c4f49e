namespace Velmora.Props;

/// <summary>What becomes of the hero's step when something stands in its way.</summary>
public enum Answer
{
    GoOn,
    Stop,

    /// <summary>He was turning in mid-step, and ends on the cell where he turned.</summary>
    StepBack,
}

/// <summary>
/// Something that has a cell of its own in its place. It answers for itself: what it stops stands in the line above its
/// class, what happens when somebody comes stands in its methods.
/// </summary>
public abstract class GridThing : Resident, IStriker
{
    const float WobbleSeconds = 0.07f;

    public Vector2Int currentPosIndex;

    /// <summary>To whom the hero goes when the player taps it: itself, somebody who answers for it, or nobody.</summary>
    internal virtual GridThing? Host => OnGrid?.Stops.HasFlag(Stops.Feet) == true ? this : null;

    /// <summary>The only side from which it does what he wants of it; None if each is right.</summary>
    internal virtual Direction Front => Direction.None;

    /// <summary>All cells that it covers, seen from its own.</summary>
    internal (int Left, int Top, int Width, int Height) Area { get; set; } = (0, 0, 1, 1);

    /// <summary>How the grid knows it.</summary>
    internal OnGridAttribute? OnGrid => GridKinds.Of(GetType());

    /// <summary>The place tells it its cell, once it stands there.</summary>
    public virtual void Set(Vector2Int cell)
    {
        currentPosIndex = cell;
        UpdateDepth(cell.y);
    }

    public virtual Picture? Portrait => Object.Get<Sprite>()?.Picture;

    /// <summary>Sorts its pictures by the row, each a little before the last.</summary>
    public virtual void UpdateDepth(int row, int extra = 0) => Sort(Object, row, ref extra);

    /// <summary>Without a list: shots and coins come all the time.</summary>
    static void Sort(SceneObject thing, int row, ref int extra)
    {
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is Drawable picture)
                picture.UpdateSpriteDepth(row, extra++);
        for (var i = 0; i < thing.Children.Count; i++)
            Sort(thing.Children[i], row, ref extra);
    }

    /// <summary>Its place is being built, and takes it up: into a list, a count, the way of those who seek one.</summary>
    protected internal virtual void Join(Location place) { }

    /// <summary>It is taken out of its place, and leaves whatever it has joined.</summary>
    protected internal virtual void Quit(Location place) { }

    internal IEnumerable<Vector2Int> CellsAt(Vector2Int cell)
    {
        for (var x = 0; x < Area.Width; x++)
        for (var row = 0; row < Area.Height; row++)
            yield return new Vector2Int(cell.x + Area.Left + x, cell.y + Area.Top + row);
    }

    /// <summary>There he meets it just now. Who has fallen over lies about.</summary>
    internal virtual IEnumerable<Vector2Int> MetAt => CellsAt(currentPosIndex);

    // ---- The hero comes. What stops feet is run into; what doesn't lets him pass.

    /// <summary>He wants to step onto its cell.</summary>
    protected internal virtual Answer Meet(Player hero, Direction towards) =>
        ((OnGrid?.Stops ?? 0) & Stops.Feet) == 0 ? Answer.GoOn : hero.RunInto(towards);

    /// <summary>Nothing keeps him any more: he comes, and it has to yield.</summary>
    protected internal virtual void Yield(Player hero, Direction towards) { }

    /// <summary>It lies on the floor, but doesn't let him cross it every way. It may tell him why.</summary>
    /// <param name="leaves">He stands on it; else he wants to come.</param>
    protected internal virtual bool Refuses(Direction towards, bool leaves) => false;

    /// <summary>So far from the ground rests the body of whoever is on it.</summary>
    internal virtual Vector2 Seat => Vector2.Zero;

    /// <summary>His step onto it begins, whoever moves him.</summary>
    /// <param name="way">Of his step.</param>
    protected internal virtual void StepOn(Player hero, Vector2 way) { }

    /// <summary>He has walked onto it of his own will.</summary>
    protected internal virtual void Tread(Player hero) { }

    // ---- Its answer

    /// <summary>Something of wood that doesn't stand quite firm.</summary>
    protected void Wobble(SceneObject picture, Direction towards)
    {
        var side = towards == Direction.Left ? 1 : -1;
        picture.KillTweens();
        picture.TurnTo(4 * side, WobbleSeconds);
        picture.TurnTo(-3 * side, WobbleSeconds).Delay(WobbleSeconds);
        picture.TurnTo(0, WobbleSeconds).Delay(2 * WobbleSeconds);
        Knock();
    }

    protected void Knock() => Game.Mixer.Play("misc_wood_knock", at: Object.Position);
}
