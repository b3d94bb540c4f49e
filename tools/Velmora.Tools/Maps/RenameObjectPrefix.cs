namespace Velmora.Tools.Maps;

/// <summary>Renames a map's file by replacing the first letters of its name.</summary>
sealed class RenameObjectPrefix : ICommand
{
    const int PrefixLength = 2;
    const string TargetPrefix = "DP";

    public string Usage =>
        $"prefix MAP [LENGTH] [PREFIX]   gives a map's name another beginning: {TargetPrefix} for its first {PrefixLength} letters";

    public int Run(string[] words)
    {
        if (words is not [var name, .. var wishes])
            throw new FormatException("prefix needs the name of a map.");
        var length = wishes is [var first, ..] ? Number(first) : PrefixLength;
        var target = wishes is [_, var last] ? last : TargetPrefix;
        if (name.Length <= length)
            throw new FormatException($"\"{name}\" has no letter after the first {length}.");
        var folder = ContentFolder.Of("maps");
        var next = target + name[length..];
        File.Move(Path.Combine(folder, $"{name}.txt"), Path.Combine(folder, $"{next}.txt"));
        Console.WriteLine($"{name} is {next} now.");
        return 0;
    }

    static int Number(string word) =>
        int.TryParse(word, out var number) && number >= 0
            ? number
            : throw new FormatException($"\"{word}\" is no length.");
}
