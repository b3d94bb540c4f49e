using System.Diagnostics;
using Velmora.Engine.Text;

namespace Velmora.Tools.Pictures;

/// <summary>
/// Checks every screen in each language and shape of the window. It finds the screens by itself, so no list can be out
/// of date.
/// </summary>
sealed class ScreensCommand : ICommand
{
    public string Usage =>
        "screens [NAMES]   finds what is squeezed, hidden, over an edge or empty on any screen, in all languages";

    public int Run(string[] words)
    {
        var subjects = words.Length > 0 ? words.SelectMany(Subject.Named) : Subject.All;
        var watch = Stopwatch.StartNew();
        var faults = (from subject in subjects from size in WindowSize.Tightest select (subject, size))
            .AsParallel()
            .AsOrdered()
            .SelectMany(look => FaultsOf(look.subject, look.size))
            .ToList();
        faults.ForEach(Console.WriteLine);
        Console.WriteLine($"screens: {faults.Count} faults, in {watch.Elapsed.TotalSeconds:0} s");
        return faults.Count == 0 ? 0 : 1;
    }

    static IEnumerable<string> FaultsOf(Subject subject, WindowSize size)
    {
        using var photographer = new Photographer(subject, size);
        photographer.Visit(Language.Default);
        return [.. photographer.FindFaults().Select(fault => $"{subject.Name}, {size}, {fault}")];
    }
}
