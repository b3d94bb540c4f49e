using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>The tools in a wide window, at both sides of the stage.</summary>
sealed class ToolsBeside : Toolbox
{
    const float SideWidth = 174;

    readonly Widget card;

    public ToolsBeside(Widget window, Action exit, Action save, Action test)
        : base(isBeside: true, test)
    {
        var theme = Manager.currentTheme;
        card = new DraftCard(theme).Growing();
        Shelf = Side(new Palette(theme, isBeside: true).Growing(), new BrushRow(theme) { ToPieces });
        Add(
            new Row(across: Align.Fill)
            {
                Shelf,
                new Widget { window }.Growing(),
                Side(
                    new Row(gap: Gap)
                    {
                        new SignButton("back", exit).Sized(44, 44),
                        new Button(null, save, Tone.Plum, "workshop_icons/save").Growing(),
                    },
                    Sizes,
                    card,
                    Drawer.Growing(),
                    Test
                ),
            }.Fill()
        );
    }

    static Image Side(params ReadOnlySpan<Widget> tools)
    {
        var column = new Column(Gap, padding: 8);
        foreach (var tool in tools)
            column.Add(tool);
        return new Image("controls/side") { column.Fill() }.Wide(SideWidth);
    }

    protected override void MakeRoom(bool isOpen)
    {
        card.IsActiveItself = !isOpen;
        Drawer.IsActiveItself = isOpen;
    }
}
