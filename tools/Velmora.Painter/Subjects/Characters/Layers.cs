namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// In play a hero consists of five layers that move together: body, pants, shoes, shirt, head. Each has a sheet with
/// the same pictures, so all clothes fit both heroes.
/// </summary>
static class Layers
{
    /// <summary>The column of the middle of heroes and townspeople on their canvas.</summary>
    public const int Middle = 40;

    /// <summary>The row on which heroes and townspeople stand.</summary>
    public const int Ground = 47;

    public static readonly (View View, string Name)[] Views =
    [
        (View.Side, "side"),
        (View.Front, "front"),
        (View.Back, "back"),
    ];

    /// <summary>The pose for breathing out, in which the upper body sinks.</summary>
    public static readonly Pose BreathOut = new() { Sink = 1, Tail = 0.7 };

    static readonly Pose ridingFromSide = new()
    {
        Seated = true,
        LeftHand = (-6, -1.8),
        Lean = 0.8,
        Ear = 0.7,
        Tail = 0.5,
    };

    static readonly Pose riding = new()
    {
        Sink = 2,
        LeftFoot = (-3.6, -1.6),
        RightFoot = (3.6, -1.6),
        LeftHand = (2.4, -0.4),
        RightHand = (-2.4, -0.4),
        Ear = 0.3,
        Tail = 0.5,
    };

    /// <summary>A cheering hero: one paw waves beside the head, past a dog's hanging ears.</summary>
    static readonly Pose cheering = new()
    {
        Face = Face.Joy,
        LeftHand = (-11.6, -16.6),
        RightHand = (2.5, -4),
        LeftFoot = (0, 0.4),
        RightFoot = (1, -0.6),
        Ear = 0.9,
        Tail = 1,
    };

    static readonly Pose cheeringBreathOut = cheering with
    {
        LeftHand = (-13, -12.6),
        RightHand = (3.4, -6),
        Ear = 0.4,
        Tail = 0.2,
    };

    /// <summary>The near paw lies under the chin.</summary>
    static readonly Pose lying = new()
    {
        Lying = true,
        Face = Face.Blink,
        LeftHand = (-3.4, -12),
        Ear = -0.2,
    };

    static readonly Pose lyingBreathOut = lying with { Nod = 1, Lean = 0.8 };

    /// <summary>Adds a sheet with every pose that a layer needs.</summary>
    public static void AddLayer(this Album album, string sheet, Func<View, Pose, Figure> paint)
    {
        foreach (var (view, name) in Views)
        {
            Add(name, new());
            Add($"{name}-idle", BreathOut);
            Add($"{name}-blink", new() { Face = Face.Blink });
            for (var step = 0; step < Hop.Steps; step++)
                Add($"{name}-hop-{step + 1}", Hop.Of(view, step));
            if (view == View.Side)
                Add("ride", ridingFromSide);
            else
                Add($"ride-{name}", riding);
            if (view == View.Front)
            {
                Add("cheer", cheering);
                Add("cheer-idle", cheeringBreathOut);
            }
            if (view == View.Side)
            {
                Add("lie", lying);
                Add("lie-idle", lyingBreathOut);
            }

            void Add(string picture, Pose pose) => album.Add($"{sheet}/{picture}", () => Cut(paint(view, pose)));
        }
    }

    /// <summary>The finished picture of a layer, with the pivot that all layers share.</summary>
    public static Picture Cut(Figure layer) => layer.Image().At(Middle, Ground);
}
