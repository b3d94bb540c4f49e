using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;

namespace Velmora.Host;

/// <summary>What each address and each account may ask, for all who come through the door.</summary>
sealed class Limits(HostSettings settings) : IDisposable
{
    /// <summary>So many questions of one address are answered at once; the others wait for their turn.</summary>
    const int AtOnce = 16;

    /// <summary>Bytes of it that an IPv6 network has for itself: whoever has one has all addresses in it.</summary>
    const int BytesOfNetwork = 8;

    static readonly ConcurrencyLimiterOptions atOnce = new() { PermitLimit = AtOnce, QueueLimit = int.MaxValue };

    readonly Quota requestsOfAccount = new(settings.RequestsOfAccount, TimeSpan.FromMinutes(1));
    readonly Quota requestsOfAddress = new(settings.RequestsOfAddress, TimeSpan.FromMinutes(1));
    readonly Quota accountsOfAddress = new(settings.AccountsOfAddress, TimeSpan.FromHours(1));
    readonly Quota codesOfAccount = new(settings.WrongCodesOfAccount, TimeSpan.FromMinutes(1));

    /// <summary>Whoever asks too much would fill the log, too.</summary>
    readonly Quota complaints = new(1, TimeSpan.FromMinutes(1));

    readonly PartitionedRateLimiter<string> turns = PartitionedRateLimiter.Create<string, string>(address =>
        RateLimitPartition.GetConcurrencyLimiter(address, _ => atOnce)
    );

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

    /// <summary>Until the result is disposed of.</summary>
    public ValueTask<RateLimitLease> TakeTurn(string address) => turns.AcquireAsync(address);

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
        public override bool Ask(int work) =>
            (work == 1 || limits.MayAsk(address, work - 1))
            && (accountKey == "" || limits.requestsOfAccount.Allows(accountKey, work));

        public override bool MakeAccount() => limits.accountsOfAddress.Allows(address);

        public override bool TryCode(int account) =>
            limits.codesOfAccount.Allows(account.ToString(CultureInfo.InvariantCulture));
    }
}
