namespace Velmora.Props;

/// <summary>He sits down on it. Some have a back: nobody gets over that, neither up nor down.</summary>
public abstract class Seating : GridThing
{
    internal override GridThing Host => this;

    /// <summary>There is its back, seen from it; None if it has none.</summary>
    internal abstract Direction Back { get; }

    protected internal override bool Refuses(Direction towards, bool leaves) =>
        Back != Direction.None && towards == (leaves ? Back : Back.OpositeDirection());
}
