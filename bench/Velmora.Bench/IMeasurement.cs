namespace Velmora.Bench;

/// <summary>Something that the game must be good at. Each is a class of its own and is found by itself.</summary>
interface IMeasurement
{
    IEnumerable<Figure> Measure();
}

/// <param name="Goal">What is good enough, in words; empty where a figure only informs.</param>
readonly record struct Figure(string Name, double Value, string Unit, string Goal = "");
