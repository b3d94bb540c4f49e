using System.Runtime.CompilerServices;
using Velmora.Engine.Storage;

namespace Velmora.Bench;

/// <summary>The program's second process: a game that stores values without a pause until it is killed.</summary>
static class Victim
{
    public const string File = "VELMORA_BENCH_FILE";

    [ModuleInitializer]
    internal static void Run()
    {
        if (Environment.GetEnvironmentVariable(File) is not { } file)
            return;
        using var preferences = Preferences.Open(file);
        for (var count = preferences.Int("count") + 1; ; count++)
        {
            preferences.Set("count", count);
            Console.Out.WriteLine(count);
        }
    }
}
