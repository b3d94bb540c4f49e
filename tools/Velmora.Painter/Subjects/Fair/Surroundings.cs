namespace Velmora.Painter.Subjects.Fair;

/// <summary>Things from the town, darkened for the fair at dusk.</summary>
sealed class Surroundings : ISubjects
{
    static readonly (string Name, string Day)[] things =
    [
        ("leaf", "forest_tree/leaf"),
        ("blossom", "forest_tree/blossom"),
        ("fir", "fir/fir"),
        ("fir-tall", "fir/tall"),
        ("bush", "berry_bush/berry_bush"),
        ("barrel", "barrel/barrel"),
        ("bench", "bench/bench"),
        ("balloons", "balloons/balloons"),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, day) in things)
            album.Add($"fair_things/{name}", () => Dusk.Falls(album[day].Swapped((Petal, Violet, 0))));
    }
}
