namespace Velmora.Taps;

/// <summary>What lies about where he has won by taps, or has opened a hoard: he fetches it as soon as he is free.</summary>
sealed class Spoils
{
    /// <summary>From the last blow until what it has thrown up can be taken.</summary>
    const float LandSeconds = 0.6f;

    /// <summary>Sent elsewhere meanwhile, he stands there so long before he sees to the rest.</summary>
    const float IdleSeconds = 2.5f;

    Location? place;
    double due;

    static double Now => Game.Current.Time.Game.Now;

    public bool AreDue =>
        place is not null
        && Now > due
        && InputManager.Instance.detectionEnabled
        && !GameManager.Instance.player.isMoving;

    public bool AreDueIn(Location? here) => AreDue && place == here;

    public void Fall(Location here) => (place, due) = (here, Now + LandSeconds);

    /// <summary>He has something else to do. Into a fight nobody comes back for it.</summary>
    public void Wait()
    {
        if (place is { IsCalm: false })
            Forget();
        else
            due = Math.Max(due, Now + IdleSeconds);
    }

    public void Forget() => place = null;
}
