using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// The panel with the settings of the selected piece: path, direction and delay. Beside the stage it is narrow, below
/// it wide.
/// </summary>
public sealed class EditPanel : Column
{
    const float BetweenKeys = 5;

    readonly Workbench bench = WorkshopManager.Instance.Bench;
    readonly Label steps = new(style: Lettering.Note.FromStart());
    readonly Label delay = new(style: Lettering.Bold);

    public EditPanel(bool isBeside)
        : base(BetweenKeys, padding: 9)
    {
        IsSolid = true;
        Add(new Image("panels/panel").Fill(new Insets(0, 0, 0, -1)).Floating());
        Line keys = isBeside ? this : new Column(BetweenKeys).Growing();
        var cross = Piece.CanWalk ? new Row(along: Align.Center) { new PathCross() } : null;
        if (!isBeside)
            Add(new Row(gap: 8) { keys, cross });

        // Beside the stage the panel is narrow, so the words have a row of their own.
        keys.Add(Head(isBeside ? new Widget() : steps));
        if (isBeside)
        {
            if (Piece.CanWalk)
                keys.Add(steps);
            keys.Add(cross);
        }
        if (Piece.CanTurn)
            keys.Add(
                new Row(BetweenKeys)
                {
                    new SignButton("turn-left", () => Piece.Rotate(Direction.Left)).Growing(),
                    new SignButton("restart", () => Piece.Rotate(Direction.Right)).Growing(),
                }
            );
        if (Piece.workshopObject.HasStartTime)
            keys.Add(new Stepper("workshop_icons/delay", delay, Piece.DecreaseStartTime, Piece.IncreaseStartTime));
        keys.Add(Ends());
        bench.SelectionChanged += Show;
        Show();
    }

    /// <summary>The piece to which the panel belongs.</summary>
    public SelectedPiece Piece { get; } = WorkshopManager.Instance.Bench.Selected!;

    protected override void OnDestroyed() => bench.SelectionChanged -= Show;

    Row Head(Widget middle) =>
        new(gap: 6)
        {
            new Slot(click: ScreenKeys.Instance.GoToGame)
            {
                new PiecePicture(Piece.workshopObject, WorkshopManager.Instance.currentTheme).Fill((0, 3)),
            }.Sized(46, 46),
            middle.Growing(),
            new Button(null, () => bench.DeleteSelectedtObject(), Tone.Berry, "workshop_icons/bin").Sized(44, 46),
        };

    Row Ends()
    {
        var row = new Row(BetweenKeys);
        if (Piece.CanWalk)
        {
            row.Add(new SignButton("close", Piece.ClearPath).Growing());
            row.Add(new SignButton("back", Piece.RemoveLastPathDirection).Growing());
        }
        row.Add(new SignButton("check", bench.EndEdit, Tone.Meadow).Growing());
        return row;
    }

    void Show()
    {
        if (Piece is { CanWalk: true, path.Count: 0 })
            steps.Say("PathHint");
        else if (Piece.CanWalk)
            steps.Say("PathSteps", Piece.path.Count);
        if (Piece.startTimeMs == 0)
            delay.Say("StartsAtOnce");
        else
            delay.Text = string.Create(CultureInfo.InvariantCulture, $"{Piece.startTimeMs / 1000f:0.##} s");
    }
}
