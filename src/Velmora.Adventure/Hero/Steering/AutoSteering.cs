using Velmora.Play;

namespace Velmora.Hero;

/// <summary>
/// Steers the hero in place of the player: along a way on which a tap leads him, or as a recording tells. It also
/// records the orders that he follows.
/// </summary>
sealed class AutoSteering
{
    Recording? recorder;
    IEnumerator<Order>? replay;
    IEnumerator<Order>? guide;

    /// <summary>Whether a series of orders leads the hero.</summary>
    public bool IsLeading => guide is not null;

    public bool IsRecording => recorder is not null;

    public void Record(Recording recording)
    {
        recorder = recording;
        replay = null;
    }

    public void Play(Recording recording)
    {
        recorder = null;
        replay = recording.Play().GetEnumerator();
    }

    /// <summary>Ends the recording or its playback.</summary>
    public void EndRecording()
    {
        recorder = null;
        replay = null;
    }

    /// <summary>Lets a series of orders steer the hero, until the player does.</summary>
    public void Lead(IEnumerator<Order> way) => guide = way;

    /// <summary>
    /// Takes the next order: the recording's, or else the player's, or else that of whatever leads the hero.
    /// </summary>
    public Order Next(Order byPlayer)
    {
        var order = byPlayer;
        var isSteering = order.Began || order.Way is not (null or Direction.None);
        if (!isSteering && guide?.MoveNext() == true)
            order = guide.Current;
        else
            guide = null;
        if (replay is not null)
            order = replay.MoveNext() ? replay.Current : default;
        return order;
    }

    /// <summary>Adds an order to the recording, if there is one.</summary>
    public void Note(Order order) => recorder?.Add(order);
}
