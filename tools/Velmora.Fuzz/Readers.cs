using System.Text;
using Velmora.House;
using Velmora.Server;
using Velmora.Workshop;

namespace Velmora.Fuzz;

/// <summary>
/// All readers of text from outside: the forms and answers of requests, and the texts that players and server operators
/// write. A reader must either accept a text or throw a <see cref="FormatException"/>. Of what the game writes again,
/// such as a house, it must read the same the second time.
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
        (
            "record kept by the game",
            text =>
                ReadTwice(text, kept => UserData.ParseUserData(kept, fromServer: false), record => record.ToLocalForm())
        ),
        ("changes", ReadChanges),
        ("players", text => UserInfo.ParseUsersInfo(text)),
        ("gifts", text => Gifts.Parse(text)),
        ("houses", text => ReadTwice(text, HouseLayout.Read, house => house.ToString())),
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
        // Only the running program knows the type of the answer.
        yield return ($"{type.Name} answer", AnswerReader((dynamic)Activator.CreateInstance(type)!));
    }

    static Action<string> AnswerReader<T>(Request<T> request) =>
        text => ReadTwice(text, request.Answer.Read, request.Answer.Write);

    static void ReadForm(Type type, string text)
    {
        // Fields are filled in order and not by name, because the fuzzer can hardly guess names.
        var values = new Queue<string>(WebForm.Parse(text).Select(field => field.Value));
        var form = Written(_ => values.TryDequeue(out var value) ? value : null);
        if (!Written(name => form.FirstOrDefault(field => field.Name == name).Value).SequenceEqual(form))
            throw new InvalidOperationException($"\"{string.Join('&', form)}\" became another form.");

        IReadOnlyList<(string Name, string Value)> Written(Func<string, string?> take)
        {
            var request = (Request)Activator.CreateInstance(type)!;
            request.Describe(new Fields(take));
            return request.ToForm("");
        }
    }

    /// <summary>Whatever changes the server accepts, it must be able to read the record with them.</summary>
    static void ReadChanges(string text) =>
        ReadTwice(string.Join('@', UserData.Merge(new UserData().Items(), text)), ReadRecord, WriteRecord);

    static void ReadStage(string text)
    {
        if (StageText.Read(text) is not null)
            ReadTwice(text, stage => StageText.Read(stage)!, StageText.Write);
    }

    static UserData ReadRecord(string text) => UserData.ParseUserData(text, fromServer: true);

    static string WriteRecord(UserData record) => record.ToServerForm();

    static void ReadTwice<T>(string text, Func<string, T> read, Func<T, string> write)
    {
        var written = write(read(text));
        var again = write(read(written));
        if (again != written)
            throw new InvalidOperationException($"\"{written}\" became \"{again}\".");
    }
}
