using System.Text;

namespace Velmora.UI;

/// <summary>
/// A board of letters for players with only fingers or a gamepad, below the line that they write on. Fingers press the
/// letters. On a gamepad the cross moves, the lower button writes and the left button deletes. Players with a keyboard
/// never see the board.
/// </summary>
public sealed class LetterBoard : Manager<LetterBoard>, IUpdated
{
    const int Columns = 10;
    const int Rows = 4;
    const float KeyWidth = 29;
    const float KeyHeight = 28;
    const float Gap = 2;
    const float Rim = 6;

    /// <summary>How far the gamepad's frame reaches beyond its letter.</summary>
    const float FrameRim = 3;

    /// <summary>Distance between the line and the board.</summary>
    const float LineDistance = 6;

    // What the keys write that are no letters.
    const string Blank = " ";
    const string Back = "\b";
    const string Done = "\n";

    static readonly (Key Key, int Right, int Down)[] moves =
    [
        (Key.PadLeft, -1, 0),
        (Key.PadRight, 1, 0),
        (Key.PadUp, 0, -1),
        (Key.PadDown, 0, 1),
    ];

    readonly List<LetterKey> keys = [];
    readonly Image frame = new("panels/focus");
    Widget board = null!;

    /// <summary>The entry above the open board; null while the board is closed.</summary>
    TextField? line;

    /// <summary>The entry that is being written on, with or without the board.</summary>
    TextField? opened;

    /// <summary>Whether a gamepad has opened the entry.</summary>
    bool isForPad;

    /// <summary>The letter in the gamepad's frame.</summary>
    LetterKey selected = null!;

    /// <summary>The step of the game in which the board has appeared.</summary>
    long shownInStep;

    public bool IsOpen => line is not null;

    InputState Input => Game.Input;

    protected override void OnCreated()
    {
        board = new Widget("Letters") { new Image("panels/tray").Fill() }
            .Sized(Columns * (KeyWidth + Gap) - Gap + 2 * Rim, Rows * (KeyHeight + Gap) - Gap + 2 * Rim)
            .At(Anchor.Bottom, 0, 4)
            .Solid()
            .Hidden();
        // The letters are in the same order as on most keyboards.
        foreach (var sign in "1234567890QWERTYUIOPASDFGHJKL")
            Add($"{sign}");
        Add(Back, "icons/sign-back");
        foreach (var sign in "ZXCVBNM")
            Add($"{sign}");
        Add(Blank);
        Add(Done, "icons/sign-check", width: 2);
        board.Add(frame);
        ScreenManager.Instance.Above.Add(board);
        Game.Canvas.Keyboard = board;
    }

    /// <summary>Adds a key after the last one, in the next row if that one is full.</summary>
    /// <param name="width">The number of columns that the key takes.</param>
    void Add(string writes, [ContentName(ContentKind.Picture)] string? icon = null, int width = 1)
    {
        var last = keys.Count == 0 ? (Column: -1, Row: 0) : (Column: keys[^1].Last, keys[^1].Row);
        var column = (last.Column + 1) % Columns;
        var key = new LetterKey(writes, icon)
        {
            Column = column,
            Last = column + width - 1,
            Row = last.Row + (last.Column + 1) / Columns,
            Width = width * (KeyWidth + Gap) - Gap,
            Height = KeyHeight,
        };
        key.Clicked += () => Write(key);
        key.At(Anchor.TopLeft, Rim + key.Column * (KeyWidth + Gap), -Rim - key.Row * (KeyHeight + Gap));
        keys.Add(key);
        board.Add(key);
    }

    public void Update()
    {
        if (Game.Canvas.Typing != opened)
        {
            opened = Game.Canvas.Typing;
            isForPad = Input.Device == InputDevice.Pad;
        }
        frame.IsActiveItself = isForPad && Input.Device == InputDevice.Pad;
        var wanted = frame.IsActiveItself || Input.Device == InputDevice.Finger ? opened : null;
        if (wanted != line)
            Show(wanted);
        // The press that has opened the line must not write a letter on it.
        if (line is null || Game.Time.Steps <= shownInStep)
            return;
        foreach (var (key, right, down) in moves)
            if (Input.WasStruck(key))
                Move(right, down);
        if (Input.WasPressed(Key.PadSouth))
        {
            AudioManager.Instance.PlayClick();
            Write(selected);
        }
        else if (Input.WasStruck(Key.PadWest))
            line.DeleteBack();
        else if (Input.WasPressed(Key.PadStart))
            line.Submit();
        else if (Input.WasPressed(Key.PadEast))
            line.End();
    }

    /// <summary>Opens the board below an entry, or closes it.</summary>
    void Show(TextField? writing)
    {
        line = writing;
        board.IsActiveItself = line is not null;
        var screens = ScreenManager.Instance.Place;
        screens.AnchoredPosition = Vector2.Zero;
        if (line is null)
            return;
        shownInStep = Game.Time.Steps;
        foreach (var key in keys)
            key.IsEnabled = Offers(key.Writes);
        GoTo(keys.Find(static key => key.IsEnabled && char.IsLetter(key.Writes[0])) ?? keys[^1]);

        // The screens move up, so that the board doesn't cover the line.
        Game.Canvas.ArrangeNow();
        var top = board.ToScene(board.Corner + board.Size).Y + LineDistance;
        var lift = Math.Max(0, top - Foot(line));
        // The buttons of the line's panel stay visible, too, if there is room above.
        if (PanelAround(line) is { } panel)
            lift = Math.Max(lift, Math.Min(top - Foot(panel), Game.Canvas.Size.Y / 2 - Foot(panel) - panel.Size.Y));
        screens.AnchoredPosition = new Vector2(0, MathF.Ceiling(lift));

        static float Foot(Widget widget) => widget.ToScene(widget.Corner).Y;

        static Panel? PanelAround(SceneObject widget) =>
            widget.Parent is { } parent ? parent as Panel ?? PanelAround(parent) : null;
    }

    /// <summary>Whether the line accepts what a key writes.</summary>
    bool Offers(string sign) =>
        sign is Back or Done
        || (line!.Letters?.Contains(sign, StringComparison.Ordinal) ?? line.Accepts(new Rune(sign[0])));

    /// <summary>
    /// Moves the frame to the next letter. It passes over letters that can't be written here, and goes on at the
    /// opposite edge.
    /// </summary>
    void Move(int right, int down)
    {
        var column = right > 0 ? selected.Last : selected.Column;
        var row = selected.Row;
        do
        {
            column = (column + right + Columns) % Columns;
            row = (row + down + Rows) % Rows;
        } while (!KeyAt(column, row).IsEnabled);
        GoTo(KeyAt(column, row));
    }

    LetterKey KeyAt(int column, int row) =>
        keys.Find(key => key.Row == row && key.Column <= column && column <= key.Last)!;

    /// <summary>Puts the gamepad's frame around a letter.</summary>
    void GoTo(LetterKey key)
    {
        selected = key;
        frame.Size = key.Size + new Vector2(2 * FrameRim);
        frame.At(Anchor.TopLeft, key.AnchoredPosition.X - FrameRim, key.AnchoredPosition.Y + FrameRim);
    }

    void Write(LetterKey key)
    {
        if (key.Writes == Done)
            line!.Submit();
        else if (key.Writes == Back)
            line!.DeleteBack();
        else
            line!.Insert(IsWithinWord ? key.Writes.ToLowerInvariant() : key.Writes);
    }

    /// <summary>
    /// Names begin with a capital letter and go on in small letters; codes have only capital letters.
    /// </summary>
    bool IsWithinWord => line is { Letters: null, IsMarked: false, Text: [.., var last] } && char.IsLetterOrDigit(last);

    sealed class LetterKey : Button
    {
        public LetterKey(string writes, string? icon)
            : base(null, null, Tone.Cream, icon)
        {
            Writes = writes;
            Name = $"Letter {writes}";
            if (icon is null)
                Add(new Label(style: Lettering.Bold) { Text = writes });
        }

        public string Writes { get; }
        public int Column { get; init; }
        public int Row { get; init; }

        /// <summary>The column of the key's right end.</summary>
        public int Last { get; init; }

        protected override bool CanFocus => false;
    }
}
