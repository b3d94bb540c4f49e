using Velmora.Engine.Storage;

namespace Velmora.Waiting;

/// <summary>
/// When something last happened, stored in the save. The moment is stored twice, by the server's clock and by this
/// device's clock. The server's clock counts as soon as it is known, the device's until then.
/// </summary>
/// <param name="dayBegins">
/// For something that belongs to a day: it counts as having happened at this hour of the day, by the player's own
/// clock, even if that hour is still to come.
/// </param>
public sealed class StoredMoment(string localKey, string serverKey, int? dayBegins = null)
{
    /// <summary>The value that older saves contain if the server's time wasn't known.</summary>
    static readonly DateTime longAgo = new(2000, 1, 1);

    /// <summary>The most by which a clock on earth is behind the server's, with some minutes of inaccuracy.</summary>
    static readonly TimeSpan furthestWest = TimeSpan.FromHours(12.1);

    /// <summary>The most by which a clock on earth is ahead of the server's, with some minutes of inaccuracy.</summary>
    static readonly TimeSpan furthestEast = TimeSpan.FromHours(14.1);

    /// <summary>The most that a moment loses when it is stored in whole seconds.</summary>
    static readonly TimeSpan mostLost = TimeSpan.FromSeconds(0.9);

    static IWallClock Device => Game.Current.Outside.Clock;
    static ServerClock Server => Game.Current.ServerClock;
    static Preferences Stored => Game.Current.Outside.Preferences;

    public bool BelongsToDay => dayBegins is not null;

    /// <summary>
    /// How long ago the moment was, or null if it never happened. A moment in the future means that a clock was turned
    /// back, so it is replaced by the present.
    /// </summary>
    public TimeSpan? Age
    {
        get
        {
            if ((Server.receivedServerTime ? AgeOnServer() : AgeOnDevice()) is not { } age)
                return null;
            var now = AgeOfNow;
            var least = now;
            if (BelongsToDay)
            {
                // Clocks differ by seconds, and those of travellers by hours. So the player's own date decides whether
                // a day is over.
                age = now + DatesSince(age);
                // A day that has begun stays begun, even if the player's date is yesterday's again.
                least -= TimeSpan.FromDays(1);
            }
            if (age >= least)
                return age;
            SetNow();
            return now;
        }
    }

    /// <summary>
    /// The age of something that happens now. For things that belong to a day it is below zero until the day has begun.
    /// </summary>
    TimeSpan AgeOfNow => dayBegins is { } hour ? Device.Now.TimeOfDay - TimeSpan.FromHours(hour) : TimeSpan.Zero;

    /// <summary>
    /// Returns the number of dates since the moment in the player's own calendar, as it was where he was then and is
    /// where he is now. If the server's time is known, it decides today's date.
    /// </summary>
    TimeSpan DatesSince(TimeSpan age)
    {
        var then = Stored.Text(localKey).ToDate() ?? Device.Now.Shifted(-age);
        if (!Server.receivedServerTime)
            return Device.Now.Date - then.Date;
        if (Stored.Text(serverKey).ToDate() is { } told && told > longAgo)
        {
            // No place on earth is further from the server's clock, so the device's date was wrong.
            var ahead = then - told;
            if (ahead < -furthestWest || ahead > furthestEast)
                then = then.Shifted(-TimeSpan.FromDays(Math.Round(ahead.TotalDays)));
        }
        return Server.PlayersTime.Date - then.Date;
    }

    /// <summary>
    /// Returns the device's time after a wait, for a message. The plain sum would be a little early, because stored
    /// moments have whole seconds.
    /// </summary>
    public static DateTime After(TimeSpan wait)
    {
        var sum = Device.Now.Shifted(wait + mostLost);
        return sum.AddTicks(-(sum.Ticks % TimeSpan.TicksPerSecond));
    }

    /// <summary>Stores the present moment.</summary>
    public void SetNow() => SetAge(AgeOfNow);

    /// <summary>Stores a moment that was so long ago.</summary>
    public void SetAge(TimeSpan age)
    {
        using var together = Stored.Together();
        Stored.Set(localKey, Device.Now.Shifted(-age).ToDateText());
        // After the device has slept, only the server knows the time. Until the server has told it, its moment stays
        // empty and is worked out later.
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

    /// <summary>
    /// Returns the age by this device's clock. If the moment comes from another device, only the server's time of it is
    /// known, from which this device's clock can't be far.
    /// </summary>
    TimeSpan? AgeOnDevice() =>
        Stored.Text(localKey).ToDate() is { } moment ? Device.Now - moment
        : Stored.Text(serverKey).ToDate() is { } told && told > longAgo ? Device.UtcNow - told
        : null;

    TimeSpan? AgeOnServer()
    {
        if (Stored.Text(serverKey).ToDate() is { } moment && moment > longAgo)
        {
            // Another device has noted the moment. Its clock says nothing here, so this device's time is worked out.
            if (Stored.Text(localKey) == "")
                Stored.Set(localKey, Device.Now.Shifted(moment - Server.GetUpdatedServerTime()).ToDateText());
            return Server.GetUpdatedServerTime() - moment;
        }
        if (AgeOnDevice() is not { } age)
            return null;
        // The moment was noted before the server's time was known, so that time is worked out now, once.
        if (!Server.IsDoubtful && Server.GetUpdatedServerTime().Shifted(-age) is var workedOut && workedOut > longAgo)
            Stored.Set(serverKey, workedOut.ToDateText());
        return age;
    }
}
