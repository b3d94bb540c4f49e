namespace Velmora.World.Landscapes;

/// <summary>Somebody in a great hall: his sheet, and what he does there.</summary>
readonly record struct Spectator(
    [ContentName(ContentKind.Subject)] string Art,
    [ContentName(ContentKind.Clip)] string Clip
)
{
    /// <summary>The share of spectators who come from the town.</summary>
    const float Townspeople = 0.16f;

    /// <summary>The share of spectators who look round for their friends.</summary>
    const float Looking = 0.18f;

    /// <summary>The share of spectators who have dozed off.</summary>
    const float Dozing = 0.1f;

    static readonly string[] townspeople = ["sheep", "hare", "beaver", "hedgehog", "magpie", "raccoon"];

    /// <param name="kind">A number from 0 to 1 that decides what kind of spectator it is.</param>
    /// <param name="which">Another one, which decides who it is.</param>
    public static Spectator Of(float kind, float which)
    {
        if (kind < Townspeople)
            return new(townspeople[(int)(which * townspeople.Length)], "Idle");
        var does =
            kind < Townspeople + Looking ? "Front"
            : kind < Townspeople + Looking + Dozing ? "Asleep"
            : "Side";
        return new("fairgoers", $"{does}{(int)(which * Onlooker.Fairgoers) + 1}");
    }
}
