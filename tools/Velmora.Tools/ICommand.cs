namespace Velmora.Tools;

/// <summary>
/// A command of this program. A mistake in content is thrown as a FormatException whose message says how to correct it.
/// </summary>
interface ICommand
{
    /// <summary>
    /// How to call the command and what it does, beginning with its name: "render NAME FILE.wav   writes a sound as a
    /// file". Each way to call it has a line, with three spaces or more before the explanation; a line without them
    /// goes on explaining.
    /// </summary>
    string Usage { get; }

    string Name => Usage.Split(' ')[0];

    /// <summary>Runs the command with the words after its name, and returns the program's exit code.</summary>
    int Run(string[] words);

    /// <summary>Reads a count or a seed from the command's words.</summary>
    /// <exception cref="FormatException">The word isn't a number above 0.</exception>
    static int Number(string word) =>
        int.TryParse(word, CultureInfo.InvariantCulture, out var number) && number > 0
            ? number
            : throw new FormatException($"\"{word}\" is no number above 0.");
}
