namespace Velmora.UI;

/// <summary>What the support asks for.</summary>
public sealed class ScreenGameData : Screen<ScreenGameData>
{
#if DEVELOPER
    const int ClicksForDevelopers = 7;
    int qtyClickDevMode;
#endif

    protected override Widget Build()
    {
        var version = new Well(padding: 12)
        {
            new Image("icons/info"),
            new Label("Version", Lettering.Bold.FromStart()).Growing(),
            new Label(style: Lettering.Text) { Text = $"v{GameVersion.GetVersion()}" },
        };
#if DEVELOPER
        version.Clicked += TryActivateDevMode;
#endif
        return new Panel("GameData", close: ButtonClose, width: ScreenOptions.PanelWidth) { version };
    }

    public override void Back() => ButtonClose();

#if DEVELOPER
    public override void Show(float delay)
    {
        qtyClickDevMode = 0;
        base.Show(delay);
    }

    void TryActivateDevMode()
    {
        if (++qtyClickDevMode < ClicksForDevelopers)
            return;
        qtyClickDevMode = 0;
        Screens.Open<ScreenDeveloper>();
    }
#endif
}
