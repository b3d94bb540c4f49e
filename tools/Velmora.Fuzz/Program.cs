using SharpFuzz;
using Velmora.Fuzz;

// With a folder as its argument, the program writes the first inputs for afl-fuzz there; without one, it reads an input
// from afl-fuzz. tools/fuzz does both.
if (args is [var folder])
{
    Directory.CreateDirectory(folder);
    foreach (var (name, input) in Readers.Seeds())
        File.WriteAllBytes(Path.Combine(folder, name.Replace(' ', '-')), input);
    return;
}
Fuzzer.OutOfProcess.Run(stream =>
{
    using var input = new MemoryStream();
    stream.CopyTo(input);
    Readers.Read(input.GetBuffer().AsSpan(0, (int)input.Length));
});
