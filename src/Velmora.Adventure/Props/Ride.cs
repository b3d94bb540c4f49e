namespace Velmora.Props;

/// <summary>
/// The way of somebody whom floors carry on and on. It ends on the first plain cell, or where it begins to go round.
/// </summary>
public sealed class Ride
{
    readonly List<FloorTrigger> floors = [];

    /// <summary>He moves of his own will, or has come to rest.</summary>
    public void End() => floors.Clear();

    /// <returns>Whether this floor takes him on.</returns>
    public bool GoesOn(FloorTrigger floor)
    {
        if (floors.Contains(floor))
        {
            End();
            return false;
        }
        floors.Add(floor);
        return true;
    }
}
