namespace Velmora.Online;

/// <summary>
/// Asks the server how late it is, which nobody can set back. What depends on days follows it; until it is known, that
/// follows the device.
/// </summary>
public sealed class ServerTime : Manager<ServerTime>
{
    const float RetrySeconds = 15;

    /// <summary>How late it is, at the start or after the device has slept.</summary>
    public event Action? Told;

    /// <summary>From the start on, and again whenever the device has slept or its clock was turned.</summary>
    public void Begin() => StartRoutine(KeepAsking());

    /// <summary>For what can't open without it: asks if it must, and waits for the answer before the player's eyes.</summary>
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

    /// <summary>Other answers tell it, too.</summary>
    public void SetServerTime(DateTime now)
    {
        if (!IsWanted)
            return;
        Game.ServerClock.Set(now);
        Told?.Invoke();
    }

    bool IsWanted => !Game.ServerClock.receivedServerTime || Game.ServerClock.IsDoubtful;

    IEnumerator<Wait> KeepAsking()
    {
        // By then all wishes for the start are known.
        yield return Wait.NextStep;
        while (true)
        {
            yield return Wait.Until(() => IsWanted);
            InternetChecker.Instance.CheckInternetAndExecuteOnServer(new GetServerTime(), SetServerTime);
            yield return Wait.RealSeconds(RetrySeconds);
        }
    }
}
