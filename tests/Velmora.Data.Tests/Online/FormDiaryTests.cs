using System.Collections;
using System.Globalization;
using Velmora.Core;
using Velmora.Online;
using Velmora.Tests;

namespace Velmora.Data.Tests.Online;

/// <summary>
/// Other versions of the game and of the server read what this one writes. So all forms, answers and saved values are
/// stored in the folder Diaries as literal text.
/// </summary>
public sealed class FormDiaryTests
{
    /// <summary>Texts of which each field takes some. The first two that it takes show where they get to.</summary>
    static readonly string[] samples =
    [
        "1",
        "2",
        "0",
        "-1",
        "5",
        "6",
        "x",
        "",
        "0.5",
        "01/02/2027 03:04:05",
        "02/03/2027 03:04:05",
    ];

    static readonly List<Type> types =
    [
        .. typeof(Request).Assembly.GetTypes().OrderBy(static type => $"{type}", StringComparer.Ordinal),
    ];

    /// <summary>
    /// Each field has a line with the member that takes its value, and with the numbers or the samples that it takes.
    /// "?" stands for a field that may be missing.
    /// </summary>
    [Fact]
    public void Every_request_asks_as_ever() =>
        StoredDiary.ShouldBe("requests", string.Join('\n', Made<Request>().SelectMany(Describe)));

    [Fact]
    public void Every_row_reads_as_ever() =>
        StoredDiary.ShouldBe(
            "rows",
            string.Join(
                '\n',
                Made<IRow>()
                    .SelectMany(static row =>
                        FieldsOf(() => New(row.GetType()), static (made, fields) => ((IRow)made).Describe(fields))
                            .Prepend(NameOf(row.GetType()))
                    )
            )
        );

    /// <summary>Whose each value is, its key, what a new player has, and its place in the server's record.</summary>
    [Fact]
    public void Every_saved_value_is_kept_as_ever() =>
        StoredDiary.ShouldBe(
            "saved-values",
            string.Join(
                '\n',
                SavedValue
                    .All.OrderBy(static value => value.Name, StringComparer.Ordinal)
                    .Select(static value =>
                        string.Create(
                            CultureInfo.InvariantCulture,
                            $"{value.Name}: {value.Key} = \"{value.AtFirst}\"{Word(value.IsProgress, "progress")}{Word(value.IsPersonal, "personal")}{Word(value.IsPerServer, "per server")}{Word(value.Item is not null, $"item {value.Item}")}"
                        )
                    )
            )
        );

    static IEnumerable<T> Made<T>() =>
        types
            .Where(static type =>
                type.IsAssignableTo(typeof(T))
                && type is { IsAbstract: false, ContainsGenericParameters: false }
                && type.GetConstructor([]) is not null
            )
            .Select(static type => (T)New(type));

    static object New(Type type) => Activator.CreateInstance(type)!;

    static string NameOf(Type type) => type.FullName!.Replace($"{type.Namespace}.", "");

    static string Word(bool holds, string word) => holds ? $", {word}" : "";

    static IEnumerable<string> Describe(Request request)
    {
        var type = request.GetType();
        yield return string.Create(
            CultureInfo.InvariantCulture,
            $"{request.Path}: {request.secondsToTimeout} s, work {request.Work}{Word(request.Feature != Feature.None, $"{request.Feature}")}{Word(request.IsPersonal, "personal")}{Word(request.Signed is not null, "signed")}"
        );
        foreach (var field in FieldsOf(() => New(type), static (made, fields) => ((Request)made).Describe(fields)))
            yield return field;
        var answer = type.GetProperty("Answer")!;
        var format = answer.GetValue(request)!;
        var write = (Delegate)format.GetType().GetProperty("Write")!.GetValue(format)!;
        var number = 0;
        yield return $"  answers {write.DynamicInvoke(Sample(answer.PropertyType.GetGenericArguments()[0], "text", ref number))}";
    }

    // ---- Fields

    static IEnumerable<string> FieldsOf(Func<object> make, Action<object, Fields> describe)
    {
        var before = new List<string>();
        while (Read(null) is { Asked: { } name } missing)
        {
            var taken = samples.Where(text => Read(text).IsTaken).ToList();
            if (taken.Count == 0)
                taken.Add(Default(name));
            var members = Members(Read(taken[0]).Made).Except(Members(Read(taken.ElementAtOrDefault(1)).Made));
            var takes =
                taken.Count == samples.Length ? "any text"
                : taken is ["1", "0"] || !taken.TrueForAll(static text => int.TryParse(text, out _))
                    ? $"\"{string.Join("\" \"", taken)}\""
                : $"{Last(-1)} to {Last(1)}".Replace($"{int.MinValue} to {int.MaxValue}", "any number");
            yield return $"  {name}{(missing.IsTaken ? "?" : "")} > {string.Join(' ', members.Select(static member => member.Name))}: {takes}";
            before.Add(taken[0]);
        }

        // Some fields hold a whole row. They take at least what a new one has.
        string Default(string name)
        {
            var written = new Fields();
            describe(make(), written);
            return written.Written.First(field => field.Name == name).Value;
        }

        // Reads a form whose next field holds this text, up to the field behind it.
        (string? Asked, bool IsTaken, object Made) Read(string? text)
        {
            var (made, next, asked) = (make(), 0, (string?)null);
            try
            {
                describe(
                    made,
                    new Fields(name =>
                    {
                        if (next++ < before.Count)
                            return before[next - 1];
                        if (asked is not null)
                            throw new EndOfStreamException();
                        asked = name;
                        return text;
                    })
                );
            }
            catch (EndOfStreamException) { }
            catch (FormatException)
            {
                return (asked, false, made);
            }
            return (asked, true, made);
        }

        // The last number that the field takes in this direction.
        long Last(int way)
        {
            var good = long.Parse(samples.First(text => Read(text).IsTaken), CultureInfo.InvariantCulture);
            var bad = good + way * (1L << 33);
            while (Math.Abs(bad - good) > 1)
                if ((good + bad) / 2 is var middle && Read($"{middle}").IsTaken)
                    good = middle;
                else
                    bad = middle;
            return good;
        }
    }

    static IEnumerable<(string Name, string Value)> Members(object made) =>
        made.GetType()
            .GetFields()
            .Where(static field => !field.IsStatic)
            .SelectMany(field =>
                field.GetValue(made) switch
                {
                    WorkshopStageData stage => Members(stage),
                    int[] numbers => numbers.Select((number, index) => ($"{field.Name}[{index}]", $"{number}")),
                    var value => [(field.Name, $"{value}")],
                }
            );

    // ---- Answers

    /// <summary>Makes a value whose parts all differ: numbers count up, and texts say their names.</summary>
    static object Sample(Type type, string name, ref int number)
    {
        if (type == typeof(string))
            return name;
        if (type == typeof(bool))
            return true;
        if (type == typeof(DateTime))
            return new DateTime(2027, 1, 1).AddHours(++number);
        if (type.IsEnum)
            return Enum.GetValues(type).GetValue(1)!;
        if (type.IsPrimitive)
            return Convert.ChangeType(++number, type, CultureInfo.InvariantCulture);
        if (type.IsArray)
            return Enumerable.Range(number + 1, 4).ToArray();
        if (type.IsAssignableTo(typeof(IList)))
        {
            var list = (IList)New(type);
            for (var i = 0; i < 2; i++)
                list.Add(Sample(type.GetGenericArguments()[0], name, ref number));
            return list;
        }
        if (type.GetConstructor([]) is null)
        {
            var parameters = type.GetConstructors()[0].GetParameters();
            var values = new object[parameters.Length];
            for (var i = 0; i < values.Length; i++)
                values[i] = Sample(parameters[i].ParameterType, parameters[i].Name!, ref number);
            return Activator.CreateInstance(type, values)!;
        }
        var made = New(type);
        foreach (
            var field in type.GetFields()
                .Where(static field => field is { IsStatic: false, IsInitOnly: false })
                .OrderBy(static field => field.MetadataToken)
        )
            field.SetValue(made, Sample(field.FieldType, field.Name, ref number));
        return made;
    }
}
