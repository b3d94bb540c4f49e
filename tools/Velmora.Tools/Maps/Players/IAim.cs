namespace Velmora.Tools.Maps.Players;

/// <summary>One kind of thing that simulated players do in a stage, such as fighting or taking keys.</summary>
interface IAim
{
    /// <summary>
    /// The direction key that brings the player nearer to this aim; None while he has to wait, null when there is
    /// nothing to do.
    /// </summary>
    Direction? Next(Person me);
}
