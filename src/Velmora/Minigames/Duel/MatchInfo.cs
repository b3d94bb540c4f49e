using Velmora.Online;

namespace Velmora.Minigames;

/// <summary>A duel as the player sees it, whichever side is his.</summary>
public sealed class MatchInfo
{
    /// <summary>He has begun it.</summary>
    public bool playerIsOwner;

    /// <summary>0 until the server knows it.</summary>
    public int matchId;

    /// <summary>0 as long as it waits for anybody.</summary>
    public int opponentId;
    public string opponentUsername = "";

    /// <summary>Shirt, pants and shoes.</summary>
    public string opponentEquipments = "";
    public int opponentAvatarId;
    public string stringRoundsInfo = "";
    public List<RoundInfo> roundsInfo = [];
    public string userMoves = "";

    /// <summary>Empty as long as the other one hasn't played.</summary>
    public string opponentMoves = "";

    /// <summary>For its owner.</summary>
    public Minigame.MatchResult result;
    public DateTime dateCreated;

    MatchInfo() { }

    /// <summary>A new one, which the other one answers later.</summary>
    public static MatchInfo Challenge(UserInfo? opponent, GameRandom chance)
    {
        var rounds = RoundInfo.Draw(chance);
        return new()
        {
            playerIsOwner = true,
            opponentId = opponent?.playerId ?? 0,
            opponentUsername = opponent?.username ?? "",
            opponentEquipments = opponent?.playerEquipedEquipments ?? "",
            opponentAvatarId = opponent?.avatarId ?? 0,
            stringRoundsInfo = rounds,
            roundsInfo = RoundInfo.ParseAll(rounds),
        };
    }

    /// <summary>Against the same one again.</summary>
    public MatchInfo Again(GameRandom chance)
    {
        var next = Challenge(null, chance);
        (next.opponentId, next.opponentUsername) = (opponentId, opponentUsername);
        (next.opponentEquipments, next.opponentAvatarId) = (opponentEquipments, opponentAvatarId);
        return next;
    }

    /// <exception cref="FormatException">It can't be played.</exception>
    public MatchInfo(DuelRecord record, int me)
    {
        playerIsOwner = record.ownerId == me;
        matchId = record.matchId;
        opponentId = playerIsOwner ? record.otherId : record.ownerId;
        opponentUsername = record.opponentUsername;
        opponentEquipments = record.opponentEquipments;
        opponentAvatarId = record.opponentAvatarId;
        stringRoundsInfo = record.stringRoundsInfo;
        roundsInfo = RoundInfo.ParseAll(record.stringRoundsInfo);
        (userMoves, opponentMoves) = playerIsOwner
            ? (record.ownerMoves, record.otherMoves)
            : (record.otherMoves, record.ownerMoves);
        result = (Minigame.MatchResult)record.result;
        dateCreated = record.dateCreated;
    }

    /// <summary>It waits for the player's answer.</summary>
    public bool IsPendingMatch => result == Minigame.MatchResult.WaitingForOpponent && !playerIsOwner;

    public bool IsOpen => result == Minigame.MatchResult.WaitingForOpponent;

    public bool IsWon => result == (playerIsOwner ? Minigame.MatchResult.Win : Minigame.MatchResult.Lose);

    /// <summary>Until nobody can answer it any more.</summary>
    public TimeSpan TimeLeft(ServerClock clock) =>
        dateCreated.AddDays(MinigamesManager.daysToExpireMatch) - clock.GetUpdatedServerTime();

    /// <summary>He has fought his side of it.</summary>
    public void Decide(SaveMatchMinigame1 fought)
    {
        if (IsOpen)
            (userMoves, result) = (fought.userMoves, (Minigame.MatchResult)fought.result);
    }

    /// <summary>The latest first. What can't have been fought is left out.</summary>
    public static List<MatchInfo> ParseMatches(IEnumerable<DuelRecord> records, int me, Action<string> log)
    {
        var matches = new List<MatchInfo>();
        foreach (var record in records)
            if (DuelJudge.Objection(record) is { } reason)
                log($"Duel {record.matchId} is left out: {reason}");
            else
                matches.Add(new(record, me));
        return [.. matches.OrderByDescending(match => match.matchId)];
    }
}
