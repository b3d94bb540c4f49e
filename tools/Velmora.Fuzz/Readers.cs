using System.Text;
using Velmora.House;
using Velmora.Server;
using Velmora.Workshop;

namespace Velmora.Fuzz;

/// <summary>
/// All readers of text from outside: the forms and answers of requests, and the texts that players and server operators
/// write. A reader must either accept a text or throw a <see cref="FormatException"/>, and it must be able to read
/// again whatever it accepted.
/// </summary>
public static class Readers
{
    const string Stages = "stages of players";

    static readonly IReadOnlyList<(string Name, Action<string> Read)> all =
    [
        .. typeof(Request)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Request)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .SelectMany(ReadersOf),
        ("record kept by the game", text => UserData.ParseUserData(text, fromServer: false)),
        ("changes", text => UserData.Merge(new UserData().Items(), text)),
        ("players", text => UserInfo.ParseUsersInfo(text)),
        ("gifts", text => Gifts.Parse(text)),
        ("houses", ReadHouse),
        (Stages, ReadStage),
    ];

    /// <summary>The first byte chooses the reader.</summary>
    public static void Read(ReadOnlySpan<byte> input)
    {
        if (input.IsEmpty)
            return;
        try
        {
            all[input[0] % all.Count].Read(Encoding.UTF8.GetString(input[1..]));
        }
        catch (FormatException)
        {
            // The reader refused a bad text, as it should.
        }
    }

    /// <summary>The fuzzer's first inputs: a text for each reader.</summary>
    public static IEnumerable<(string Name, byte[] Input)> Seeds()
    {
        foreach (var (name, _) in all)
            yield return (name, [NumberOf(name), .. "18&1,2@3|4;5$6/7-8.5 a"u8]);
        // A stage that chance would hardly find: the hero, a slime on its way and a cart in a bend.
        yield return (
            "stage",
            [NumberOf(Stages), .. "2|5,5|_4,1,3,0,/1/3_0,12,3,0.5,1100#1,52,3,0,//////_5,101,1,0,1133"u8]
        );
    }

    static byte NumberOf(string name) => (byte)all.Index().First(reader => reader.Item.Name == name).Index;

    static IEnumerable<(string, Action<string>)> ReadersOf(Type type)
    {
        yield return ($"{type.Name} form", text => ReadForm(type, text));
        var answer = type.GetProperty("Answer")!.GetValue(Activator.CreateInstance(type))!;
        var read = (Delegate)answer.GetType().GetProperty("Read")!.GetValue(answer)!;
        var write = (Delegate)answer.GetType().GetProperty("Write")!.GetValue(answer)!;
        yield return ($"{type.Name} answer", text => ReadTwice(text, read, write));
    }

    static void ReadForm(Type type, string text)
    {
        var fields = WebForm.Parse(text);
        var next = 0;
        // Fields are filled in order and not by name, because the fuzzer can hardly guess names.
        var request = (Request)Activator.CreateInstance(type)!;
        request.Describe(new Fields(_ => next < fields.Count ? fields[next++].Value : null));
        request.ToForm("");
    }

    static void ReadHouse(string text)
    {
        var written = HouseLayout.Read(text).ToString();
        if (HouseLayout.Read(written).ToString() != written)
            throw new InvalidOperationException($"\"{written}\" became another house.");
    }

    static void ReadStage(string text)
    {
        if (StageText.Read(text) is not { } map)
            return;
        var written = StageText.Write(map);
        if (StageText.Write(StageText.Read(written)!) != written)
            throw new InvalidOperationException($"\"{written}\" became another stage.");
    }

    static void ReadTwice(string text, Delegate read, Delegate write)
    {
        try
        {
            var written = (string)write.DynamicInvoke(read.DynamicInvoke(text))!;
            var again = (string)write.DynamicInvoke(read.DynamicInvoke(written))!;
            if (again != written)
                throw new InvalidOperationException($"\"{written}\" became \"{again}\".");
        }
        catch (System.Reflection.TargetInvocationException e) when (e.InnerException is FormatException inner)
        {
            throw inner;
        }
    }
}
