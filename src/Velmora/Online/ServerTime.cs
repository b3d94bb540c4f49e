namespace Velmora.Online;

/// <summary>
/// Asks the server for the time, because players can set their own clock back. Everything that depends on days follows
/// it; until it is known, the device's clock counts.
/// </summary>
public sealed class ServerTime : Manager<ServerTime>
{
    const float RetrySeconds = 15;

    /// <summary>Raised when the server has told the time, at the start or after the device has slept.</summary>
    public event Action? Told;

    /// <summary>Whether the time isn't known, or no longer certain, because the device has slept.</summary>
    bool IsWanted => !Game.ServerClock.receivedServerTime || Game.ServerClock.IsDoubtful;

    /// <summary>
    /// Asks for the time at the start, and again whenever the device has slept or its clock was changed.
    /// </summary>
    public void Begin() => StartRoutine(KeepAsking());

    /// <summary>
    /// Calls a method that needs the server's time. If that isn't known yet, the player waits for the answer. After the
    /// device has slept he doesn't: the right time comes by itself within seconds, and open screens follow it.
    /// </summary>
    public void GetServerTimeAndCallMethod(Action method)
    {
        if (Game.ServerClock.receivedServerTime)
            method();
        else
            InternetChecker.Instance.CheckInternetAndExecuteOnServer(
                new GetServerTime(),
                now =>
                {
                    SetServerTime(now);
                    method();
                },
                showPopup: true
            );
    }

    /// <summary>Takes the time from any answer that tells it, if it is still needed.</summary>
    public void SetServerTime(DateTime now)
    {
        if (!IsWanted)
            return;
        Game.ServerClock.Set(now);
        Told?.Invoke();
    }

    IEnumerator<Wait> KeepAsking()
    {
        // By the next step all settings for the start are known.
        yield return Wait.NextStep;
        while (true)
        {
            yield return Wait.Until(() => IsWanted);
            InternetChecker.Instance.CheckInternetAndExecuteOnServer(new GetServerTime(), SetServerTime);
            yield return Wait.RealSeconds(RetrySeconds);
        }
    }
}
