using Velmora.Online;

namespace Velmora.Minigames;

/// <summary>A duel from the player's side, whether he has begun it or answers it.</summary>
public sealed class MatchInfo
{
    /// <summary>Whether the player has begun the duel.</summary>
    public bool playerIsOwner;

    /// <summary>The duel's number; 0 until the server knows it.</summary>
    public int matchId;

    /// <summary>The opponent's number; 0 as long as anybody may answer.</summary>
    public int opponentId;
    public string opponentUsername = "";

    /// <summary>The opponent's clothes.</summary>
    public string opponentEquipments = "";
    public int opponentAvatarId;
    public string stringRoundsInfo = "";
    public List<RoundInfo> roundsInfo = [];
    public string userMoves = "";

    /// <summary>The opponent's recorded hits; empty as long as he hasn't played.</summary>
    public string opponentMoves = "";

    /// <summary>The result for the player who has begun the duel.</summary>
    public Minigame.MatchResult result;
    public DateTime dateCreated;

    /// <summary>Makes a new duel, which begins with the player.</summary>
    MatchInfo(GameRandom chance)
    {
        playerIsOwner = true;
        result = Minigame.MatchResult.WaitingForOpponent;
        stringRoundsInfo = RoundInfo.Draw(chance);
        roundsInfo = RoundInfo.ParseAll(stringRoundsInfo);
    }

    /// <exception cref="FormatException">The recorded duel can't be played.</exception>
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
        userMoves = playerIsOwner ? record.ownerMoves : record.otherMoves;
        opponentMoves = playerIsOwner ? record.otherMoves : record.ownerMoves;
        result = (Minigame.MatchResult)record.result;
        dateCreated = record.dateCreated;
    }

    /// <summary>Makes a new duel, which the opponent answers later.</summary>
    /// <param name="opponent">Null if anybody may answer.</param>
    public static MatchInfo Challenge(UserInfo? opponent, GameRandom chance) =>
        new(chance)
        {
            opponentId = opponent?.playerId ?? 0,
            opponentUsername = opponent?.username ?? "",
            opponentEquipments = opponent?.playerEquipedEquipments ?? "",
            opponentAvatarId = opponent?.avatarId ?? 0,
        };

    /// <summary>Makes a new duel against the same opponent.</summary>
    public MatchInfo Rematch(GameRandom chance) =>
        new(chance)
        {
            opponentId = opponentId,
            opponentUsername = opponentUsername,
            opponentEquipments = opponentEquipments,
            opponentAvatarId = opponentAvatarId,
        };

    /// <summary>Whether the duel waits for the player's answer.</summary>
    public bool IsPendingMatch => result == Minigame.MatchResult.WaitingForOpponent && !playerIsOwner;

    /// <summary>Whether the duel waits for an answer, the player's or his opponent's.</summary>
    public bool IsOpen => result == Minigame.MatchResult.WaitingForOpponent;

    public bool IsWon => result == (playerIsOwner ? Minigame.MatchResult.Win : Minigame.MatchResult.Lose);

    /// <summary>Returns the time until the duel can't be answered any more.</summary>
    public TimeSpan TimeLeft(ServerClock clock) =>
        dateCreated.AddDays(MinigamesManager.daysToExpireMatch) - clock.GetUpdatedServerTime();

    /// <summary>Enters the player's side of the duel after he has fought it.</summary>
    public void Decide(SaveMatchMinigame1 fought)
    {
        if (IsOpen)
        {
            userMoves = fought.userMoves;
            result = (Minigame.MatchResult)fought.result;
        }
    }

    /// <summary>Reads the server's duels, the latest first. Those that can't have been fought are left out.</summary>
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
