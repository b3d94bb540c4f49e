using System.Diagnostics;
using System.Globalization;
using Velmora.Bench;
using Velmora.Engine.Desktop;

// Each measurement runs in a process of its own, so that none warms up or disturbs another, and each may open its own
// window.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// The game starts itself in this way to show notifications after it has closed.
if (args is [LateMessages.Word, var file])
    return LateMessages.Wait(file);
var quick = args.Contains("--quick");
if (args is ["--alone", var chosen, ..])
{
    var measurement = (IMeasurement)Activator.CreateInstance(Type.GetType(chosen)!)!;
    var missed = 0;
    Figure.OnlySteady = quick;
    foreach (var figure in measurement.Measure())
    {
        Console.WriteLine(figure.Misses ? $"{figure}\tMISSED" : $"{figure}");
        missed += figure.Misses ? 1 : 0;
    }
    return missed;
}

args = [.. args.Where(word => word != "--quick")];
var wanted = typeof(IMeasurement)
    .Assembly.GetTypes()
    .Where(type => type.IsClass && type.IsAssignableTo(typeof(IMeasurement)))
    .Where(type => args.Length == 0 || args.Any(word => type.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))
    .OrderBy(type => type.Name, StringComparer.Ordinal)
    .ToLookup(type => !quick || ((IMeasurement)Activator.CreateInstance(type)!).IsQuick);
var failed = 0;
foreach (var type in wanted[true])
{
    string[] wishes = quick ? ["--alone", type.FullName!, "--quick"] : ["--alone", type.FullName!];
    using var process = Process.Start(Environment.ProcessPath!, wishes);
    process.WaitForExit();
    failed += process.ExitCode == 0 ? 0 : 1;
}
return failed + (quick ? Moment.Start([.. wanted[false]]) : 0);
