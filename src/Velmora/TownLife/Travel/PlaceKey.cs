using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>Leads to a place that may still be closed: then it is dark and wears a lock. Whoever presses it hears what opens it.</summary>
sealed class PlaceKey : Button
{
    readonly Image bolt = new Image("icons/lock").At(Anchor.TopRight, 4, 7).Floating();

    public PlaceKey([ContentName(ContentKind.Text)] string name, Action go, Tone tone)
        : base(name, go, tone) => Add(bolt);

    /// <param name="tone">As long as it is open.</param>
    public void Look(bool isClosed, Tone tone)
    {
        bolt.IsActiveItself = isClosed;
        Tone = isClosed ? Tone.Ink : tone;
    }
}
