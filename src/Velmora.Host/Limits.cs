using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;

namespace Velmora.Host;

/// <summary>What each address and each account may ask, for all who come through the door.</summary>
sealed class Limits(HostSettings settings) : IDisposable
{
    /// <summary>Of one address, in usual questions. The others wait for their turn.</summary>
    const int AtOnce = 32;

    /// <summary>Bytes of it that an IPv6 network has for itself: whoever has one has all addresses in it.</summary>
    const int BytesOfNetwork = 8;

    static readonly ConcurrencyLimiterOptions atOnce = new() { PermitLimit = AtOnce, QueueLimit = int.MaxValue };

    /// <summary>Whoever saves never waits behind a neighbour's long lists and races: those have a queue of their own.</summary>
    readonly PartitionedRateLimiter<(string Address, bool IsLong)> turns = PartitionedRateLimiter.Create<
        (string Address, bool IsLong),
        (string Address, bool IsLong)
    >(queue => RateLimitPartition.GetConcurrencyLimiter(queue, _ => atOnce));

    readonly Quota requestsOfAccount = new(settings.RequestsOfAccount, TimeSpan.FromMinutes(1));
    readonly Quota requestsOfAddress = new(settings.RequestsOfAddress, TimeSpan.FromMinutes(1));
    readonly Quota accountsOfAddress = new(settings.AccountsOfAddress, TimeSpan.FromHours(1));
    readonly Quota codesOfAccount = new(settings.WrongCodesOfAccount, TimeSpan.FromMinutes(1));

    /// <summary>Whoever asks too much would fill the log, too.</summary>
    readonly Quota complaints = new(1, TimeSpan.FromMinutes(1));

    /// <summary>From where somebody asks, as all limits know him.</summary>
    public static string AddressOf(HttpContext http)
    {
        if (http.Connection.RemoteIpAddress is not { } address)
            return "";
        if (address.IsIPv4MappedToIPv6 || address.AddressFamily != AddressFamily.InterNetworkV6)
            return address.MapToIPv4().ToString();
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(BytesOfNetwork).Clear();
        return new IPAddress(bytes).ToString();
    }

    public bool MayAsk(string address, int work) => requestsOfAddress.Allows(address, work);

    public bool MayComplain(string address, string reason) => complaints.Allows($"{address} {reason}");

    public Allowance Of(string address, string accountKey) => new Guest(this, address, accountKey);

    public void Dispose()
    {
        foreach (
            var quota in (Quota[])[requestsOfAccount, requestsOfAddress, accountsOfAddress, codesOfAccount, complaints]
        )
            quota.Dispose();
        turns.Dispose();
    }

    /// <summary>Somebody who was let in: that has cost his address one question already.</summary>
    sealed class Guest(Limits limits, string address, string accountKey) : Allowance
    {
        public override async ValueTask<IDisposable?> Begin(int work) =>
            (work == 1 || limits.MayAsk(address, work - 1))
            && (accountKey == "" || limits.requestsOfAccount.Allows(accountKey, work))
                ? await limits.turns.AcquireAsync((address, work > 1), work).ConfigureAwait(false)
                : null;

        public override bool MakeAccount() => limits.accountsOfAddress.Allows(address);

        public override bool TryCode(int account) =>
            limits.codesOfAccount.Allows(account.ToString(CultureInfo.InvariantCulture));
    }
}
