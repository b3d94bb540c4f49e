namespace Velmora.Bench;

/// <summary>Something that the game must be good at. Each is a class of its own and is found by itself.</summary>
interface IMeasurement
{
    /// <summary>
    /// Some of it is the same on a busy machine, and takes a few seconds: <c>./check</c> measures that, too. All others it
    /// starts for a <see cref="Moment"/>.
    /// </summary>
    bool IsQuick => false;

    IEnumerable<Figure> Measure();
}

/// <param name="Most">What is good enough; without it a figure only informs.</param>
readonly record struct Figure(string Name, double Value, string Unit, double? Most = null)
{
    /// <summary>Much else runs beside this: how long something takes says nothing.</summary>
    public static bool OnlySteady { get; set; }

    /// <summary>However busy the machine is, it is the same.</summary>
    bool IsSteady => Unit is "bytes" or "bytes a frame" or "objects";

    public bool Misses => Math.Round(Value, 1) > Most && (IsSteady || !OnlySteady);

    public override string ToString() =>
        $"{Name}\t{Value:0.###}\t{Unit}\t{(Most is { } goal ? $"at most {goal:0.###}" : "")}";
}
