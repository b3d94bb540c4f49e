using System.Numerics;
using System.Text;
using Velmora.Engine.Text;

namespace Velmora.Engine.Interface;

/// <summary>
/// A line of text that the player types. It has the keyboard from the first click until Enter, Escape or a touch
/// elsewhere. Characters that it doesn't accept never appear.
/// </summary>
public class TextField : Pressable
{
    const float BlinkSeconds = 0.5f;
    static readonly Vector2 cursorSize = new(1, 12);

    readonly Label words;
    readonly Label hint;
    readonly TextPicture beforeCursor;
    string text = "";
    int cursor;

    /// <summary>The moment when the cursor has moved last. It blinks from then on.</summary>
    double cursorMovedAt;

    /// <summary>The game's step in which the typing has begun.</summary>
    long begunInStep;

    /// <param name="hint">The text key of a hint that is shown while the field is empty.</param>
    public TextField(
        string? hint = null,
        TextStyle? style = null,
        TextStyle? hintStyle = null,
        Insets padding = default
    )
    {
        Clips = true;
        Depth = 0;
        Add(this.hint = new Label(hint, hintStyle).Fill(padding).Named("Hint"));
        Add(
            words = new Label(style: style) { IsPlain = true }
                .Fill(padding)
                .Named("Text")
        );
        beforeCursor = new TextPicture(words.Style) { IsPlain = true };
        Add(new Keyboard(this));
        Clicked += Begin;
    }

    public string Text
    {
        get => text;
        set
        {
            var accepted = OnlyAccepted(value, MaxCharacters);
            if (accepted == text)
                return;
            text = accepted;
            cursor = Math.Min(cursor, text.Length);
            ShowText();
            Changed?.Invoke(text);
        }
    }

    public int MaxCharacters { get; set; } = 40;

    /// <summary>Decides for each character whether it is allowed.</summary>
    public Func<Rune, bool> Accepts { get; set; } = static character => !Rune.IsControl(character);

    /// <summary>The characters that are offered to players without a keyboard; null for all.</summary>
    public string? Letters { get; set; }

    /// <summary>Whether the field is open and has the keyboard.</summary>
    public bool IsTyping => Game.Canvas.Typing == this;

    /// <summary>The whole text is marked, so the next letter replaces it.</summary>
    public bool IsMarked { get; private set; }

    public event Action<string>? Changed;

    /// <summary>Raised when typing has ended for any reason.</summary>
    public event Action<string>? Finished;

    /// <summary>Raised when the player has confirmed the text.</summary>
    public event Action? Submitted;

    /// <summary>Starts typing with the present text marked, so that the first letter replaces it.</summary>
    public void Begin()
    {
        if (IsTyping || !IsEnabled)
            return;
        GoOn();
        IsMarked = text != "";
    }

    /// <summary>Starts typing at the end of the present text.</summary>
    public void GoOn()
    {
        Game.Canvas.Typing?.End();
        Game.Canvas.Typing = this;
        begunInStep = Game.Time.Steps;
        MoveCursor(text.Length);
        ShowText();
    }

    public void End()
    {
        if (!IsTyping)
            return;
        Game.Canvas.Typing = null;
        ShowText();
        Finished?.Invoke(text);
    }

    /// <summary>Confirms the text, as Enter does.</summary>
    public void Submit()
    {
        End();
        Submitted?.Invoke();
    }

    /// <summary>Inserts as much of a text as has room at the cursor, as if it were typed.</summary>
    public void Insert(string typed)
    {
        if (OnlyAccepted(typed, MaxCharacters) != "")
            DeleteMarked();
        var fitting = OnlyAccepted(typed, MaxCharacters - text.EnumerateRunes().Count());
        if (fitting == "")
            return;
        var tail = text.Length - cursor;
        Text = text.Insert(cursor, fitting);
        MoveCursor(Math.Max(0, text.Length - tail));
    }

    /// <summary>Deletes the marked text, otherwise the character before the cursor.</summary>
    public void DeleteBack()
    {
        if (!DeleteMarked())
            Delete(NextPlace(cursor, -1), cursor);
    }

    protected internal override void DrawOver(Brush brush)
    {
        if (!IsTyping || !IsMarked && (Game.Time.Real.Now - cursorMovedAt) % (BlinkSeconds * 2) > BlinkSeconds)
            return;
        var start = words.LocalPosition + words.Corner;
        var free = words.Width - words.TextSize.X;
        if (words.Style.Align == TextAlign.Middle)
            start.X += free / 2;
        else if (Game.Texts.Language.IsRightToLeft)
            start.X += free;
        start.Y += (words.Height - cursorSize.Y) / 2;
        if (IsMarked)
        {
            brush.Rectangle(
                start - Vector2.UnitX,
                new(words.TextSize.X + 2, cursorSize.Y),
                words.Style.Color.WithAlpha(0.25f)
            );
            return;
        }
        if (text.Any(TextLayout.IsRightToLeft))
            start.X += words.TextSize.X - beforeCursor.Size.X - 1;
        else if (cursor > 0)
            start.X += beforeCursor.Size.X + 1;
        brush.Rectangle(start, cursorSize, words.Style.Color);
    }

    void ShowText()
    {
        words.Text = text;
        hint.IsActiveItself = text.Length == 0 && !IsTyping;
        beforeCursor.Text = text[..cursor];
    }

    /// <summary>Returns the characters of a text that are allowed, up to a number of them.</summary>
    string OnlyAccepted(string wanted, int most)
    {
        var kept = new StringBuilder();
        var count = 0;
        foreach (var character in wanted.EnumerateRunes())
            if (Accepts(character) && count++ < most)
                kept.Append(character.ToString());
        return kept.ToString();
    }

    /// <returns>Whether the text was marked, and is gone now.</returns>
    bool DeleteMarked()
    {
        if (!IsMarked)
            return false;
        Delete(0, text.Length);
        return true;
    }

    void Delete(int from, int to)
    {
        if (from == to)
            return;
        cursor = from;
        Text = text.Remove(from, to - from);
        MoveCursor(from);
    }

    void MoveCursor(int to)
    {
        IsMarked = false;
        cursor = to;
        cursorMovedAt = Game.Time.Real.Now;
        beforeCursor.Text = text[..cursor];
    }

    /// <summary>
    /// Returns the next cursor place between two characters, some of which take two <c>char</c> values.
    /// </summary>
    int NextPlace(int place, int step)
    {
        place = Math.Clamp(place + step, 0, text.Length);
        return place > 0 && place < text.Length && char.IsLowSurrogate(text[place]) ? place + step : place;
    }

    void ReadKeys(InputState input)
    {
        if (input.Typed.Length > 0)
            Insert(input.Typed);
        if (input.WasStruck(Key.Backspace))
            DeleteBack();
        if (input.WasStruck(Key.Delete) && !DeleteMarked())
            Delete(cursor, NextPlace(cursor, 1));
        if (input.WasStruck(Key.Left))
            MoveCursor(NextPlace(cursor, -1));
        if (input.WasStruck(Key.Right))
            MoveCursor(NextPlace(cursor, 1));
        if (input.WasPressed(Key.Home))
            MoveCursor(0);
        if (input.WasPressed(Key.End))
            MoveCursor(text.Length);
        if (input.IsHeld(Key.Control) && input.WasStruck(Key.V))
            Insert(input.Clipboard.Text);
        if (input.IsHeld(Key.Control) && input.WasPressed(Key.C))
            input.Clipboard.Text = text;
        if (input.WasPressed(Key.Enter))
            Submit();
        else if (input.WasPressed(Key.Escape) || IsTouchedElsewhere(input))
            End();
    }

    bool IsTouchedElsewhere(InputState input)
    {
        foreach (var touch in input.Touches)
        {
            var place = Game.Canvas.FromPixels(touch.Position);
            if (touch.Phase == TouchPhase.Began && !Lies(place, this) && !Lies(place, Game.Canvas.Keyboard))
                return true;
        }
        return false;

        static bool Lies(Vector2 place, Widget? widget) =>
            widget is { IsActive: true } && widget.Contains(widget.ToLocal(place));
    }

    sealed class Keyboard(TextField field) : Component, IUpdated
    {
        public void Update()
        {
            // The key that has opened the field must neither appear in the text nor end the typing.
            if (field.IsTyping && Game.Time.Steps > field.begunInStep)
                field.ReadKeys(Game.Input);
        }

        protected override void OnDisabled() => field.End();
    }
}
