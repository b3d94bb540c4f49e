using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Props;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>
/// What somebody sees of the dangers around him. He answers a quarter of a second late, as we all do, and trusts the quiet
/// only after a moment. While his mind wanders he sees nothing, and what begins meanwhile passes him by.
/// </summary>
/// <param name="absence">Percent of his time in which his mind wanders, and of the warnings that he overlooks besides.</param>
sealed class Sight(SceneObject place, float absence, GameRandom chance)
{
    /// <summary>Looks a second.</summary>
    public const int Rate = 20;

    public const int Delay = Rate / 4;
    const int Distrust = Rate * 3 / 10;
    const int ShortestMood = Rate;
    const int LongestMood = Rate * 3;

    /// <summary>What doesn't keep a beat is over after so long, he thinks.</summary>
    const int Caution = Rate;

    /// <summary>Before he sets out he has seen each trap so often.</summary>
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

    /// <summary>Looks since he came.</summary>
    public int Now { get; private set; }

    /// <summary>All that can hurt here, as it stands now.</summary>
    public List<IDanger> Dangers { get; private set; } = [];

    public bool SawDanger { get; private set; }

    public bool IsAbsent { get; private set; }

    /// <summary>Something here keeps a beat, so that it is worth waiting for the right moment.</summary>
    public bool KnowsBeats => beats.Count > 0;

    /// <summary>A clock runs: he learns on the way.</summary>
    public bool IsInHurry { get; init; }

    /// <summary>He still has to learn when the traps strike.</summary>
    public bool IsWatching =>
        !IsInHurry
        && Now < LongestWatch
        && Dangers.Exists(danger =>
            danger is Trap { KeepsBeat: true }
            && (!warnings.TryGetValue(danger, out var warning) || warning.Times < TimesToWatch)
        );

    public bool IsThreatened(Vector2Int cell) => threatenedUntil.GetValueOrDefault(cell) > Now;

    public bool KnowsBeatOf(Vector2Int cell) => beats.TryGetValue(cell, out var beat) && beat.IsKnownAt(Now);

    /// <summary>As far as he can tell.</summary>
    /// <param name="later">Looks from now.</param>
    /// <param name="looks">How long he will be there.</param>
    public bool IsThreatened(Vector2Int cell, int later, int looks) =>
        KnowsBeatOf(cell) ? beats[cell].IsOn(Now + later, looks) : later < Caution && IsThreatened(cell);

    public void Look()
    {
        if (++Now >= moodEnds)
            (IsAbsent, moodEnds) = (chance.Percent(absence), Now + chance.Between(ShortestMood, LongestMood));

        var now = looks[Now % looks.Length];
        now.Clear();
        Dangers = place.FindAllBelow<IDanger>();
        SawDanger |= Dangers.Count > 0;
        foreach (var danger in Dangers)
        {
            var before = now.Count;
            var keepsBeat = danger is Trap { KeepsBeat: true } or Projectile { Shooter: Trap };
            foreach (var cell in danger.Threatened)
                now.Add((cell, keepsBeat));
            Witness?.See(danger, now, before);
            if (now.Count > before && !Notices(danger))
                now.RemoveRange(before, now.Count - before);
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

    /// <summary>A warning is noticed from its beginning, or never.</summary>
    bool Notices(IDanger danger)
    {
        if (!warnings.TryGetValue(danger, out var warning))
            warnings[danger] = warning = new();
        if (warning.Look < Now - Distrust)
            (warning.IsNoticed, warning.Times) = (!IsAbsent && !chance.Percent(absence), warning.Times + 1);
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
