#if DEVELOPER
namespace Velmora.UI;

/// <summary>What developers need to see a place soon: money, stages, safety.</summary>
public sealed class ScreenDeveloper : Screen<ScreenDeveloper>
{
    const int CoinsAtOnce = 100;
    const int GemsAtOnce = 50;

    readonly Label textLevel = new(style: Lettering.Bold);
    int indexLevel;

    static LocationManager Places => LocationManager.Instance;
    static StageTemplate[] Stages => Places.worldStages[0];

    // Nothing here is translated: no player ever sees it.
    protected override Widget Build() =>
        new Panel(close: ButtonClose, gap: 6)
        {
            new Row(gap: 6) { Key("Money", ButtonMoneyHack), Key("Win stage", ButtonCompleteStage) },
            new Row(gap: 6) { Key("Reset stage", ButtonReset), Key("New game", ButtonResetProgress) },
            Key("Hurt, or never", ButtonMakePlayerInvencible),
            new Row(gap: 6)
            {
                new SignButton("left", () => Choose(indexLevel - 1)),
                textLevel.Growing(),
                new SignButton("right", () => Choose(indexLevel + 1)),
            },
            Key("Jump there", ButtonConfirmJumpToLevel),
            new Row(gap: 6)
            {
                Key("Flat", () => TogglePerspectiveCamera(false)),
                Key("Tilted", () => TogglePerspectiveCamera(true)),
            },
        };

    static Button Key(string words, Action click) =>
        new Button(null, click, Tone.Plum) { new Label(style: Lettering.On(Tone.Plum)) { Text = words } }.Growing();

    public override void Show(float delay)
    {
        Choose(indexLevel);
        base.Show(delay);
    }

    public override void Back() => ButtonClose();

    void ButtonMoneyHack()
    {
        SaveManager.Instance.Coins += CoinsAtOnce;
        SaveManager.Instance.Gems += GemsAtOnce;
    }

    void ButtonReset()
    {
        CloseAll();
        Places.ResetStage();
    }

    void ButtonCompleteStage()
    {
        if (Places is not { currentLocation.type: Location.Type.Stage, currentStage: { } stage })
            return;
        CloseAll();
        stage.completed = false;
        Places.EndStage(dontReceivePuzzleXp: false);
    }

    static void ButtonResetProgress() => LoadingManager.Instance.BeginAnew();

    void ButtonMakePlayerInvencible()
    {
        CloseAll();
        GameManager.Instance.player.ToggleInvencible();
    }

    void Choose(int level)
    {
        indexLevel = Math.Clamp(level, 0, Stages.Length - 1);
        textLevel.Text = Stages[indexLevel].Name;
    }

    void ButtonConfirmJumpToLevel()
    {
        CloseAll();
        Places.LoadSpecificLevel(indexLevel);
    }

    void TogglePerspectiveCamera(bool isTilted)
    {
        CloseAll();
        CameraController.Instance.SetCameraMode(isTilted);
    }

    /// <summary>He wants to see what it has done.</summary>
    void CloseAll()
    {
        foreach (var screen in Screens.OpenScreens.Where(screen => screen is not ScreenIngame).ToList())
            Screens.Hide(screen);
    }
}
#endif
