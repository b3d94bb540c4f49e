namespace Velmora.Services;

/// <summary>
/// Asks the game's server for its date and time, which nobody can set back. Rewards that depend on days follow it; until
/// it is known, they follow the device.
/// </summary>
public sealed class ServerTime : Component
{
    const float AnswerSeconds = 7;
    const float RetrySeconds = 10;

    public string urlGetServerTime = Addresses.Instance.ServerTime;

    protected override void Start() => StartRoutine(GetServerTime());

    IEnumerator<Wait> GetServerTime()
    {
        while (!InternetChecker.Instance.Reachable)
            yield return Wait.RealSeconds(RetrySeconds);

        var request = Game.Outside.Web.Get(urlGetServerTime, AnswerSeconds);
        yield return Wait.Until(() => request.IsDone);
        if (request.Succeeded && request.Text.ToDate() is { } now)
        {
            Game.ServerClock.Set(now);
            Game.Outside.Log($"SERVER TIME RECEIVED ON LOADING MANAGER: {now.ToDateText()}");
        }
        else
            Game.Outside.Log($"Error getting server time: {request.Error}");
    }
}
