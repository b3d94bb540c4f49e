namespace Velmora.Bench;

/// <summary>Something that the game must be good at. Each is a class of its own and is found by itself.</summary>
interface IMeasurement
{
    /// <summary>It takes a few seconds: <c>./check</c> measures it, too.</summary>
    bool IsQuick => false;

    IEnumerable<Figure> Measure();
}

/// <param name="Most">What is good enough; without it a figure only informs.</param>
readonly record struct Figure(string Name, double Value, string Unit, double? Most = null)
{
    /// <summary>However busy the machine is, it is the same.</summary>
    bool IsSteady => Unit is "bytes" or "bytes a frame";

    /// <param name="onlySteady">Others say nothing while much else runs.</param>
    public bool Misses(bool onlySteady) => Math.Round(Value, 1) > Most && (IsSteady || !onlySteady);

    public override string ToString() =>
        $"{Name}\t{Value:0.###}\t{Unit}\t{(Most is { } goal ? $"at most {goal:0.###}" : "")}";
}
