namespace Velmora.Server;

/// <summary>Answers what players may know of each other, and handles sign-ins.</summary>
sealed class Players(ServerSettings settings)
{
    /// <summary>The number of players that one request can ask for.</summary>
    const int MostPlayers = 1000;

    /// <summary>The characters of a pass's secret. Shorter ones could be guessed.</summary>
    const int ShortestSecret = 32;

    public void Open(Desks desks)
    {
        desks.Read<GetUserInfoById, List<PublicRecord>>(
            (request, visit) => Find(visit, request.userId, request.networkId)
        );
        desks.Read<GetUsersInfoById, List<PublicRecord>>(
            (request, visit) => Find(visit, request.userIds, request.networkIds)
        );
        desks.Write<SyncAccountOnServer, SyncAccountOnServer.Link>(Link, introduce: CheckSignIn);
    }

    /// <summary>Returns each player once, in the order of the request.</summary>
    static List<PublicRecord> Find(Visit visit, string numbers, string networkIds)
    {
        var found = SavedList.Split(numbers, ',').Select(SavedList.Number).OfType<int>();
        // Only a sender who already knows a player's number at the network gets to see it.
        var friends = new Dictionary<int, string>();
        foreach (var id in SavedList.Split(networkIds, ',').Take(MostPlayers))
            if (AccountOf(visit, SyncAccountOnServer.Network, id) is { } number)
                friends.TryAdd(number, id);
        return found
            .Concat(friends.Keys)
            .Distinct()
            .Take(MostPlayers)
            .Select(Record)
            .OfType<PublicRecord>()
            .ThatFit(visit, record => record.house);

        PublicRecord? Record(int number)
        {
            var record = Portrait.Of(visit, number);
            record?.facebookId = friends.GetValueOrDefault(number, "");
            return record;
        }
    }

    /// <summary>
    /// Checks whether a sign-in is the sender's own. For a pass, knowing its long secret is enough. For the friends
    /// network, the network itself has to confirm the player's number.
    /// </summary>
    async Task CheckSignIn(SyncAccountOnServer request, Question question) =>
        request.IsProven = request.socialName switch
        {
            SyncAccountOnServer.GameServices => request.socialId.Length >= ShortestSecret,
            SyncAccountOnServer.Network => question.NetworkToken != ""
                && request.socialId != ""
                && await settings.NetworkLogin(question.NetworkToken).ConfigureAwait(false) == request.socialId,
            _ => false,
        };

    /// <summary>
    /// Links a sign-in to an account. A sign-in keeps its account, unless nothing was ever saved there. The sender's
    /// computer may speak for the account from then on.
    /// </summary>
    static SyncAccountOnServer.Link Link(SyncAccountOnServer request, Visit visit)
    {
        if (visit.Digest == "")
            throw new RefusedException(Refusal.Senseless, "no account key");
        if (!request.IsProven)
            throw new RefusedException(Refusal.Senseless, "unproven sign-in");

        var found = AccountOf(visit, request.socialName, request.socialId) is { } known
            ? Account.Find(visit, known)
            : null;
        if (found is { HasSave: true })
        {
            Account.Use(visit, found.Number);
            visit.State = found.State;
            return new(found.Record().ToServerForm());
        }
        if (MayLinkOwnAccount(request, visit))
        {
            LinkTo(request, visit, request.userId);
            return new();
        }
        var number = found?.Number ?? Accounts.Add(visit, "", SavedRecord.Empty, hasSave: false);
        LinkTo(request, visit, number);
        visit.State = found?.State ?? 1;
        return new(NewAccount: number);
    }

    /// <summary>
    /// Whether the sign-in may be linked to the account that the player already has. An account may have any number of
    /// passes, but only one person at the friends network.
    /// </summary>
    static bool MayLinkOwnAccount(SyncAccountOnServer request, Visit visit) =>
        request.userId != 0
        && (
            request.socialName == SyncAccountOnServer.GameServices
            || visit.Sql.Number(
                $"""
                SELECT 1 FROM links WHERE account = {request.userId} AND kind = {request.socialName}
                    AND digest <> {Visit.DigestOf(request.socialId)}
                """
            )
                is null
        );

    static void LinkTo(SyncAccountOnServer request, Visit visit, int number)
    {
        visit.Sql.Run(
            $"""
            INSERT INTO links VALUES ({request.socialName}, {Visit.DigestOf(request.socialId)}, {number})
            ON CONFLICT (kind, digest) DO UPDATE SET account = EXCLUDED.account
            """
        );
        Account.Use(visit, number);
    }

    static int? AccountOf(Visit visit, string kind, string id) =>
        (int?)visit.Sql.Number($"SELECT account FROM links WHERE kind = {kind} AND digest = {Visit.DigestOf(id)}");
}
