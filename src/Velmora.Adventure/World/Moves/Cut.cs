using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>The window closes around him, and he stands somewhere else. A new one says only where, and what is different.</summary>
public abstract class Cut : Way
{
    /// <summary>How long its parts take, in seconds.</summary>
    /// <param name="Delay">He still sees how he goes.</param>
    /// <param name="Cover">Until nothing is seen any more.</param>
    /// <param name="Away">From his first moment until he stands elsewhere.</param>
    /// <param name="Settle">All there finds its place, before he sees it.</param>
    /// <param name="Reveal">Until he sees all.</param>
    protected sealed record Tempo(
        float Delay = 0.25f,
        float Cover = 0.5f,
        float Away = 1,
        float Settle = 0.2f,
        float Reveal = 0.35f
    );

    static readonly Tempo usual = new();

    protected virtual Tempo Seconds => usual;

    /// <summary>The window is covered already.</summary>
    protected virtual bool IsCovered => false;

    /// <summary>What holds until he is free again.</summary>
    protected Journey Journey { get; private set; } = null!;

    /// <summary>His last moment in the old place: what is heard and seen of it.</summary>
    protected virtual void Leave() { }

    /// <summary>What takes longer than a moment to build, while nobody sees it.</summary>
    protected virtual IEnumerator<Wait>? Prepare() => null;

    /// <summary>He stands there. The camera follows.</summary>
    protected abstract Location Arrive();

    /// <summary>He is about to see it.</summary>
    protected virtual void Appear() { }

    /// <summary>He sees it, and can't act yet.</summary>
    protected virtual IEnumerator<Wait>? LookAround() => null;

    /// <summary>He is free.</summary>
    protected virtual void Stay() => Places.TellArrived();

    /// <summary>What still belongs to his way: he takes no other before it has ended.</summary>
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
            // At home nobody hurries on: who has come out of a door would be led behind the next house.
            if (place.IsHome)
                InputManager.Instance.ForgetWhatIsHeld();
            // Nobody sees the window stand still now; in a fight he would.
            GC.Collect(1);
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
