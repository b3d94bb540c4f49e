namespace Velmora.Online;

/// <summary>An object that is sent as a row of values.</summary>
public interface IRow
{
    /// <summary>Names the values in their order. The same lines write and read them.</summary>
    void Describe(Fields fields);
}

/// <summary>
/// The values of a form or a row, one after another. An object describes each value by reference, so the same
/// description can write and read it.
/// </summary>
public sealed class Fields
{
    readonly Func<string, string?>? take;
    readonly List<(string Name, string Value)> written = [];
    bool mayEnd;

    /// <summary>Creates the fields for writing.</summary>
    public Fields() { }

    /// <summary>
    /// Creates the fields for reading. The function returns the value of a name, or simply the next one; null if there
    /// is none.
    /// </summary>
    public Fields(Func<string, string?> take) => this.take = take;

    public bool IsReading => take is not null;
    public IReadOnlyList<(string Name, string Value)> Written => written;

    public static T Read<T>(string text, char between)
        where T : IRow, new()
    {
        var values = text.Split(between);
        var next = 0;
        var row = new T();
        row.Describe(new Fields(_ => next < values.Length ? values[next++] : null));
        return row;
    }

    public static string Write(IRow row, char between)
    {
        var fields = new Fields();
        row.Describe(fields);
        return Formats.Join(fields.written.Select(field => field.Value), between);
    }

    public void Value<T>(string name, ref T value, Format<T> format)
    {
        if (take is null)
            written.Add((name, format.Write(value)));
        else if (take(name) is { } text)
            value = Read(name, text, format);
        else if (!mayEnd)
            throw new FormatException($"{name} is missing.");
    }

    /// <summary>Reads a value. If it makes no sense, the message names the field, for whoever reads the log.</summary>
    static T Read<T>(string name, string text, Format<T> format)
    {
        try
        {
            return format.Read(text);
        }
        catch (FormatException e)
        {
            throw new FormatException($"{name}: {e.Message}");
        }
    }

    public void Number(string name, ref int value, int lowest = int.MinValue, int highest = int.MaxValue)
    {
        Value(name, ref value, Formats.Number);
        if (IsReading && (value < lowest || value > highest))
            throw new FormatException($"{name}: not from {lowest} to {highest}");
    }

    public void Text(string name, ref string value) => Value(name, ref value, Formats.Text);

    /// <summary>Describes a text that is left out while it is empty.</summary>
    public void TextIfAny(string name, ref string value)
    {
        if (IsReading)
            value = take!(name) is { } text ? Formats.Text.Read(text) : "";
        else if (value != "")
            Text(name, ref value);
    }

    /// <summary>
    /// Describes a text that is left out while it is null. An empty text is sent, because it has a meaning of its own.
    /// </summary>
    public void TextIfSaid(string name, ref string? value)
    {
        if (IsReading)
            value = take!(name) is { } text ? Formats.Text.Read(text) : null;
        else if (value is { } said)
            Text(name, ref said);
    }

    public void Flag(string name, ref bool value) => Value(name, ref value, Formats.Flag);

    public void Moment(string name, ref DateTime value) => Value(name, ref value, Formats.Moment);

    /// <summary>Describes a value that is always the same.</summary>
    public void Constant(string text)
    {
        var value = text;
        Text("constant", ref value);
        if (value != text)
            throw Formats.Strange($"\"{text}\"");
    }

    /// <summary>
    /// Describes a value that isn't used any more. It is always written like this, and ignored in reading.
    /// </summary>
    public void Unused(string text = "") => Text("unused", ref text);

    /// <summary>From here on values may be missing. They then keep what they have.</summary>
    public void RestMayBeMissing() => mayEnd = true;
}
