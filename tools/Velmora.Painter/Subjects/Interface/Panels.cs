using static Velmora.Painter.Core.Canvas;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// Panels, buttons and bars for all screens. The game stretches these pictures and writes the words on them. A shadow
/// is an additional row at the bottom.
/// </summary>
sealed class Panels : ISubjects
{
    static readonly Ramp[] tones = [Meadow, Gold, Sky, Berry, Violet, Ember, Plum, Cream, Ink];

    static readonly string[] knob =
    [
        ".......0000.......",
        ".....00332200.....",
        "...003433332200...",
        "..03444433322220..",
        "..04444433322220..",
        ".0344443333222210.",
        ".0333333333222210.",
        "033333333322222110",
        "023333333222222110",
        "022233222222221110",
        "022222222222221110",
        ".0222222222221110.",
        ".0222222222111110.",
        "..02222222111110..",
        "..01121111111110..",
        "...001111111100...",
        ".....00111100.....",
        ".......0000.......",
    ];

    public void AddTo(Album album)
    {
        Add("panel", () => Tiles.Draw(Tiles.Panel, Cream, Plum).Sliced(9, 9, 9, 9));
        // the panel for hard stages
        Add("panel-hard", () => Tiles.Draw(Tiles.Panel, Cream, Ember).Sliced(9, 9, 9, 9));
        Add("plate", () => Plates.Plate(Plates.Notched));
        Add("plate_small", () => Plates.Plate(Soft));
        Add("plate_tip", Plates.Tip);
        Add("tray", Plates.Tray);
        Add("well", PaperPieces.Well);
        Add("sheet", PaperPieces.Sheet);
        Add("slot", () => PaperPieces.Slot(Plum, paper: Base));
        Add("slot-chosen", () => PaperPieces.Slot(Gold, paper: Light));
        Add("banner", Plates.Banner);
        Add("balloon", Plates.Balloon);
        Add("balloon_tip", Plates.BalloonTip);
        Add("picture_frame", Frames.PictureFrame);
        Add("focus", Frames.Focus);
        Add("chosen", Frames.Chosen);
        foreach (var ramp in tones)
        {
            var name = ramp.ToString().ToLowerInvariant();
            Add($"button-{name}", () => Tiles.Draw(Tiles.Button, ramp, Plum).Sliced(11, 6, 11, 8));
            Add($"button_down-{name}", () => ButtonDown(ramp));
            Add($"ribbon-{name}", () => PanelMarks.Ribbon(ramp, 30, lip: 4));
            Add($"ribbon_small-{name}", () => PanelMarks.Ribbon(ramp, 18, lip: 3));
            Add($"badge-{name}", () => PanelMarks.Badge(ramp));
            // Light green would be hard to see on the paper.
            var filling = ramp == Meadow ? Leaf : ramp;
            Add($"bar-{name}", () => Bars.Filling(filling, 7));
            Add($"bar_pale-{name}", () => Bars.Filling(filling, 7, paler: 1));
        }
        Add("groove", () => Bars.Groove(11, isDeep: true));
        Add("groove-paper", Bars.PaperGroove);
        Add("slider_groove", () => Bars.Groove(10, isDeep: false));
        Add("slider_fill", () => Bars.Filling(Leaf, 6));
        Add("knob", () => Tiles.Draw(knob, Gold, Plum));
        Add("toggle-off", () => Tiles.Draw(Tiles.Toggle, Cream, Plum));
        Add("toggle-on", () => Tiles.Draw(Tiles.ToggleOn, Cream, Leaf, lighter: 1));
        Add("tick_box-off", () => PaperPieces.TickBox(isOn: false));
        Add("tick_box-on", () => PaperPieces.TickBox(isOn: true));
        Add("tab", () => PaperPieces.Tab(Plum, (0, Light), (3, Base), (30, Shade)));
        Add("tab-chosen", () => PaperPieces.Tab(Cream, (0, Shine), (3, Light), (5, Base)));
        Add("card", () => PaperPieces.Card((Plum, Light), (Cream, Light), (Cream, Base), (Cream, Shade)));
        Add("card-chosen", () => PaperPieces.Card((Gold, Base), (Cream, Light), (Gold, Light), (Gold, Shade)));
        Add(
            "card-owned",
            () => PaperPieces.Card((Plum, Light), (FeltButter, Base), (FeltButter, Shade), (Cream, Shade))
        );
        Add("card-gems", () => PaperPieces.Card((Plum, Light), (Petal, Shine), (Violet, Shine), (Cream, Shade)));
        Add("plus", PanelMarks.Plus);
        Add("done", PanelMarks.Done);
        Add("goes_on", () => PanelMarks.Mark(Signs.Rows["right"], Colour(Plum, Base)));
        Add("locked", () => PanelMarks.Mark(Signs.Rows["lock"], Colour(Plum, Base)));
        Add("owned", () => PanelMarks.Mark(Signs.Rows["check"], Colour(Leaf, Shade)));
        Add("waiting_mark", PanelMarks.WaitingMark);
        Add("waiting_mark-seen", PanelMarks.WaitingMarkSeen);
        Add("page_dot", () => PanelMarks.PageDot(isShown: false));
        Add("page_dot-shown", () => PanelMarks.PageDot(isShown: true));
        Add("more_below", PanelMarks.MoreBelow);
        Add("sink", PaperPieces.Sink);

        void Add(string name, Func<Picture> draw) => album.Add($"panels/{name}", draw);
    }

    /// <summary>A pressed button, in a picture as large as that of the button that stands up.</summary>
    static Picture ButtonDown(Ramp ramp)
    {
        var picture = new Picture(Tiles.ButtonDown[0].Length, Tiles.ButtonDown.Length + 4);
        picture.Add(Tiles.Draw(Tiles.ButtonDown, ramp, Plum), 0, 3);
        return picture.Sliced(11, 10, 11, 7);
    }
}
