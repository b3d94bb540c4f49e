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

const int SlowMoment = 1;
const int RealMiss = 2;

// A slow moment that the game causes comes again; one that doesn't was the computer's. On a shared one the same bare
// loop can take half as long again a minute later.
const int MostAttempts = 3;
var longest = TimeSpan.FromMinutes(5);

if (args is ["--alone", var chosen, ..])
{
    var measurement = (IMeasurement)Activator.CreateInstance(Type.GetType(chosen)!)!;
    var result = 0;
    Figure.OnlySteady = quick;
    foreach (var figure in measurement.Measure())
    {
        Console.WriteLine(figure.Misses ? $"{figure}\tMISSED" : $"{figure}");
        if (figure.Misses)
            result = Math.Max(result, figure.IsSteady ? RealMiss : SlowMoment);
    }
    return result;
}

args = [.. args.Where(word => word != "--quick")];
var all = typeof(IMeasurement)
    .Assembly.GetTypes()
    .Where(type => type.IsClass && type.IsAssignableTo(typeof(IMeasurement)))
    .OrderBy(type => type.Name, StringComparer.Ordinal)
    .ToList();
if (Array.Find(args, word => !all.Exists(type => IsMeant(type, word))) is { } unknown)
{
    var names = all.ConvertAll(type => type.Name);
    Console.Error.WriteLine(
        $"There is no measurement \"{unknown}\".{Likely.Name(unknown, names)} All: {string.Join(' ', names)}"
    );
    return 1;
}
var wanted = all.Where(type => args.Length == 0 || Array.Exists(args, word => IsMeant(type, word)))
    .ToLookup(type => !quick || ((IMeasurement)Activator.CreateInstance(type)!).IsQuick);
var failed = 0;
foreach (var type in wanted[true])
    failed += Passes(type) ? 0 : 1;
return failed + (quick ? Moment.Start([.. wanted[false]]) : 0);

static bool IsMeant(Type measurement, string word) =>
    measurement.Name.Contains(word, StringComparison.OrdinalIgnoreCase);

bool Passes(Type type)
{
    string[] wishes = quick ? ["--alone", type.FullName!, "--quick"] : ["--alone", type.FullName!];
    for (var attempt = 1; ; attempt++)
    {
        using var process = Process.Start(Environment.ProcessPath!, wishes);
        if (!process.WaitForExit(longest))
        {
            process.Kill(entireProcessTree: true);
            Console.WriteLine($"{type.Name} hasn't ended after {longest.TotalMinutes} minutes");
            return false;
        }
        if (process.ExitCode != SlowMoment || attempt == MostAttempts)
            return process.ExitCode == 0;
        Console.WriteLine($"{type.Name} once more:");
    }
}
