namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>
/// Portraits of speakers, 64 x 64, beside their words in dialogues. Each touches the frame's right and lower edge, on a
/// background in a colour of its own.
/// </summary>
sealed class Portraits : ISubjects
{
    const int Size = 64;

    static readonly (string Name, Townsperson Person, Ramp Ground)[] speakers =
    [
        ("sheep", new Sheep(), Petal),
        ("magpie", new Magpie(), Gold),
        ("hare", new Hare(), Meadow),
        ("beaver", new Beaver(), Water),
        ("chameleon", new Chameleon(), FeltButter),
        ("raccoon", new Raccoon(), Ember),
        ("rat", new Rat(), Plum),
        ("hedgehog", new Hedgehog(), Straw),
    ];

    // Each eye looks where it wants; a chameleon of strong feelings squints.
    static readonly Chameleon merryChameleon = new(Leaf, Gold, leftLook: (1, -1), rightLook: (-1, -1));
    static readonly Chameleon crossChameleon = new(Berry, Gold, leftLook: (1, 0), rightLook: (-1, 0));

    public void AddTo(Album album)
    {
        foreach (var (name, person, ground) in speakers)
        {
            album.Add($"{name}_portrait/portrait", () => Portrait(person, Face.Open));
            album.Add($"{name}_portrait/blink", () => Portrait(person, Face.Blink));
            album.Add($"{name}_portrait/talk", () => Portrait(person, Face.Oh));
            album.Add($"{name}_portrait/glad", () => Portrait(person, Face.Joy));
            album.Add($"{name}_portrait/ground", () => Ground(ground));
        }
        album.Add("chameleon_portrait/merry", () => Portrait(merryChameleon, Face.Joy));
        album.Add("chameleon_portrait/cross", () => Portrait(crossChameleon, Face.Fierce));
        foreach (var (mood, face) in new[] { ("portrait", Face.Open), ("glad", Face.Joy) })
            album.Add($"villain_portrait/{mood}", () => Villain.Portrait(face));
        album.Add("villain_portrait/ground", () => Ground(Stage));
    }

    static Picture Portrait(Townsperson person, Face face)
    {
        var (scale, headRow) = person.Portrait;
        var origin = (Size / 2 - Layers.Middle * scale, headRow - Townsperson.HeadMiddle * scale);
        return person.Draw(new() { Face = face }, Size, Size, scale, origin);
    }

    /// <summary>The background, with a disc of light behind the head.</summary>
    static Picture Ground(Ramp ramp) =>
        new(Size, Size, (x, y) => Colour(ramp, Hypot(x - 31.5, y - 38) < 29 ? Light : Base));
}
