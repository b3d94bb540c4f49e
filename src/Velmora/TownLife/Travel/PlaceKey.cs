using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// A button to a place that may still be closed. Then it is dark and has a lock, and a press tells what opens the
/// place.
/// </summary>
class PlaceKey : Button
{
    readonly Image bolt = new Image("icons/lock").At(Anchor.TopRight, 4, 7).Floating();

    public PlaceKey([ContentName(ContentKind.Text)] string name, Action go, Tone tone)
        : base(name, go, tone) => Add(bolt);

    /// <param name="tone">The button's colour while the place is open.</param>
    public void Look(bool isClosed, Tone tone)
    {
        bolt.IsActiveItself = isClosed;
        Tone = isClosed ? Tone.Ink : tone;
    }
}
