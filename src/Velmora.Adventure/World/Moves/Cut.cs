using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// A way on which the window closes around the hero, until he stands somewhere else. Each subclass says only where, and
/// what is different.
/// </summary>
public abstract class Cut : Way
{
    /// <summary>How long the parts of the way take, in seconds.</summary>
    /// <param name="Delay">How long the player still sees the hero go.</param>
    /// <param name="Cover">How long the window takes to close.</param>
    /// <param name="Away">From the first moment until the hero stands elsewhere.</param>
    /// <param name="Settle">How long everything there gets to find its place, before the player sees it.</param>
    /// <param name="Reveal">How long the window takes to open.</param>
    protected sealed record Tempo(
        float Delay = 0.25f,
        float Cover = 0.5f,
        float Away = 1,
        float Settle = 0.2f,
        float Reveal = 0.35f
    );

    static readonly Tempo usual = new();

    protected virtual Tempo Seconds => usual;

    /// <summary>Whether the window is covered already.</summary>
    protected virtual bool IsCovered => false;

    /// <summary>Keeps the hero from being steered or hurt until he has arrived.</summary>
    protected Journey Journey { get; private set; } = null!;

    /// <summary>Called in the hero's last moment in the old place, for its sounds and pictures.</summary>
    protected virtual void Leave() { }

    /// <summary>Builds whatever takes longer than a moment, while nobody sees it.</summary>
    protected virtual IEnumerator<Wait>? Prepare() => null;

    /// <summary>Puts the hero into the new place. The camera follows.</summary>
    protected abstract Location Arrive();

    /// <summary>Called just before the player sees the new place.</summary>
    protected virtual void Appear() { }

    /// <summary>Plays what happens while the player sees the new place, but can't act yet.</summary>
    protected virtual IEnumerator<Wait>? LookAround() => null;

    /// <summary>Called when the player can act.</summary>
    protected virtual void Stay() => Places.TellArrived();

    /// <summary>Plays what still belongs to the way: the hero takes no other way before it has ended.</summary>
    protected virtual IEnumerator<Wait>? Begin() => null;

    protected internal sealed override IEnumerator<Wait> Go()
    {
        using (Journey = new Journey())
        {
            Leave();
            if (!IsCovered)
                ScreenFade.Instance.Close(Seconds.Cover, Seconds.Delay);
            yield return Wait.Seconds(Seconds.Away);

            if (Prepare() is { } building)
                yield return Wait.Until(building);
            var place = Arrive();
            Places.ShowToCamera(place);
            // Keys that are still held are forgotten at home. Otherwise a hero who has come out of a door would run on
            // behind the next house.
            if (place.IsHome)
                InputManager.Instance.ForgetWhatIsHeld();
            // Garbage is collected now if there is much, because nobody sees the window stand still. In a fight the
            // player would.
            GC.Collect(1, GCCollectionMode.Optimized);
            yield return Wait.Seconds(Seconds.Settle);

            Appear();
            ScreenFade.Instance.FadeOutScreen(Seconds.Reveal);
            if (LookAround() is { } look)
                yield return Wait.Until(look);
        }
        Stay();
        if (Begin() is { } beginning)
            yield return Wait.Until(beginning);
    }
}
