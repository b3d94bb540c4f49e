namespace Velmora.Engine.Art;

/// <summary>Reads an <see cref="ArtText"/> and collects every mistake on the way.</summary>
sealed class ArtReader(string file)
{
    static readonly string[] lineWords = ["picture", "clip", "particles", "colors", "page", "painted"];
    static readonly string[] pictureWords = ["slice", "drawn", "page"];
    static readonly string[] clipWords = ["loop", "smooth", "then"];
    static readonly string[] particleWords =
    [
        "count",
        "every",
        "played",
        "life",
        "speed",
        "angle",
        "fall",
        "drag",
        "turn",
        "scale",
        "alpha",
        "area",
        "glow",
    ];
    static readonly string[] stepWords = ["x", "y", "scale", "turn", "alpha", "flash", "call:Name"];

    readonly List<ArtPicture> pictures = [];
    readonly List<Clip> clips = [];
    readonly List<ParticleEffect> particles = [];
    readonly List<ArtColors> colors = [];
    readonly Dictionary<int, int> reds = [];
    readonly List<Reference> references = [];
    readonly List<string> mistakes = [];
    string page = "";

    /// <summary>
    /// A line that refers to pictures, and perhaps to a following clip, by names that other lines define.
    /// </summary>
    sealed record Reference(int Row, string Name, IEnumerable<string> Pictures, string? Next = null);

    public ArtText Read(string text)
    {
        var row = 0;
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            row++;
            var comment = line.IndexOf("//", StringComparison.Ordinal);
            var words = new ArtLine((comment < 0 ? line : line[..comment]).ToString());
            if (words.AreOver)
                continue;
            try
            {
                ReadLine(words, row);
            }
            catch (FormatException mistake)
            {
                Mistake(row, mistake.Message);
            }
        }
        CheckNames();
        return mistakes.Count == 0
            ? new ArtText(pictures, clips, particles, colors, reds) { Page = page }
            : throw new FormatException(string.Join('\n', mistakes));
    }

    void ReadLine(ArtLine words, int row)
    {
        switch (words.Next("picture, clip, particles, colors, page or painted"))
        {
            case "picture":
                pictures.Add(ReadPicture(words));
                break;
            case "clip":
                var clip = ReadClip(words);
                clips.Add(clip);
                references.Add(new Reference(row, clip.Name, clip.Steps.Select(step => step.Picture), clip.Next));
                break;
            case "particles":
                var effect = ReadParticles(words);
                particles.Add(effect);
                references.Add(new Reference(row, effect.Name, effect.Pictures));
                break;
            case "colors":
                colors.Add(ReadColors(words));
                break;
            case "page":
                page = words.Next("a name");
                break;
            case "painted":
                // "painted by Mia" is for the program that draws all other sheets.
                while (!words.AreOver)
                    words.Take();
                break;
            case "reds":
                do reds[Convert.ToInt32(words.Next("a colour")[1..], 16)] = (int)words.Number();
                while (words.TakeComma());
                break;
            case var other:
                throw UnknownWord(other, lineWords);
        }
    }

    ArtPicture ReadPicture(ArtLine words)
    {
        var name = NewName(words, "is a picture", "this one", pictures.Select(picture => picture.Name));
        var picture = new ArtPicture(name, words.Area(), words.Point());
        while (!words.AreOver)
            picture = words.Next("slice, drawn or page") switch
            {
                "slice" => picture with { Slice = words.Margins() },
                "drawn" => picture with { Drawn = words.Area() },
                "page" => picture with { Page = (int)words.Number() },
                var other => throw UnknownWord(other, pictureWords),
            };
        return picture;
    }

    Clip ReadClip(ArtLine words)
    {
        var name = NewName(words, "is a clip", "this one", clips.Select(clip => clip.Name));
        var loops = false;
        var isSmooth = false;
        var next = (string?)null;
        while (words.Peek() is "loop" or "smooth" or "then")
            switch (words.Take())
            {
                case "loop":
                    loops = true;
                    break;
                case "smooth":
                    isSmooth = true;
                    break;
                default:
                    next = words.Next("the clip that follows");
                    break;
            }
        if (loops && next is not null)
            throw new FormatException($"{name} can't both loop and go on to {next}. Take one of them out.");

        var steps = new List<ClipStep>();
        do steps.Add(ReadStep(words));
        while (words.TakeComma());
        var clip = new Clip(name, steps)
        {
            Loops = loops,
            IsSmooth = isSmooth,
            Next = next,
        };
        return !loops || clip.Seconds > 0
            ? clip
            : throw new FormatException($"{name} would loop without taking any time. Give a step some seconds.");
    }

    static ClipStep ReadStep(ArtLine words)
    {
        var step = new ClipStep(words.Next("a picture and its seconds"), Math.Max(words.Number(), 0), Pose.Rest);
        while (!words.AreOver && words.Peek() != ",")
        {
            var pose = step.Pose;
            step = words.Take() switch
            {
                "x" => step with { Pose = pose with { Shift = pose.Shift with { X = words.Number() } } },
                "y" => step with { Pose = pose with { Shift = pose.Shift with { Y = words.Number() } } },
                "scale" => step with { Pose = pose with { Scale = words.Point() } },
                "turn" => step with { Pose = pose with { Turn = words.Number() } },
                "alpha" => step with { Pose = pose with { Alpha = words.Number() } },
                "flash" => step with { Pose = pose with { Flash = words.Number() } },
                ['c', 'a', 'l', 'l', ':', _, ..] call => step with { Call = call[5..] },
                var other => throw UnknownWord(other, stepWords),
            };
        }
        return step;
    }

    ParticleEffect ReadParticles(ArtLine words)
    {
        var name = NewName(words, "are particles", "these", particles.Select(effect => effect.Name));
        var shown = new List<string> { words.Next("a picture") };
        while (words.Peek() is { } word && !particleWords.Contains(word))
            shown.Add(words.Take());
        var effect = new ParticleEffect(name, shown);
        while (!words.AreOver)
            effect = words.Next("a word such as count") switch
            {
                "count" => effect with { Count = (int)words.Number() },
                "every" => effect with { Every = words.Number() },
                "played" => effect with { PlaysPictures = true },
                "life" => effect with { Life = words.Span() },
                "speed" => effect with { Speed = words.Span() },
                "angle" => effect with { Angle = words.Span() },
                "fall" => effect with { Fall = words.Number() },
                "drag" => effect with { Drag = words.Number() },
                "turn" => effect with { Turn = words.Span() },
                "scale" => effect with { Scale = words.Span() },
                "alpha" => effect with { Alpha = words.Span() },
                "area" => effect with { Area = words.Span() },
                "glow" => effect with { Glows = true },
                var other => throw UnknownWord(other, particleWords),
            };
        return effect;
    }

    ArtColors ReadColors(ArtLine words)
    {
        var name = NewName(words, "are colours", "these", colors.Select(list => list.Name));
        var pairs = new List<(string, string)>();
        do pairs.Add((words.Next("a colour"), words.Next("the colour that takes its place")));
        while (words.TakeComma());
        return new ArtColors(name, pairs);
    }

    /// <summary>Reads the name of something that the line defines. No other of its kind may have it.</summary>
    static string NewName(ArtLine words, string thereIs, string thisOne, IEnumerable<string> known)
    {
        var name = words.Next("a name");
        return known.Contains(name)
            ? throw new FormatException($"There {thereIs} \"{name}\" above. Give {thisOne} another name.")
            : name;
    }

    /// <summary>
    /// Checks that all names in use are defined. This comes last, because a line may use a name that a later line
    /// defines.
    /// </summary>
    void CheckNames()
    {
        foreach (var reference in references)
        {
            foreach (var shown in reference.Pictures)
                if (!pictures.Exists(picture => picture.Name == shown))
                    Mistake(
                        reference.Row,
                        $"{reference.Name} shows \"{shown}\", but there is no such picture."
                            + Likely.Name(shown, pictures.Select(picture => picture.Name))
                    );
            if (reference.Next is { } next && !clips.Exists(clip => clip.Name == next))
                Mistake(
                    reference.Row,
                    $"{reference.Name} goes on to \"{next}\", but there is no such clip."
                        + Likely.Name(next, clips.Select(clip => clip.Name))
                );
        }
    }

    void Mistake(int row, string text) => mistakes.Add($"{file}, row {row}: {text}");

    static FormatException UnknownWord(string word, string[] known) =>
        new($"Nothing here is called \"{word}\": {string.Join(", ", known)}.{Likely.Name(word, known)}");
}
