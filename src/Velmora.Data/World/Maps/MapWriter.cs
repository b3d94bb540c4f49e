using System.Text;

namespace Velmora.World.Maps;

/// <summary>
/// Turns a map back into text. Drawings come from its cells; all other lines stand as somebody wrote them, comments
/// and columns included.
/// </summary>
static class MapWriter
{
    public static string Write(MapFile map)
    {
        var text = new StringBuilder();
        foreach (var (section, lines) in map.Text.Sections)
        {
            if (section != MapText.Head)
                text.Append('[').Append(section).Append("]\n");
            var drawn = section switch
            {
                "plan" => map.Plan.GetEnumerator(),
                "ground" => Ground(map).GetEnumerator(),
                _ => null,
            };
            foreach (var line in lines)
                text.Append(line.Text.Trim() != "" && drawn?.MoveNext() == true ? drawn.Current : line.Text)
                    .Append('\n');
        }
        // The last line's end isn't a line.
        return text.ToString(0, Math.Max(0, text.Length - 1));
    }

    static IEnumerable<string> Ground(MapFile map) =>
        from row in Enumerable.Range(0, map.Height)
        select string.Concat(Enumerable.Range(0, map.Width).Select(x => MapLegend.GroundLetter(map.GroundAt(x, row))));
}
