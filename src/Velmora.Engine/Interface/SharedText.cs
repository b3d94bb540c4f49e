namespace Velmora.Engine.Interface;

/// <summary>
/// A text that several places show, such as the number of coins. When it changes, so does every label that follows it.
/// </summary>
public sealed class SharedText
{
    Func<string>? source;
    string text = "";

    public SharedText() { }

    /// <inheritdoc cref="Show"/>
    public SharedText(Func<string> words) => source = words;

    /// <summary>The text in the current language.</summary>
    public string Text
    {
        get => source?.Invoke() ?? text;
        set
        {
            source = null;
            text = value;
            Changed?.Invoke();
        }
    }

    public event Action? Changed;

    /// <summary>Shows what the function returns, now and after every change of language.</summary>
    public void Show(Func<string> words)
    {
        source = words;
        Changed?.Invoke();
    }
}
