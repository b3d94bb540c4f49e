using System.Diagnostics;
using System.Globalization;
using Velmora.Bench;

// Each measurement runs in a process of its own: none warms or disturbs another, and each may open its own window.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is ["--alone", var chosen])
{
    var measurement = (IMeasurement)Activator.CreateInstance(Type.GetType(chosen)!)!;
    foreach (var figure in measurement.Measure())
        Console.WriteLine($"{figure.Name}\t{figure.Value:0.###}\t{figure.Unit}\t{figure.Goal}");
    return 0;
}

var failed = 0;
foreach (var type in typeof(IMeasurement).Assembly.GetTypes().OrderBy(type => type.Name, StringComparer.Ordinal))
{
    var isWanted = args.Length == 0 || args.Any(word => type.Name.Contains(word, StringComparison.OrdinalIgnoreCase));
    if (!type.IsClass || !type.IsAssignableTo(typeof(IMeasurement)) || !isWanted)
        continue;
    using var process = Process.Start(Environment.ProcessPath!, ["--alone", type.FullName!]);
    process.WaitForExit();
    failed += process.ExitCode == 0 ? 0 : 1;
}
return failed;
