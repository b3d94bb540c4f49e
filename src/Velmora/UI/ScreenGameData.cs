namespace Velmora.UI;

/// <summary>What the support asks for.</summary>
public sealed class ScreenGameData : Screen<ScreenGameData>
{
#if DEVELOPER
    const int ClicksForDevelopers = 7;
    int qtyClickDevMode;
#endif

    protected override Widget Build() =>
        new Panel("GameData", close: ButtonClose)
        {
            new ListRow(
                "icons/info",
                "Version",
                TryActivateDevMode,
                value: new Label(style: Lettering.Text) { Text = $"v{GameVersion.GetVersion()}" }
            ),
        };

    public override void Back() => ButtonClose();

    /// <summary>Published packages have nothing hidden behind it.</summary>
    void TryActivateDevMode()
    {
#if DEVELOPER
        if (++qtyClickDevMode < ClicksForDevelopers)
            return;
        qtyClickDevMode = 0;
        Screens.Open<ScreenDeveloper>();
#endif
    }

#if DEVELOPER
    public override void Show(float delay)
    {
        qtyClickDevMode = 0;
        base.Show(delay);
    }
#endif
}
