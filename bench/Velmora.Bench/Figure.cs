namespace Velmora.Bench;

/// <summary>What a measurement has found.</summary>
/// <param name="Most">The largest acceptable value; without it, the figure is only reported.</param>
readonly record struct Figure(string Name, double Value, string Unit, double? Most = null)
{
    /// <summary>
    /// Whether the figure is the same however busy the machine is. Only times aren't, and shares of a time.
    /// </summary>
    public bool IsSteady => Unit is not ("µs" or "ms" or "s" or "times" or "% of a core");

    public bool Misses => Math.Round(Value, 1) > Most && (IsSteady || !Machine.IsShared);

    public override string ToString() =>
        $"{Name}\t{Value:0.###}\t{Unit}\t{(Most is { } goal ? $"at most {goal:0.###}" : "")}";
}
