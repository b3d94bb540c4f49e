using Velmora.Engine;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>
/// What somebody sees of the dangers around him. He answers a quarter of a second late, as we all do, and trusts the quiet
/// only after a moment. While his mind wanders he sees nothing, and what begins meanwhile passes him by.
/// </summary>
/// <param name="absence">Percent of his time in which his mind wanders.</param>
sealed class Sight(SceneObject place, float absence, GameRandom chance)
{
    /// <summary>Looks a second.</summary>
    public const int Rate = 20;

    const int Delay = Rate / 4;
    const int Distrust = Rate * 3 / 10;
    const int ShortestMood = Rate;
    const int LongestMood = Rate * 3;

    readonly Dictionary<IDanger, (bool IsNoticed, int Look)> warnings = [];
    readonly Dictionary<Vector2Int, int> threatenedUntil = [];
    readonly List<Vector2Int>[] looks = [.. Enumerable.Range(0, Delay + 1).Select(_ => new List<Vector2Int>())];
    int look;
    int moodEnds;

    /// <summary>All that can hurt here, as it stands now.</summary>
    public List<IDanger> Dangers { get; private set; } = [];

    public bool SawDanger { get; private set; }

    public bool IsAbsent { get; private set; }

    public bool IsThreatened(Vector2Int cell) => threatenedUntil.GetValueOrDefault(cell) > look;

    public void Look()
    {
        if (++look >= moodEnds)
            (IsAbsent, moodEnds) = (chance.Percent(absence), look + chance.Between(ShortestMood, LongestMood));

        var now = looks[look % looks.Length];
        now.Clear();
        Dangers = place.FindAllBelow<IDanger>();
        SawDanger |= Dangers.Count > 0;
        foreach (var danger in Dangers)
        {
            var before = now.Count;
            now.AddRange(danger.Threatened);
            if (now.Count > before && !Notices(danger))
                now.RemoveRange(before, now.Count - before);
        }
        foreach (var cell in looks[(look + 1) % looks.Length])
            threatenedUntil[cell] = look + Distrust;
    }

    /// <summary>A warning is noticed from its beginning, or never.</summary>
    bool Notices(IDanger danger)
    {
        var isKnown = warnings.TryGetValue(danger, out var last) && last.Look > look - Distrust;
        var isNoticed = isKnown ? last.IsNoticed : !IsAbsent && !chance.Percent(absence);
        warnings[danger] = (isNoticed, look);
        return isNoticed;
    }
}
