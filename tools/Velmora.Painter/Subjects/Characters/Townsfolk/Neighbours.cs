namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>All townspeople as whole figures in the town. Their portraits for dialogues are separate.</summary>
sealed class Neighbours : ISubjects
{
    static readonly (string Name, Townsperson Person)[] everybody =
    [
        ("sheep", new Sheep()),
        ("magpie", new Magpie()),
        ("hedgehog", new Hedgehog()),
        ("hare", new Hare()),
        ("beaver", new Beaver()),
        ("raccoon", new Raccoon()),
        ("rat", new Rat()),
        ("chameleon", new Chameleon()),
    ];

    static readonly Pose breathing = new() { Sink = 1, Ear = 0.4 };

    public void AddTo(Album album)
    {
        foreach (var (name, person) in everybody)
        {
            album.Add($"{name}/rest", () => Stand(person, new()));
            album.Add($"{name}/breathe", () => Stand(person, breathing));
            // A chameleon never shuts both eyes.
            if (person is not Chameleon)
                album.Add($"{name}/blink", () => Stand(person, new() { Face = Face.Blink }));
        }
        album.Add("chameleon/eyes", () => Hiding(Ink, White));
        album.Add("chameleon/stripes", () => Hiding(Ink, White, Ember, Berry));
        album.Add("chameleon/green", () => Hiding());
    }

    public static Picture Stand(Townsperson person, Pose pose)
    {
        var scale = person.Scale;
        // Small people stand on the same ground, not in the air.
        var origin = (Layers.Middle * (1 - scale), Layers.Ground * (1 - scale));
        return person.Draw(pose, 80, 56, scale, origin).At(Layers.Middle, Layers.Ground);
    }

    /// <summary>The chameleon hidden in the green of its bushes, of which only some colours still show.</summary>
    static Picture Hiding(params Ramp[] seen)
    {
        var whole = Stand(new Chameleon(), new());
        var part = new Picture(
            whole.Width,
            whole.Height,
            (x, y) =>
                seen.Length == 0 || (ToneOf(whole[x, y]) is { } tone && seen.Contains(tone.Ramp))
                    ? whole[x, y]
                    : Rgba.Clear
        )
        {
            Pivot = whole.Pivot,
        };
        return part.Swapped((Water, Leaf), (FeltButter, Meadow));
    }
}
