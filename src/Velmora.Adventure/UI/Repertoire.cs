namespace Velmora.UI;

/// <summary>
/// What signs, ruins and passers-by have to say: some lines each, of which the player has read a few. No line comes
/// again before he has read all others of the same speaker, also after he has closed the game.
/// </summary>
/// <param name="words">
/// The name of the first line. The others are called the same with a number: Asleep, Asleep1.
/// </param>
readonly struct Repertoire([ContentName(ContentKind.Text)] string words)
{
    static SaveManager Save => SaveManager.Instance;

    static string[] Read => Save.ReadLines.Split(',', StringSplitOptions.RemoveEmptyEntries);

    IEnumerable<string> Lines
    {
        get
        {
            yield return words;
            for (var i = 1; Game.Current.Texts.Has($"{words}{i}"); i++)
                yield return $"{words}{i}";
        }
    }

    /// <summary>Whether there is a line that the player hasn't read yet.</summary>
    public bool HasNews => Lines.Except(Read).Any();

    public string Next => Lines.Except(Read).FirstOrDefault(words);

    /// <summary>
    /// Notes that the player has read the next line. After the last one he begins with the first again.
    /// </summary>
    public void Turn()
    {
        var line = Next;
        var read = HasNews ? Read : Read.Except(Lines);
        Save.ReadLines = string.Join(',', read.Append(line));
    }
}
