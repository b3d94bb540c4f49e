namespace Velmora.World.Landscapes;

/// <summary>Somebody in a great hall: his sheet, and what he does there.</summary>
readonly record struct Spectator(
    [ContentName(ContentKind.Subject)] string Art,
    [ContentName(ContentKind.Clip)] string Clip
)
{
    /// <summary>The shares of townspeople, of those who look round for their friends, and of those who have dozed off.</summary>
    const float Townspeople = 0.16f;

    /// <inheritdoc cref="Townspeople"/>
    const float Looking = 0.18f;

    /// <inheritdoc cref="Townspeople"/>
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
