namespace Velmora.World.Maps;

/// <summary>A map that can't be read. Its message names the file and the row of every mistake, one a line.</summary>
public sealed class MapException(IReadOnlyCollection<string> mistakes) : FormatException(string.Join('\n', mistakes))
{
    public IReadOnlyCollection<string> Mistakes => mistakes;
}
