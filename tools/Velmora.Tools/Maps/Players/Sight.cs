using Velmora.Enemies;
using Velmora.Engine;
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
    public const int Rate = 20;

    public const int Delay = Rate / 4;
    const int Distrust = Rate * 3 / 10;
    const int ShortestMood = Rate;
    const int LongestMood = Rate * 3;

    /// <summary>Looks after which the player expects a danger without a regular beat to be over.</summary>
    const int Caution = Rate;

    /// <summary>Strikes of each trap that the player watches before he sets out.</summary>
    const int TimesToWatch = 2;
    const int LongestWatch = Rate * 15;

    readonly Dictionary<IDanger, Warning> warnings = [];
    readonly Dictionary<Vector2Int, int> threatenedUntil = [];
    readonly Dictionary<Vector2Int, Beat> beats = [];
    readonly List<(Vector2Int Cell, bool KeepsBeat)>[] looks =
    [
        .. Enumerable.Range(0, Delay + 1).Select(_ => new List<(Vector2Int, bool)>()),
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
        && Now < LongestWatch
        && Dangers.Exists(danger =>
            danger is Trap { KeepsBeat: true }
            && (!warnings.TryGetValue(danger, out var warning) || warning.Times < TimesToWatch)
        );

    public bool IsThreatened(Vector2Int cell) => threatenedUntil.GetValueOrDefault(cell) > Now;

    public bool KnowsBeatOf(Vector2Int cell) => beats.TryGetValue(cell, out var beat) && beat.IsKnownAt(Now);

    /// <summary>Whether the player expects the cell to be dangerous while he is there.</summary>
    /// <param name="later">The time until the player gets there, in looks: <see cref="Rate"/> are a second.</param>
    /// <param name="looks">The time for which the player stays there, in looks.</param>
    public bool IsThreatened(Vector2Int cell, int later, int looks) =>
        KnowsBeatOf(cell) ? beats[cell].IsOn(Now + later, looks) : later < Caution && IsThreatened(cell);

    public void Look()
    {
        if (++Now >= moodEnds)
        {
            IsAbsent = chance.Percent(absence);
            moodEnds = Now + chance.Between(ShortestMood, LongestMood);
        }

        var now = looks[Now % looks.Length];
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
        foreach (var (cell, keepsBeat) in looks[(Now + 1) % looks.Length])
        {
            threatenedUntil[cell] = Now + Distrust;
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
        if (warning.Look < Now - Distrust)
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
