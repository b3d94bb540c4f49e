using Velmora.World.Landscapes;

namespace Velmora.Props;

/// <summary>Tells what becomes of the hero's step when something stands in its way.</summary>
public enum Answer
{
    GoOn,
    Stop,

    /// <summary>The hero was turning in mid-step, and ends on the cell where he turned.</summary>
    StepBack,
}

/// <summary>
/// A thing that has a cell of its own in its place. The <see cref="OnGridAttribute"/> of its class says what it stops,
/// and its methods say what happens when somebody comes.
/// </summary>
public abstract class GridThing : Resident, IStriker
{
    const float WobbleSeconds = 0.07f;

    public Vector2Int currentPosIndex;

    /// <summary>The number of the player's last press to which the thing has answered.</summary>
    int answeredPress;

    /// <summary>
    /// The thing to which the hero goes when the player taps this one: itself, another one that answers for it, or
    /// null.
    /// </summary>
    internal virtual GridThing? Host => StopsFeet ? this : null;

    /// <summary>The only side from which the hero can use the thing; None if each side is right.</summary>
    internal virtual Direction Front => Direction.None;

    /// <summary>All cells that the thing covers, relative to its own.</summary>
    internal (int Left, int Top, int Width, int Height) Area { get; set; } = (0, 0, 1, 1);

    /// <summary>The code, layer and price with which the grid knows the thing.</summary>
    internal OnGridAttribute? OnGrid => GridKinds.Of(GetType());

    bool StopsFeet => OnGrid?.Stops.HasFlag(Stops.Feet) == true;

    public virtual Picture? Portrait => Object.Get<Sprite>()?.Picture;

    /// <summary>
    /// The cells on which the hero meets the thing just now. Somebody who has fallen over lies on other cells.
    /// </summary>
    internal virtual IEnumerable<Vector2Int> MetAt => CellsAt(currentPosIndex);

    /// <summary>How far above the ground the body of somebody rests who is on the thing.</summary>
    internal virtual Vector2 Seat => Vector2.Zero;

    /// <summary>Called by the place with the thing's cell, once the thing stands there.</summary>
    public virtual void Set(Vector2Int cell)
    {
        currentPosIndex = cell;
        UpdateDepth(cell.y);
    }

    /// <summary>Sorts the thing's pictures by their row, each a little before the last.</summary>
    public virtual void UpdateDepth(int row, int extra = 0) => Sort(Object, row, ref extra);

    /// <summary>
    /// Sorts without making a list, because shots and coins come all the time. Marks on the floor stay below everybody.
    /// </summary>
    static void Sort(SceneObject thing, int row, ref int extra)
    {
        for (var i = 0; i < thing.Components.Count; i++)
            if (thing.Components[i] is Drawable { Order: not Landscape.OnTheFloor } picture)
                picture.UpdateSpriteDepth(row, extra++);
        for (var i = 0; i < thing.Children.Count; i++)
            Sort(thing.Children[i], row, ref extra);
    }

    /// <summary>Called when the thing gets into its place, so that it can join the place's lists and counts.</summary>
    protected internal virtual void Join(Location place) { }

    /// <summary>Called when the thing is taken out of its place, so that it leaves whatever it has joined.</summary>
    protected internal virtual void Quit(Location place) { }

    /// <summary>The cells that the thing covers when it stands on this one.</summary>
    internal IEnumerable<Vector2Int> CellsAt(Vector2Int cell)
    {
        for (var x = 0; x < Area.Width; x++)
        for (var row = 0; row < Area.Height; row++)
            yield return new Vector2Int(cell.x + Area.Left + x, cell.y + Area.Top + row);
    }

    // ---- The hero comes. He runs into whatever stops feet, and passes everything else.

    /// <summary>
    /// Whether nothing comes of it when the hero runs into the thing. A stick that is pulled aslant leads him past it
    /// then.
    /// </summary>
    internal virtual bool IsMereObstacle(Direction towards) => false;

    /// <summary>Called when the hero wants to step onto the thing's cell.</summary>
    protected internal virtual Answer Meet(Player hero, Direction towards) =>
        StopsFeet ? hero.RunInto(towards) : Answer.GoOn;

    /// <summary>Called when nothing keeps the hero any more, so that the thing has to yield.</summary>
    protected internal virtual void Yield(Player hero, Direction towards) { }

    /// <summary>
    /// Whether a thing in the floor keeps the hero from crossing it in a direction. It may tell him why.
    /// </summary>
    /// <param name="leaves">The hero stands on the thing and wants to leave; otherwise he wants to come.</param>
    protected internal virtual bool Refuses(Direction towards, bool leaves) => false;

    /// <summary>Called when the hero's step onto the thing begins, whoever moves him.</summary>
    /// <param name="way">The direction of the hero's step.</param>
    protected internal virtual void StepOn(Player hero, Vector2 way) { }

    /// <summary>Called when the hero has walked onto the thing of his own will.</summary>
    protected internal virtual void Tread(Player hero) { }

    // ---- Answers to a touch

    /// <summary>Whether the player has pressed something since the thing's last answer.</summary>
    protected bool IsNewPress => InputManager.Instance.Wish != answeredPress;

    /// <summary>
    /// Takes the player's press, so that a key that is still held gets no second answer. Otherwise a screen that he has
    /// closed would open again at once.
    /// </summary>
    /// <returns>Whether it is a new press.</returns>
    protected bool TryTakePress()
    {
        if (!IsNewPress)
            return false;
        answeredPress = InputManager.Instance.Wish;
        return true;
    }

    /// <summary>Lets a wooden thing wobble that doesn't stand quite firm.</summary>
    protected void Wobble(SceneObject picture, Direction towards)
    {
        var side = towards == Direction.Left ? 1 : -1;
        picture.KillTweens();
        var away = picture.TurnTo(4 * side, WobbleSeconds);
        var back = picture.TurnTo(-3 * side, WobbleSeconds).After(away);
        picture.TurnTo(0, WobbleSeconds).After(back);
        Knock();
    }

    protected void Knock() => Game.Mixer.Play("misc_wood_knock", at: Object.Position);
}
