using Velmora.Engine.Storage;

namespace Velmora.Waiting;

/// <summary>
/// When something last happened, kept in the save. The server's clock counts as soon as it is known, this device's until
/// then; so it is stored by both, under a key each.
/// </summary>
/// <param name="dayBegins">
/// For what belongs to a day: it happened at this hour of the day, by the player's own clock, even if that is still to come.
/// </param>
public sealed class StoredMoment(string localKey, string serverKey, int? dayBegins = null)
{
    /// <summary>What older saves have where the server's time wasn't known.</summary>
    static readonly DateTime longAgo = new(2000, 1, 1);

    static readonly TimeSpan furthestWest = TimeSpan.FromHours(12.1);
    static readonly TimeSpan furthestEast = TimeSpan.FromHours(14.1);

    static readonly TimeSpan lost = TimeSpan.FromSeconds(0.9);

    public bool BelongsToDay => dayBegins is not null;

    /// <summary>
    /// How long ago, or null for never. Only a clock that was turned back shows a moment that lies ahead: it becomes now.
    /// </summary>
    public TimeSpan? Age
    {
        get
        {
            if ((Game.Current.ServerClock.receivedServerTime ? AgeOnServer() : AgeOnDevice()) is not { } age)
                return null;
            var (now, least) = (AgeOfNow, AgeOfNow);
            if (BelongsToDay)
            {
                // Clocks differ by seconds, and travellers' by hours: a day is over when the player's own date says so.
                age = now + DatesSince(age);
                // What began with today has begun, though it is yesterday again.
                least -= TimeSpan.FromDays(1);
            }
            if (age >= least)
                return age;
            SetNow();
            return now;
        }
    }

    /// <summary>Of something that happens now. Below zero as long as the day hasn't begun.</summary>
    TimeSpan AgeOfNow => dayBegins is { } hour ? Device.Now.TimeOfDay - TimeSpan.FromHours(hour) : TimeSpan.Zero;

    /// <summary>Of the player's own calendar, as it was there and is here. Only the server turns its leaves.</summary>
    TimeSpan DatesSince(TimeSpan age)
    {
        var then = Stored.Text(localKey).ToDate() ?? Device.Now.Shifted(-age);
        if (!Server.receivedServerTime)
            return Device.Now.Date - then.Date;
        if (Stored.Text(serverKey).ToDate() is { } told && told > longAgo)
        {
            // No place on earth is further from the server's clock: that calendar was wrong.
            var ahead = then - told;
            if (ahead < -furthestWest || ahead > furthestEast)
                then = then.Shifted(-TimeSpan.FromDays(Math.Round(ahead.TotalDays)));
        }
        return Server.PlayersTime.Date - then.Date;
    }

    static IWallClock Device => Game.Current.Outside.Clock;
    static ServerClock Server => Game.Current.ServerClock;
    static Preferences Stored => Game.Current.Outside.Preferences;

    /// <summary>
    /// The device's time after a wait, for a message. What is stored has whole seconds, so the sum is a little early.
    /// </summary>
    public static DateTime After(TimeSpan wait)
    {
        var sum = Device.Now.Shifted(wait + lost);
        return sum.AddTicks(-(sum.Ticks % TimeSpan.TicksPerSecond));
    }

    public void SetNow() => SetAge(AgeOfNow);

    public void SetAge(TimeSpan age)
    {
        using var together = Stored.Together();
        Stored.Set(localKey, Device.Now.Shifted(-age).ToDateText());
        // After a sleep only the server knows how late it is: until it has told, this waits to be worked out.
        Stored.Set(
            serverKey,
            Server is { receivedServerTime: true, IsDoubtful: false }
                ? Server.GetUpdatedServerTime().Shifted(-age).ToDateText()
                : ""
        );
    }

    public void Forget()
    {
        using var together = Stored.Together();
        Stored.Delete(localKey);
        Stored.Delete(serverKey);
    }

    /// <summary>Of what happened on another device only the server's clock tells; this one's can't be far from it.</summary>
    TimeSpan? AgeOnDevice() =>
        Stored.Text(localKey).ToDate() is { } moment ? Device.Now - moment
        : Stored.Text(serverKey).ToDate() is { } told && told > longAgo ? Device.UtcNow - told
        : null;

    TimeSpan? AgeOnServer()
    {
        if (Stored.Text(serverKey).ToDate() is { } moment && moment > longAgo)
        {
            // It happened on another device, whose clock says nothing here.
            if (Stored.Text(localKey) == "")
                Stored.Set(localKey, Device.Now.Shifted(moment - Server.GetUpdatedServerTime()).ToDateText());
            return Server.GetUpdatedServerTime() - moment;
        }
        if (AgeOnDevice() is not { } age)
            return null;
        // It happened before the server told its time. Now that can be worked out, once.
        if (!Server.IsDoubtful && Server.GetUpdatedServerTime().Shifted(-age) is var workedOut && workedOut > longAgo)
            Stored.Set(serverKey, workedOut.ToDateText());
        return age;
    }
}
