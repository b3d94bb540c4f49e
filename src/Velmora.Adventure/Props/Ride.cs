namespace Velmora.Props;

/// <summary>
/// The way of a hero or a stone whom floors carry on and on. It ends on the first plain cell, or where it begins to go
/// round in a circle.
/// </summary>
public sealed class Ride
{
    readonly List<FloorTrigger> floors = [];

    /// <summary>Called when the hero or stone moves without a floor's help, or has come to rest.</summary>
    public void End() => floors.Clear();

    /// <returns>Whether this floor carries the hero or stone on.</returns>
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
