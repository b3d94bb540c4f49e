namespace Velmora.Tools.Sound;

/// <summary>A table of measurements on the console, in which each title stands above its values.</summary>
/// <param name="columns">
/// The width of a column of numbers; below 0 for a column of names, which begin at its left.
/// </param>
sealed class Table<T>(params (string Title, int Width, Func<T, string> Value)[] columns)
{
    public string Head => Line(static column => column.Title);

    public string Row(T measured) => Line(column => column.Value(measured));

    string Line(Func<(string Title, int Width, Func<T, string> Value), string> cell) =>
        string.Concat(
            columns.Select(column =>
                column.Width < 0 ? cell(column).PadRight(-column.Width) : cell(column).PadLeft(column.Width)
            )
        );
}
