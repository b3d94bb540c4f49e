namespace Velmora.Painter.Subjects.Places;

/// <summary>Golden sparks and glints, which many sheets have for their effects.</summary>
static class Sparks
{
    /// <summary>Adds the pictures spark and spark-small to a sheet.</summary>
    public static void AddSparks(this Album album, string sheet)
    {
        album.Add($"{sheet}/spark", () => Air.Bits(".Y.", "YWY", ".Y."));
        album.Add($"{sheet}/spark-small", () => Air.Bits("Y"));
    }

    /// <summary>Adds the pictures glint and glint-large to a sheet.</summary>
    /// <param name="isBright">Whether the large glint has white rays with golden tips.</param>
    public static void AddGlints(this Album album, string sheet, bool isBright = false)
    {
        album.Add($"{sheet}/glint", () => Air.Bits(".Y.", "YWY", ".Y."));
        album.Add(
            $"{sheet}/glint-large",
            () =>
                isBright
                    ? Air.Bits("..Y..", "..W..", "YWWWY", "..W..", "..Y..")
                    : Air.Bits("..Y..", "..Y..", "YYWYY", "..Y..", "..Y..")
        );
    }
}
