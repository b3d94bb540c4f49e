using Velmora.Journal;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>
/// Shows which data leaves this computer, and where it goes. The journal stays here, but can be switched off all the
/// same.
/// </summary>
public sealed class ScreenYourData : Screen<ScreenYourData>
{
    readonly Switch journal = new(changed: isOn => AnalyticsManager.AnalyticsOptOut = !isOn);

    protected override Widget Build() =>
        new Panel("YourData", Tone.Sky, close: ButtonClose, width: ScreenOptions.PanelWidth, widest: 400, gap: 6)
        {
            new LongList(new Column(gap: 6), hasSheet: false)
            {
                DataRow("icons/card", "DataPlay", "DataPlayGoes"),
                DataRow("icons/people", "DataSignIn", "DataSignInGoes"),
                DataRow("icons/mail", "DataPictures", "DataPicturesGo"),
                new Label("DataNothingElse", Lettering.Note),
            },
            new ListRow("icons/info", "AllowAnalytics", value: journal),
        };

    static Widget DataRow(
        [ContentName(ContentKind.Picture)] string icon,
        [ContentName(ContentKind.Text)] string what,
        [ContentName(ContentKind.Text)] string where
    ) =>
        new Well(gap: 10, padding: (10, 8))
        {
            new Widget { new Image(icon) }.Sized(28, 24),
            new Column(gap: 3)
            {
                new Label(what, Lettering.Bold.FromStart()),
                new Label(where, Lettering.Text.FromStart()),
            }.Growing(),
        }.Read();

    public override void Show(float delay)
    {
        journal.IsOn = !AnalyticsManager.AnalyticsOptOut;
        base.Show(delay);
    }
}
