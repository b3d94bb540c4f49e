using System.Globalization;
using Velmora.Bench;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var measurements = typeof(IMeasurement)
    .Assembly.GetTypes()
    .Where(type => type.IsClass && type.IsAssignableTo(typeof(IMeasurement)))
    .Where(type => args.Length == 0 || args.Any(word => type.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))
    .OrderBy(type => type.Name, StringComparer.Ordinal);

foreach (var type in measurements)
foreach (var figure in ((IMeasurement)Activator.CreateInstance(type)!).Measure())
    Console.WriteLine($"{figure.Name}\t{figure.Value:0.###}\t{figure.Unit}\t{figure.Goal}");
