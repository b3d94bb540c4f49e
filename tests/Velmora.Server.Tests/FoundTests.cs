using Velmora.Fuzz;

namespace Velmora.Server.Tests;

/// <summary>Texts that once broke a reader: <c>tools/fuzz</c> has found them.</summary>
public sealed class FoundTests
{
    [Fact]
    public void Every_reader_takes_or_refuses_what_has_broken_one_before()
    {
        var found = Path.Combine(AppContext.BaseDirectory, "Found");
        foreach (var input in Directory.Exists(found) ? Directory.GetFiles(found) : [])
            Readers.Read(File.ReadAllBytes(input));
        foreach (var (_, input) in Readers.Seeds())
            Readers.Read(input);
    }
}
