namespace Velmora.Tools;

/// <summary>One thing that this program does. A mistake in content is thrown as a FormatException that says the way out.</summary>
interface ICommand
{
    /// <summary>What to type and what comes of it: "render NAME FILE.wav   writes a sound as a file". Begins with the name.</summary>
    string Usage { get; }

    string Name => Usage.Split(' ')[0];

    /// <summary>Gets the words after the name, returns the program's exit code.</summary>
    int Run(string[] words);
}
