using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Props;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>
/// What a simulated player notices of the dangers around him. He reacts a quarter of a second late, and trusts a cell
/// only some time after its danger has ended. While he is inattentive, he misses every warning that begins.
/// </summary>
/// <param name="absence">
/// Percentage of the time in which the player is inattentive, and of the other warnings that he overlooks.
/// </param>
sealed class Sight(SceneObject place, float absence, GameRandom chance)
{
    /// <summary>Looks per second.</summary>
    public const int LooksPerSecond = 20;

    /// <summary>The steps of the game from one look to the next.</summary>
    public const int StepsPerLook = GameTime.StepsPerSecond / LooksPerSecond;

    /// <summary>Looks until the player reacts to what he sees.</summary>
    public const int ReactionLooks = LooksPerSecond / 4;

    /// <summary>Looks for which the player avoids a cell after its danger has ended.</summary>
    const int DistrustLooks = LooksPerSecond * 3 / 10;

    // The player stays attentive, or inattentive, for so many looks.
    const int ShortestMoodLooks = LooksPerSecond;
    const int LongestMoodLooks = LooksPerSecond * 3;

    /// <summary>Looks after which the player expects a danger without a regular beat to be over.</summary>
    const int CautionLooks = LooksPerSecond;

    /// <summary>Strikes of each trap that the player watches before he sets out.</summary>
    const int StrikesToWatch = 2;
    const int LongestWatchLooks = LooksPerSecond * 15;

    readonly Dictionary<IDanger, Warning> warnings = [];
    readonly Dictionary<Vector2Int, int> threatenedUntil = [];
    readonly Dictionary<Vector2Int, Beat> beats = [];

    /// <summary>The threatened cells of the last looks, in a ring: the player reacts to the oldest of them.</summary>
    readonly List<(Vector2Int Cell, bool KeepsBeat)>[] recentLooks =
    [
        .. Enumerable.Range(0, ReactionLooks + 1).Select(_ => new List<(Vector2Int, bool)>()),
    ];
    int moodEnds;

    public Witness? Witness { get; init; }

    /// <summary>Looks since the player entered the stage.</summary>
    public int Now { get; private set; }

    /// <summary>Everything in the stage that can hurt the hero at the moment.</summary>
    public List<IDanger> Dangers { get; private set; } = [];

    public bool SawDanger { get; private set; }

    public bool IsAbsent { get; private set; }

    /// <summary>Whether a trap here has a regular beat, so that waiting for the right moment pays off.</summary>
    public bool KnowsBeats => beats.Count > 0;

    /// <summary>Whether the player races against the clock, and therefore doesn't stop to watch the traps.</summary>
    public bool IsInHurry { get; init; }

    /// <summary>Whether the player is still learning when the traps strike.</summary>
    public bool IsWatching =>
        !IsInHurry
        && Now < LongestWatchLooks
        && Dangers.Exists(danger =>
            danger is Trap { KeepsBeat: true }
            && (!warnings.TryGetValue(danger, out var warning) || warning.Times < StrikesToWatch)
        );

    public bool IsThreatened(Vector2Int cell) => threatenedUntil.GetValueOrDefault(cell) > Now;

    public bool KnowsBeatOf(Vector2Int cell) => beats.TryGetValue(cell, out var beat) && beat.IsKnownAt(Now);

    /// <summary>Whether the player expects the cell to be dangerous while he is there.</summary>
    /// <param name="later">
    /// The time until the player gets there, in looks: <see cref="LooksPerSecond"/> are a second.
    /// </param>
    /// <param name="looks">The time for which the player stays there, in looks.</param>
    public bool IsThreatened(Vector2Int cell, int later, int looks) =>
        KnowsBeatOf(cell) ? beats[cell].IsDangerous(Now + later, looks) : later < CautionLooks && IsThreatened(cell);

    public void Look()
    {
        if (++Now >= moodEnds)
        {
            IsAbsent = chance.Percent(absence);
            moodEnds = Now + chance.Between(ShortestMoodLooks, LongestMoodLooks);
        }

        var now = recentLooks[Now % recentLooks.Length];
        now.Clear();
        Dangers = place.FindAllBelow<IDanger>();
        SawDanger |= Dangers.Count > 0;
        foreach (var danger in Dangers)
        {
            var keepsBeat = danger is Trap { KeepsBeat: true } or Projectile { Shooter: Trap };
            var cells = danger.Threatened.ToList();
            Witness?.See(danger, cells);
            if (cells.Count > 0 && Notices(danger))
                now.AddRange(cells.Select(cell => (cell, keepsBeat)));
        }
        foreach (var (cell, keepsBeat) in recentLooks[(Now + 1) % recentLooks.Length])
        {
            threatenedUntil[cell] = Now + DistrustLooks;
            if (!keepsBeat)
                continue;
            if (!beats.TryGetValue(cell, out var beat))
                beats[cell] = beat = new();
            beat.See(Now);
        }
    }

    /// <summary>
    /// Whether the player notices this danger's warning. He notices a warning from its beginning, or not at all.
    /// </summary>
    bool Notices(IDanger danger)
    {
        if (!warnings.TryGetValue(danger, out var warning))
            warnings[danger] = warning = new();
        if (warning.Look < Now - DistrustLooks)
        {
            warning.IsNoticed = !IsAbsent && !chance.Percent(absence);
            warning.Times++;
        }
        warning.Look = Now;
        return warning.IsNoticed;
    }

    sealed class Warning
    {
        public bool IsNoticed;
        public int Look = int.MinValue;
        public int Times;
    }
}
