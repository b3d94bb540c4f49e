namespace Velmora.Online;

/// <summary>Something that travels as a row of values.</summary>
public interface IRow
{
    /// <summary>Names its values in their order. The same lines write it and read it.</summary>
    void Describe(Fields fields);
}

/// <summary>
/// The values of a form or of a row, one after another. Whoever describes them, each by reference, can be written and read.
/// </summary>
public sealed class Fields
{
    readonly Func<string, string?>? take;
    readonly List<(string Name, string Value)> written = [];
    bool mayEnd;

    /// <summary>For writing.</summary>
    public Fields() { }

    /// <summary>For reading: gives the next value, or the one of that name. Null if there is none.</summary>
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

    /// <summary>Whoever reads a log learns where something made no sense.</summary>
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

    /// <summary>Left out while it is empty.</summary>
    public void TextIfAny(string name, ref string value)
    {
        if (IsReading)
            value = take!(name) is { } text ? Formats.Text.Read(text) : "";
        else if (value != "")
            Text(name, ref value);
    }

    /// <summary>Left out while it is null: empty says something, too.</summary>
    public void TextIfSaid(string name, ref string? value)
    {
        if (IsReading)
            value = take!(name) is { } text ? Formats.Text.Read(text) : null;
        else if (value is { } said)
            Text(name, ref said);
    }

    public void Flag(string name, ref bool value) => Value(name, ref value, Formats.Flag);

    public void Moment(string name, ref DateTime value) => Value(name, ref value, Formats.Moment);

    /// <summary>Always the same.</summary>
    public void Constant(string text)
    {
        var value = text;
        Text("constant", ref value);
        if (value != text)
            throw Formats.Strange($"\"{text}\"");
    }

    /// <summary>A place that nobody uses any more: always written like this, never looked at.</summary>
    public void Unused(string text = "") => Text("unused", ref text);

    /// <summary>Whoever sends less means the usual values.</summary>
    public void RestMayBeMissing() => mayEnd = true;
}
