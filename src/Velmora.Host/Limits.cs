using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;

namespace Velmora.Host;

/// <summary>Limits how much each address and each account may ask.</summary>
sealed class Limits(HostSettings settings) : IDisposable
{
    /// <summary>
    /// The work that one address may cause at once, in usual requests. Further requests wait for their turn.
    /// </summary>
    const int WorkAtOnce = 32;

    /// <summary>
    /// The bytes of an IPv6 address that name its network. They are all that counts, because whoever has a network has
    /// all addresses in it.
    /// </summary>
    const int NetworkBytes = 8;

    static readonly ConcurrencyLimiterOptions queueOptions = new()
    {
        PermitLimit = WorkAtOnce,
        QueueLimit = int.MaxValue,
    };

    /// <summary>
    /// The queues of each address. Long lists and races have a queue of their own, so that saves never wait behind
    /// them.
    /// </summary>
    readonly PartitionedRateLimiter<(string Address, bool IsLong)> queues = PartitionedRateLimiter.Create<
        (string Address, bool IsLong),
        (string Address, bool IsLong)
    >(queue => RateLimitPartition.GetConcurrencyLimiter(queue, _ => queueOptions));

    readonly Quota requestsOfAccount = new(settings.RequestsOfAccount, TimeSpan.FromMinutes(1));
    readonly Quota requestsOfAddress = new(settings.RequestsOfAddress, TimeSpan.FromMinutes(1));
    readonly Quota accountsOfAddress = new(settings.AccountsOfAddress, TimeSpan.FromHours(1));
    readonly Quota codesOfAccount = new(settings.WrongCodesOfAccount, TimeSpan.FromMinutes(1));

    /// <summary>Limits the lines in the log, which somebody who asks too much would fill otherwise.</summary>
    readonly Quota complaints = new(1, TimeSpan.FromMinutes(1));

    /// <summary>Returns the address of a sender, in the form that all limits use.</summary>
    public static string AddressOf(HttpContext http)
    {
        if (http.Connection.RemoteIpAddress is not { } address)
            return "";
        if (address.IsIPv4MappedToIPv6 || address.AddressFamily != AddressFamily.InterNetworkV6)
            return address.MapToIPv4().ToString();
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(NetworkBytes).Clear();
        return new IPAddress(bytes).ToString();
    }

    public bool MayAsk(string address, int work) => requestsOfAddress.Allows(address, work);

    public bool MayComplain(string address, string reason) => complaints.Allows($"{address} {reason}");

    public Allowance Of(string address, string accountKey) => new SenderAllowance(this, address, accountKey);

    public void Dispose()
    {
        foreach (
            var quota in (Quota[])[requestsOfAccount, requestsOfAddress, accountsOfAddress, codesOfAccount, complaints]
        )
            quota.Dispose();
        queues.Dispose();
    }

    /// <summary>
    /// The allowance of a sender whose request was let in. One usual request was already counted for his address.
    /// </summary>
    sealed class SenderAllowance(Limits limits, string address, string accountKey) : Allowance
    {
        public override async ValueTask<IDisposable?> Begin(int work) =>
            (work == 1 || limits.MayAsk(address, work - 1))
            && (accountKey == "" || limits.requestsOfAccount.Allows(accountKey, work))
                ? await limits.queues.AcquireAsync((address, work > 1), work).ConfigureAwait(false)
                : null;

        public override bool MakeAccount() => limits.accountsOfAddress.Allows(address);

        public override bool TryCode(int account) =>
            limits.codesOfAccount.Allows(account.ToString(CultureInfo.InvariantCulture));
    }
}
