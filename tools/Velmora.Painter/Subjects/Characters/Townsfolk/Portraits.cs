namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>
/// Who speaks, 64 x 64 beside his words: touching the frame's right and lower edge, on a ground of his own colour.
/// </summary>
sealed class Portraits : ISubjects
{
    const int Size = 64;

    static readonly (string Name, Townsperson Person, Ramp Ground)[] Speakers =
    [
        ("sheep", new Sheep(), Petal),
        ("magpie", new Magpie(), Gold),
        ("hare", new Hare(), Meadow),
        ("beaver", new Beaver(), Water),
        ("chameleon", new Chameleon(), FeltButter),
        ("raccoon", new Raccoon(), Ember),
        ("rat", new Rat(), Plum),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, person, ground) in Speakers)
        {
            album.Add($"{name}_portrait/portrait", () => Portrait(person, Face.Open));
            album.Add($"{name}_portrait/blink", () => Portrait(person, Face.Blink));
            album.Add($"{name}_portrait/talk", () => Portrait(person, Face.Oh));
            album.Add($"{name}_portrait/glad", () => Portrait(person, Face.Joy));
            album.Add($"{name}_portrait/ground", () => Ground(ground));
        }
        album.Add("chameleon_portrait/merry", () => Portrait(new Chameleon(Leaf, Gold, (1, -1), (-1, -1)), Face.Joy));
        album.Add("chameleon_portrait/cross", () => Portrait(new Chameleon(Berry, Gold, (1, 0), (-1, 0)), Face.Fierce));
        foreach (var (mood, face) in new[] { ("portrait", Face.Open), ("glad", Face.Joy) })
            album.Add($"villain_portrait/{mood}", () => Villain.Portrait(face));
        album.Add("villain_portrait/ground", () => Ground(Stage));
    }

    static Picture Portrait(Townsperson person, Face face)
    {
        var (scale, head) = person.Portrait;
        return Draw(person, face, Size, Size, scale, (32 - 40 * scale, head - 20 * scale));
    }

    /// <summary>The whole figure, layer by layer as heroes are.</summary>
    static Picture Draw(Townsperson person, Face face, int width, int height, double scale, (double X, double Y) origin)
    {
        var (pose, skin, outfit) = (new Pose { Face = face }, person.Skin, person.Outfit);
        Picture Layer(Action<Figure> paint)
        {
            var fig = new Figure(width, height, scale, origin) { Dx = 40 };
            paint(fig);
            return fig.Image();
        }

        return Picture.Layered(
            Layer(fig => Body.Paint(fig, person, View.Front, skin, pose)),
            Layer(fig =>
            {
                if (outfit.Pants is { } pants)
                    Clothes.PaintPants(fig, pants, View.Front, pose, scarf: false);
            }),
            Layer(fig =>
            {
                if (outfit.Shoes is { } shoes)
                    Clothes.PaintShoes(fig, shoes, View.Front, pose);
            }),
            Layer(fig =>
            {
                if (outfit.Shirt is not null)
                    Clothes.PaintShirt(fig, outfit, View.Front, pose, scarf: false);
                person.PaintTool(fig);
            }),
            Layer(fig =>
            {
                fig.Dy = 20;
                person.PaintHead(fig, View.Front, skin, face, 0);
            })
        );
    }

    /// <summary>A light behind the head.</summary>
    static Picture Ground(Ramp ramp) => new(Size, Size, (x, y) => Colour(ramp, Hypot(x - 31.5, y - 38) < 29 ? 3 : 2));
}
