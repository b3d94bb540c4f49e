namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// Dog and cat. In play they are five layers that move as one: body, pants, shoes, shirt, head. Each layer has a
/// sheet with the same pictures, so any clothes fit both heroes.
/// </summary>
sealed class Heroes : ISubjects
{
    /// <summary>The layers' canvas. The heroes stand on its row 47, their middle at column 40.</summary>
    const int Middle = 40;
    const int Ground = 47;

    static readonly (string Name, Animal Animal, Dictionary<string, Skin> Skins)[] Species =
    [
        ("dog", new Dog(), Dog.Skins),
        ("cat", new Cat(), Cat.Skins),
    ];

    static readonly (string Name, Hats.Hat Hat)[] AllHats =
    [
        ("straw-hat", Hats.Straw),
        ("wizard-hat", Hats.Wizard),
        ("feast-cap", Hats.FeastCap),
    ];

    static readonly Outfit Clothing = new() { Shirt = Sky, Front = PaintBand };

    public void AddTo(Album album)
    {
        foreach (var (name, animal, skins) in Species)
        {
            var skin = skins.Values.First();
            AddLayer(album, $"{name}_body", (fig, view, pose) => Body.Paint(fig, animal, view, skin, pose));
            AddLayer(album, $"{name}_head", (fig, view, pose) => PaintHead(fig, animal, view, skin, pose));
            foreach (var (view, prefix) in Views)
            foreach (var (face, pose) in HeadOnly)
                album.Add(
                    $"{name}_head/{prefix}-{face}",
                    () => Layer((fig, _, _) => PaintHead(fig, animal, view, skin, pose), view, pose)
                );
            AddStills(album, name, animal, skins);
        }
        AddLayer(album, "shirt", (fig, view, pose) => Clothes.PaintShirt(fig, Clothing, view, pose));
        AddLayer(album, "trousers", (fig, view, pose) => Clothes.PaintPants(fig, Sky, view, pose));
        AddLayer(album, "shoes", (fig, view, pose) => Clothes.PaintShoes(fig, Sky, view, pose));
    }

    // ---- layers

    static readonly (View View, string Name)[] Views =
    [
        (View.Side, "side"),
        (View.Front, "front"),
        (View.Back, "back"),
    ];

    /// <summary>Breathing out: the upper body sinks.</summary>
    static readonly Pose Idle = new() { Sink = 1, Tail = 0.7 };

    static readonly Pose Riding = new()
    {
        Seated = true,
        LeftHand = (-6, -1.8),
        Lean = 0.8,
        Ear = 0.7,
        Tail = 0.5,
    };

    static readonly (string Name, Pose Pose)[] HeadOnly =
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

    static void AddLayer(Album album, string sheet, Action<Figure, View, Pose> paint)
    {
        foreach (var (view, name) in Views)
        {
            Add(name, new());
            Add($"{name}-idle", Idle);
            Add($"{name}-blink", new() { Face = Face.Blink });
            for (var step = 0; step < Hop.Steps; step++)
                Add($"{name}-hop-{step + 1}", Hop.Of(view, step));
            if (view == View.Side)
                Add("ride", Riding);

            void Add(string picture, Pose pose) => album.Add($"{sheet}/{picture}", () => Layer(paint, view, pose));
        }
    }

    static Picture Layer(Action<Figure, View, Pose> paint, View view, Pose pose)
    {
        var fig = new Figure { Dx = Middle };
        paint(fig, view, pose);
        return fig.Image().At(Middle, Ground);
    }

    /// <summary>Bare, as in play: body and head.</summary>
    public static Picture Bare(bool isDog, View view, Pose pose)
    {
        var (_, animal, skins) = Species[isDog ? 0 : 1];
        var skin = skins.Values.First();
        var body = Layer((fig, _, _) => Body.Paint(fig, animal, view, skin, pose), view, pose);
        body.Add(Layer((fig, _, _) => PaintHead(fig, animal, view, skin, pose), view, pose), 0, 0);
        return body;
    }

    static void PaintHead(Figure fig, Animal animal, View view, Skin skin, Pose pose, Hats.Hat? hat = null)
    {
        if (view == View.Back)
        {
            animal.PaintTail(fig, view, skin, pose);
            // its tip is tucked under the scarf
            var scarf = fig.Mask(Limbs.Of(view, pose).Scarf);
            fig.Erase(scarf | scarf.Beside());
            fig.Darken(scarf.Shifted(0, 2));
        }
        fig.Dx -= pose.Lean;
        fig.Dy += 20 + pose.Sink + pose.Nod;
        animal.PaintHead(fig, view, skin, pose.Face, pose.Ear);
        hat?.Invoke(fig, view, animal, skin);
    }

    /// <summary>Across the chest of a T-shirt; from the side the arm hides it.</summary>
    static void PaintBand(Figure fig, View view, double sink, double neck)
    {
        if (view != View.Side)
            fig.Tint(Box(-12, 36 + sink, 12, 38 + sink), Cream);
    }

    // ---- whole figures for screens

    static void AddStills(Album album, string name, Animal animal, Dictionary<string, Skin> skins)
    {
        var skin = skins.Values.First();
        album.Add($"{name}/large", () => Large(animal, skin, new()));
        album.Add($"{name}/large-idle", () => Large(animal, skin, Idle));
        album.Add($"{name}/large-blink", () => Large(animal, skin, new() { Face = Face.Blink }));
        for (var step = 0; step < Hop.Steps; step++)
        {
            var pose = Hop.Of(View.Front, step);
            album.Add($"{name}/large-hop-{step + 1}", () => Large(animal, skin, pose));
        }
        album.Add($"{name}/portrait", () => Portrait(animal, skin));
        album.Add($"{name}/medal", () => Medal(animal, skin));
        album.Add($"{name}/icon", () => Icon(animal, skin));
        foreach (var (fur, other) in skins.Skip(1))
            album.Add($"{name}/icon-{fur}", () => Icon(animal, other));
        foreach (var (hat, paint) in AllHats)
        foreach (var (fur, other) in skins.Take(3))
            album.Add($"{name}/icon-{fur}-{hat}", () => Icon(animal, other, paint));
    }

    /// <summary>For the choice of a hero and the wardrobe: drawn anew at this size, so that lines stay one pixel.</summary>
    static Picture Large(Animal animal, Skin skin, Pose pose)
    {
        const double Scale = 2.28;
        return Whole(animal, skin, pose, 100, 108, Scale, (50 - Middle * Scale, 103 - 46.8 * Scale)).At(50, 103);
    }

    static Picture Portrait(Animal animal, Skin skin)
    {
        const double Scale = 1.72;
        var head = animal is Dog ? 33 : 36;
        return Whole(animal, skin, new(), 64, 64, Scale, (32 - Middle * Scale, head - 20 * Scale));
    }

    /// <summary>In a large golden ring, when there is something to celebrate.</summary>
    static Picture Medal(Animal animal, Skin skin)
    {
        const double Scale = 2.28;
        const int Radius = 50;
        var hero = Whole(animal, skin, new(), 100, 100, Scale, (Radius - Middle * Scale, 53 - 20 * Scale));
        return new(
            2 * Radius,
            2 * Radius,
            (x, y) =>
                Hypot(x + 0.5 - Radius, y + 0.5 - Radius) switch
                {
                    >= Radius => Rgba.Clear,
                    >= Radius - 1.2 => Colour(Gold, 0),
                    >= Radius - 2.6 => Colour(Gold, 4),
                    >= Radius - 4.6 => Colour(Gold, 2),
                    >= Radius - 5.8 => Colour(Gold, 0),
                    _ when hero[x, y].A > 0 => hero[x, y],
                    > Radius - 12 when x + y > 2 * Radius => Colour(FeltMint, 2),
                    _ => Colour(FeltMint, 3),
                }
        );
    }

    static Picture Whole(
        Animal animal,
        Skin skin,
        Pose pose,
        int width,
        int height,
        double scale,
        (double X, double Y) origin
    )
    {
        var body = new Figure(width, height, scale, origin) { Dx = Middle };
        Body.Paint(body, animal, View.Front, skin, pose);
        var head = new Figure(width, height, scale, origin) { Dx = Middle };
        PaintHead(head, animal, View.Front, skin, pose);
        return Picture.Layered(body.Image(), head.Image());
    }

    /// <summary>Head in a disc, for the level ring.</summary>
    static Picture Icon(Animal animal, Skin skin, Hats.Hat? hat = null)
    {
        const int Size = 28;
        const double Radius = Size / 2.0;
        var (scale, down) = animal is Dog ? (0.84, 1.2) : (0.8, 2.2);
        var scarf = new Figure(Size, Size, scale, (Radius, Radius + down));
        scarf.Part(Ellipse(0, 12.6, 9, 3), skin.Scarf ?? skin.Fur);
        var head = new Figure(Size, Size, scale, (Radius, Radius + down));
        animal.PaintHead(head, View.Front, skin with { NarrowEyes = true }, Face.Open, 0);
        hat?.Invoke(head, View.Front, animal, skin);

        static double Reach(int x, int y) => Hypot(x + 0.5 - Radius, y + 0.5 - Radius);
        var disc = new Picture(
            Size,
            Size,
            (x, y) => Colour(FeltMint, Reach(x, y) > Radius - 3.2 && x + y > Size ? 2 : 3)
        );
        var picture = Picture.Layered(disc, scarf.Image(), head.Image());
        return new(
            Size,
            Size,
            (x, y) =>
                Reach(x, y) switch
                {
                    >= Radius => Rgba.Clear,
                    >= Radius - 1.05 => Colour(Plum, 0),
                    _ => picture[x, y],
                }
        );
    }
}
