using Velmora.Tools.Maps;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures checking, solving and playing every map. Map makers run this after each change, so it must stay fast.
/// </summary>
sealed class Verdicts : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        // Careful players and learners try each place up to a hundred times: some 500 seconds of processor time.
        yield return new("verdicts of all maps", SecondsOf("maps", "--quick"), "s", Most: 110);
        var rooms = MapFolder.Read([]).Where(static map => map.IsDungeon).Select(static map => map.Name);
        yield return new("verdicts of the dungeon at all depths", SecondsOf(["maps", .. rooms]), "s", Most: 120);
        yield return new("a million runs through the dungeon", SecondsOf("runs", "--drawn", "1000000"), "s", Most: 20);
    }

    static double SecondsOf(params string[] words) => ProgramRun.Seconds("Velmora.Tools", words);
}
