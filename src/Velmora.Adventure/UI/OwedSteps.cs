using Velmora.Play;

namespace Velmora.UI;

/// <summary>
/// Steps for which the player has pressed just as a screen opened by itself. The hero makes them afterwards, so that no
/// press is lost.
/// </summary>
sealed class OwedSteps
{
    readonly List<Direction> ways = [];
    Location? place;

    static Location? Here => LocationManager.Instance.currentLocation;

    /// <summary>Begins to collect steps in the present place.</summary>
    public void Begin()
    {
        ways.Clear();
        place = Here;
    }

    public void Add(Direction way) => ways.Add(way);

    /// <summary>Makes the steps, unless the hero is elsewhere by now or something threatens him.</summary>
    public void Make()
    {
        if (
            ways.Count > 0
            && Here is { IsCalm: true }
            && Here == place
            && InputManager.Instance is { IsLed: false } input
        )
            input.Lead(Walk([.. ways]));
        ways.Clear();
    }

    static IEnumerator<Order> Walk(Direction[] ways)
    {
        foreach (var way in ways)
        {
            if (!InputManager.Instance.detectionEnabled)
                yield break;
            yield return Order.Press(way);
            do yield return Order.Stop;
            while (GameManager.Instance.player.isMoving);
        }
    }
}
