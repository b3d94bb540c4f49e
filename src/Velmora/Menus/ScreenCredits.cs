using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>The people who have made the game, and the libraries that it uses.</summary>
public sealed class ScreenCredits : Screen<ScreenCredits>
{
    protected override Widget Build()
    {
        var list = new LongList();
        foreach (var library in Library.OfGame)
            list.Add(
                new Row(gap: 6)
                {
                    new Label(style: Lettering.Bold.FromStart()) { Text = library.Name }.Growing(),
                    new Label(style: Lettering.Note) { Text = library.Licence },
                }.Read()
            );
        return new Panel("Credits", Tone.Sky, close: ButtonClose, width: ScreenOptions.PanelWidth)
        {
            new FamilyPicture(),
            new Label("CreditsMakers", Lettering.Text),
            new Label("CreditsLibraries", Lettering.Heading with { Align = TextAlign.Middle }),
            list.High(180).Growing(),
        };
    }
}
