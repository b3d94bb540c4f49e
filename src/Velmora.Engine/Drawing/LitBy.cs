namespace Velmora.Engine.Drawing;

/// <summary>The light that a part of a place gets while the surroundings are dark.</summary>
public enum LitBy
{
    /// <summary>The part is bright near lamps and dark elsewhere.</summary>
    Lamps,

    /// <summary>Lamps don't reach the part: it is as dark as places without lamps.</summary>
    Dusk,

    /// <summary>The part is as bright as things are: see <see cref="Camera.OnThings"/>.</summary>
    Things,

    /// <summary>The part keeps its own colours in the dark.</summary>
    Itself,
}
