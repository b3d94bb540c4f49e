namespace Velmora.Tools.Maps.Players;

/// <summary>One thing that players do in a stage. Whatever else can be done there one day is one more class.</summary>
interface IAim
{
    /// <summary>The key that brings him nearer; None while he has to wait, null when there is nothing to do.</summary>
    Direction? Next(Person me);
}
