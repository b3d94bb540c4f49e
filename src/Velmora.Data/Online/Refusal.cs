namespace Velmora.Online;

/// <summary>
/// Why the server doesn't do what a game asks. It travels as a header beside the answer. The game has words for each: a new
/// one without them doesn't build.
/// </summary>
public enum Refusal
{
    /// <summary>The server only takes newer games. What a player does waits until he has one.</summary>
    OldGame,

    /// <summary>For a while.</summary>
    ClosedFeature,

    /// <inheritdoc cref="ClosedFeature"/>
    ClosedServer,

    /// <summary>Nothing that this game would ask, or nothing that it understands: an older or newer one may.</summary>
    Senseless,

    /// <summary>Nobody can own so much.</summary>
    SaveTooLong,
    StageAgainstRules,

    /// <summary>Somebody has answered it already, or it has run out.</summary>
    DuelOver,

    /// <summary>Its week has ended.</summary>
    RaceOver,

    /// <summary>The judge's game has other rules: nobody can say how quick it was.</summary>
    RaceOfAnotherBuild,

    /// <summary>Run again, it doesn't come out as it was told.</summary>
    RaceUnproven,

    /// <summary>The server knows of no race that it could be for.</summary>
    PrizeGone,
}

/// <summary>What a judge has against something.</summary>
/// <param name="Refusal">What its player hears; null where he loses nothing by it.</param>
/// <param name="Reason">For the log.</param>
public sealed record Objection(Refusal? Refusal, string Reason);

public static class Refusals
{
    public const string Header = "Refusal";

    extension(Refusal refusal)
    {
        /// <summary>What all games read, also those that know no header.</summary>
        public string Answer =>
            refusal switch
            {
                Refusal.OldGame => "update",
                Refusal.ClosedFeature => "mainte1",
                Refusal.ClosedServer => "mainte2",
                _ => "error",
            };

        /// <summary>Another time it may be taken, just as it is.</summary>
        public bool MayPass => refusal is Refusal.OldGame or Refusal.ClosedFeature or Refusal.ClosedServer;
    }

    /// <summary>Null if the answer refuses nothing. An older server has no header, and a newer one other reasons.</summary>
    public static Refusal? Read(string header, string answer) =>
        Enum.TryParse<Refusal>(header, out var named) && Enum.IsDefined(named)
            ? named
            : answer switch
            {
                "update" => Refusal.OldGame,
                "mainte1" => Refusal.ClosedFeature,
                "mainte2" => Refusal.ClosedServer,
                "error" => Refusal.Senseless,
                _ => header == "" ? null : Refusal.Senseless,
            };
}
