namespace Velmora.Online;

/// <summary>
/// Asks for the player's duels and the server's time. A reward is due until the game reports that it was paid.
/// </summary>
public sealed class GetMatchesMinigame1 : PersonalRequest<GetMatchesMinigame1.Matches>
{
    /// <summary>
    /// The duels whose reward has reached the saved game, joined by ",". Older games send null: they hear of each
    /// reward once, and get none for duels that they have answered.
    /// </summary>
    public string? paid;

    public override string Path => "minigames/GetMatchesMinigame1.php";
    public override int Work => 2;
    public override Feature Feature => Feature.Duels;
    public override Format<Matches> Answer => Formats.Row<Matches>('@');

    public override void Describe(Fields form)
    {
        form.Number("user_id", ref userId);
        Version(form);
        form.TextIfSaid("paid", ref paid);
    }

    public sealed class Matches : IRow
    {
        public DateTime now;
        public List<DuelRecord> matches = [];

        public void Describe(Fields fields)
        {
            fields.Moment("now", ref now);
            fields.RestMayBeMissing();
            fields.Value("matches", ref matches, DuelRecord.List);
        }
    }
}

/// <summary>Asks for a duel that is open to anybody. The list is empty if there is none.</summary>
public sealed class GetRandomMatchMinigame1 : PersonalRequest<List<DuelRecord>>
{
    public override string Path => "minigames/GetRandomMatchMinigame1.php";
    public override Feature Feature => Feature.Duels;
    public override Format<List<DuelRecord>> Answer => DuelRecord.List;

    public override void Describe(Fields form)
    {
        form.Number("user_id", ref userId);
        Version(form);
    }
}

/// <summary>Sends a new challenge, or the answer to one. The server returns the duel's number.</summary>
public sealed class SaveMatchMinigame1 : SavingRequest<int>
{
    /// <summary>The number of the duel; 0 for a new one.</summary>
    public int matchId;

    /// <summary>The number of the opponent; 0 for anybody.</summary>
    public int opponentId;
    public string matchInfo = "";
    public string userMoves = "";

    /// <inheritdoc cref="DuelRecord.result"/>
    public int result;

    public override string Path => "minigames/SaveMatchMinigame1.php";
    public override float secondsToTimeout => 4;
    public override Feature Feature => Feature.Duels;
    public override Format<int> Answer => Formats.Number;

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("match_id", ref matchId, 0);
        form.Number("user_id", ref userId);
        form.Number("opponent_id", ref opponentId, 0);
        form.Text("match_info", ref matchInfo);
        form.Text("user_moves", ref userMoves);
        form.Number("result", ref result, DuelRecord.Open, DuelRecord.Lost);
    }
}

/// <summary>
/// A duel as it is sent. The moves of its owner come first. The opponent is always the other player, seen from the one
/// who asks.
/// </summary>
public sealed class DuelRecord : IRow
{
    // The results of a duel, for its owner.
    public const int Open = 0;
    public const int Won = 1;
    public const int Lost = 2;

    public static readonly Format<List<DuelRecord>> List = Formats.Rows<DuelRecord>('&', ';');

    public int matchId;
    public int ownerId;
    public int otherId;
    public string opponentUsername = "";
    public string opponentEquipments = "";
    public int opponentAvatarId;
    public string stringRoundsInfo = "";
    public string ownerMoves = "";
    public string otherMoves = "";

    /// <summary>
    /// The result for the owner: <see cref="Open"/> until the duel is answered, then <see cref="Won"/> or
    /// <see cref="Lost"/>.
    /// </summary>
    public int result;

    /// <summary>1 if the player who asks hasn't got his reward yet, otherwise 0.</summary>
    public int rewardPending;
    public DateTime dateCreated;

    public bool IsWonBy(int player) => result == (player == ownerId ? Won : Lost);

    public void Describe(Fields fields)
    {
        fields.Number("number", ref matchId);
        fields.Number("owner", ref ownerId);
        fields.Number("other player", ref otherId);
        fields.Text("opponent", ref opponentUsername);
        fields.Text("his clothes", ref opponentEquipments);
        fields.Number("his hero", ref opponentAvatarId);
        fields.Text("rounds", ref stringRoundsInfo);
        fields.Text("owner's hits", ref ownerMoves);
        fields.Text("other's hits", ref otherMoves);
        fields.Number("result", ref result, Open, Lost);
        fields.Number("reward due", ref rewardPending);
        fields.Moment("created", ref dateCreated);
    }
}
