namespace Velmora.Engine.Interface;

/// <summary>
/// A text that several places show, such as how many coins there are. It is written once; every label that follows it
/// changes, also one that is made later.
/// </summary>
public sealed class SharedText
{
    Func<string>? source;
    string text = "";

    /// <summary>In the language of the moment.</summary>
    public string Text
    {
        get => source?.Invoke() ?? text;
        set
        {
            (source, text) = (null, value);
            Changed?.Invoke();
        }
    }

    public event Action? Changed;

    public SharedText() { }

    /// <inheritdoc cref="Show"/>
    public SharedText(Func<string> words) => source = words;

    /// <summary>What the function says, now and after every change of language.</summary>
    public void Show(Func<string> words)
    {
        source = words;
        Changed?.Invoke();
    }
}
