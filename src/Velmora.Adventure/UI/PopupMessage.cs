namespace Velmora.UI;

/// <summary>What <see cref="ScreenPopup"/> shows at a time.</summary>
/// <param name="Title">The title's text key.</param>
/// <param name="Text">The text's key.</param>
sealed record PopupMessage(PopupKind Kind, string Title, string Text)
{
    /// <summary>Values to insert into the text.</summary>
    public object?[] Values { get; private init; } = [];

    /// <summary>What follows when the player answers "yes" or "OK".</summary>
    public Action? Yes { get; private init; }

    /// <summary>What follows when the player answers "no", or leaves the dialog by Escape.</summary>
    public Action? No { get; private init; }

    /// <summary>What "yes" costs. The price stands below the question.</summary>
    public (int Coins, int Gems, int Energy) Price { get; init; }

    /// <summary>Whether "yes" destroys something.</summary>
    public bool IsWarning { get; init; }

    /// <summary>Whether the dialog closes by itself, because the player needn't answer.</summary>
    public bool ClosesItself { get; init; }

    public bool IsLoading => Kind is PopupKind.Loading;

    public static PopupMessage News(string title, string text, Action? ok, object?[] values) =>
        new(PopupKind.News, title, text)
        {
            Values = values,
            Yes = ok,
            No = ok,
        };

    public static PopupMessage Question(string title, string text, Action yes, Action? no, params object?[] values) =>
        new(PopupKind.Question, title, text)
        {
            Values = values,
            Yes = yes,
            No = no,
        };
}

enum PopupKind
{
    /// <summary>The dialog tells something and has the button "OK".</summary>
    News,

    /// <summary>The dialog has the buttons "yes" and "no".</summary>
    Question,

    /// <summary>The dialog has no buttons, because the player waits for the game.</summary>
    Loading,
}
