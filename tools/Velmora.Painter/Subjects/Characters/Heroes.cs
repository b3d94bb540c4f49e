namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// Dogs and cats, each as three sheets: whole figures for screens, and the <see cref="Layers"/> of body and head. A hat
/// changes only the head.
/// </summary>
sealed class Heroes : ISubjects
{
    static readonly (Animal Animal, Dictionary<string, Skin> Skins)[] species =
    [
        (new Dog(), Dog.Skins),
        (new Cat(), Cat.Skins),
    ];

    static readonly (string Name, Hats.Hat Hat)[] hats =
    [
        ("straw_hat", Hats.Straw),
        ("wizard_hat", Hats.Wizard),
        ("feast_cap", Hats.FeastCap),
    ];

    /// <summary>Poses that only the head has, because all other layers look as usual.</summary>
    static readonly (string Name, Pose Pose)[] headOnly =
    [
        (
            "asleep",
            new()
            {
                Face = Face.Blink,
                Nod = 2,
                Ear = -0.2,
            }
        ),
        (
            "awake",
            new()
            {
                Face = Face.Oh,
                Nod = -1,
                Ear = 1,
            }
        ),
        ("hurt", new() { Face = Face.Hurt, Ear = 1.1 }),
    ];

    public void AddTo(Album album)
    {
        foreach (var (animal, skins) in species)
        {
            foreach (var (name, skin) in skins)
            {
                album.AddLayer($"{name}_body", (view, pose) => PaintBody(animal, view, skin, pose));
                AddHead(album, name, animal, skin, null);
            }
            var (first, usual) = skins.First();
            foreach (var (hat, paint) in hats)
                AddHead(album, $"{first}_{hat}", animal, usual, paint);
            HeroStills.AddFigure(album, first, animal, usual);
        }
    }

    static void AddHead(Album album, string name, Animal animal, Skin skin, Hats.Hat? hat)
    {
        album.AddLayer($"{name}_head", (view, pose) => PaintHead(animal, view, skin, pose, hat));
        foreach (var (view, prefix) in Layers.Views)
        foreach (var (face, pose) in headOnly)
            album.Add($"{name}_head/{prefix}-{face}", () => Layers.Cut(PaintHead(animal, view, skin, pose, hat)));
        album.Add($"{name}/icon", () => HeroStills.Icon(animal, skin, hat));
        album.Add($"{name}/medal", () => HeroStills.Medal(animal, skin, hat));
    }

    /// <summary>An undressed hero as in play: body and head.</summary>
    public static Picture Bare(bool isDog, View view, Pose pose)
    {
        var (animal, skins) = species[isDog ? 0 : 1];
        var skin = skins.Values.First();
        var body = Layers.Cut(PaintBody(animal, view, skin, pose));
        body.Add(PaintHead(animal, view, skin, pose, null).Image(), 0, 0);
        return body;
    }

    static Figure PaintBody(Animal animal, View view, Skin skin, Pose pose)
    {
        var fig = new Figure(tilt: pose.Tilt, pivot: Pose.Chest) { Dx = Layers.Middle };
        Body.Paint(fig, animal, view, skin, pose);
        return fig;
    }

    static Figure PaintHead(Animal animal, View view, Skin skin, Pose pose, Hats.Hat? hat)
    {
        var fig = new Figure { Dx = Layers.Middle };
        if (view == View.Back)
        {
            animal.PaintTail(fig, view, skin, pose);
            // the scarf's tip is tucked under it
            var scarf = fig.Mask(Limbs.Of(view, pose).Scarf);
            fig.Erase(scarf | scarf.Beside());
            fig.Darken(scarf.Shifted(0, 2));
        }
        animal.PutHead(fig, view, skin, pose, hat);
        return fig;
    }
}
