using System.Text.RegularExpressions;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// A text entry for the number of a player or a stage, with buttons for what can be done with it. Enter presses the
/// first button.
/// </summary>
public sealed partial class NumberLine : Row
{
    const int LongestNumber = 6;

    readonly TextEntry inputUserId;

    /// <summary>
    /// The message if a button is pressed without a number. Without one, the player begins to type instead.
    /// </summary>
    public string? WhenEmpty { get; init; }

    /// <param name="keys">Each button's icon and name, and what it does with the number.</param>
    public NumberLine(params ReadOnlySpan<(string Icon, string Name, Action<int> Use)> keys)
        : this("NumberOfPlayer", keys) { }

    /// <inheritdoc cref="NumberLine(ReadOnlySpan{ValueTuple{string, string, Action{int}}})"/>
    /// <param name="hint">The text of the empty entry, which says whose number is wanted.</param>
    public NumberLine(string hint, params ReadOnlySpan<(string Icon, string Name, Action<int> Use)> keys)
        : base(gap: 6)
    {
        inputUserId = new TextEntry(hint) { MaxCharacters = LongestNumber, Letters = Base36.CharList }.Accepting(
            NumberSigns()
        );
        Add(inputUserId.High(44).Growing());
        var first = keys[0].Use;
        inputUserId.Submitted += () => Confirm(first);
        foreach (var (icon, name, use) in keys)
            Add(new Button(null, () => Confirm(use), Tone.Sky, icon).Wide(50).Named(name));
    }

    void Confirm(Action<int> use)
    {
        if (ScreenManager.Instance.Animating)
            return;
        if (inputUserId.Text != "")
            use(Base36.Decode(inputUserId.Text));
        else if (WhenEmpty is { } message)
            ScreenPopup.Instance.ShowPopupOk("Message", message);
        else
            inputUserId.Click();
    }

    [GeneratedRegex("^[0-9A-Za-z]$")]
    private static partial Regex NumberSigns();
}
