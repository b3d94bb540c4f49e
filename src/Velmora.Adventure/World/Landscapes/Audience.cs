namespace Velmora.World.Landscapes;

/// <summary>How many spectators have come to a great hall, and how much light falls on them.</summary>
/// <param name="Demand">
/// The share of the first ring's seats that are taken. Spectators take the best seats first.
/// </param>
/// <param name="Decline">How much smaller that share is in each ring further back.</param>
/// <param name="Light">The tint of all spectators, who are never as bright as those whom they watch.</param>
sealed record Audience(float Demand, float Decline, Color Light)
{
    static readonly Color calm = Color.Parse("#c8c4d0");

    /// <summary>A concert in the great hall itself, with a full house.</summary>
    static readonly Audience ofConcert = new(0.84f, 0.09f, Color.White);

    /// <summary>A stage in play. More spectators would draw the eye away from it.</summary>
    static readonly Audience ofStage = new(0.6f, 0.08f, calm);

    /// <summary>A fight against the boss, which hardly anybody wants to miss.</summary>
    static readonly Audience ofBoss = new(0.88f, 0.1f, calm);

    public static Audience At(Site site) =>
        site.Map.Has(MapExtras.Audience) ? ofConcert
        : site.Map.IsArena ? ofBoss
        : ofStage;

    /// <param name="ring">The number of rings between the seat and the stage.</param>
    /// <param name="chance">The seat's own number from 0 to 1.</param>
    public bool Takes(int ring, float chance) => chance < Demand - ring * Decline;
}
