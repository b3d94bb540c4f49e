namespace Velmora.Online;

/// <summary>
/// Why the server refuses a request. It is sent as a header beside the answer. The game has a text for each reason;
/// without one, a new reason doesn't build.
/// </summary>
public enum Refusal
{
    /// <summary>The server accepts only newer games. What the player does is kept until he has one.</summary>
    OldGame,

    /// <summary>A part of the server, or all of it, is closed for a while.</summary>
    ClosedFeature,

    /// <inheritdoc cref="ClosedFeature"/>
    ClosedServer,

    /// <summary>
    /// The request makes no sense, as only an older or newer game sends it; or the game doesn't know the refusal.
    /// </summary>
    Senseless,

    /// <summary>The save is longer than anything that a player can own.</summary>
    SaveTooLong,

    /// <summary>The stage can't be played, or is other than its builder's game says.</summary>
    StageAgainstRules,

    /// <summary>Somebody has already answered the duel, or it has run out.</summary>
    DuelOver,

    /// <summary>The week of the race has ended.</summary>
    RaceOver,

    /// <summary>The server's judge has other rules than this game, so nobody can say how quick the run was.</summary>
    RaceOfAnotherBuild,

    /// <summary>The server has played the run again, with another result.</summary>
    RaceUnproven,

    /// <summary>The server knows of no race for which a prize is due.</summary>
    PrizeGone,
}

/// <summary>The objection of a judge on the server to something that a player has sent.</summary>
/// <param name="Refusal">The reason that the player hears; null if he loses nothing by it.</param>
/// <param name="Reason">The reason for the log.</param>
public sealed record Objection(Refusal? Refusal, string Reason);

/// <summary>Sends refusals in two forms: as a header, and as an answer that older games understand.</summary>
public static class Refusals
{
    public const string Header = "Refusal";

    // The answers that all games understand, also those that don't read the header.
    const string OldGame = "update";
    const string ClosedFeature = "mainte1";
    const string ClosedServer = "mainte2";
    const string Other = "error";

    extension(Refusal refusal)
    {
        /// <summary>The refusal as the text of an answer, for games that don't read the header.</summary>
        public string Answer =>
            refusal switch
            {
                Refusal.OldGame => OldGame,
                Refusal.ClosedFeature => ClosedFeature,
                Refusal.ClosedServer => ClosedServer,
                _ => Other,
            };

        /// <summary>Whether the server may accept the same request at another time.</summary>
        public bool MayPass => refusal is Refusal.OldGame or Refusal.ClosedFeature or Refusal.ClosedServer;
    }

    /// <summary>
    /// Reads a refusal from an answer; null if the server has accepted the request. An older server sends no header,
    /// and a newer one may have unknown reasons.
    /// </summary>
    public static Refusal? Read(string header, string answer) =>
        Enum.TryParse<Refusal>(header, out var named) && Enum.IsDefined(named)
            ? named
            : answer switch
            {
                OldGame => Refusal.OldGame,
                ClosedFeature => Refusal.ClosedFeature,
                ClosedServer => Refusal.ClosedServer,
                Other => Refusal.Senseless,
                _ => header == "" ? null : Refusal.Senseless,
            };
}
