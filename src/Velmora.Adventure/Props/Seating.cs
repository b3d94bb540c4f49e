namespace Velmora.Props;

/// <summary>
/// Something on which the hero sits down. Some seats have a back, over which nobody can climb up or down.
/// </summary>
public abstract class Seating : GridThing
{
    internal override GridThing Host => this;

    /// <summary>The side of the seat on which its back stands; None if it has none.</summary>
    internal abstract Direction Back { get; }

    protected internal override bool Refuses(Direction towards, bool leaves) =>
        Back != Direction.None && towards == (leaves ? Back : Back.OpositeDirection());
}
