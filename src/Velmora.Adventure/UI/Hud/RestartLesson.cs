namespace Velmora.UI;

/// <summary>
/// In the first hard puzzle, shows the buttons for skipping and restarting large in the middle, then lets them fly to
/// their places. Game time is paused until the player has read them.
/// </summary>
public sealed class RestartLesson(ScreenIngame hud) : Component
{
    /// <summary>Scale of the buttons while the player reads about them.</summary>
    const float LargeScale = 2;

    /// <summary>Distance from the middle to each of the two buttons.</summary>
    const float Aside = 64;
    const float ButtonY = 14;
    const float CaptionY = -40;
    const float ReadSeconds = 3;
    const float FlyAfterSeconds = 0.1f;
    const float FlySeconds = 0.8f;

    /// <summary>The copies stay this long on the real buttons before these take their places.</summary>
    const float RestSeconds = 0.2f;

    /// <summary>
    /// A player who stands still for this long seems to be stuck. Before that he still looks at the puzzle, and sets
    /// off.
    /// </summary>
    const float WonderSeconds = 8;

    readonly TopBar top = hud.Top;

    /// <summary>Dims the game behind the lesson.</summary>
    Widget imageBlackMask = null!;
    Widget skipButtonTutorial = null!;
    Widget restartButtonTutorial = null!;
    Label textSkipTutorial = null!;
    Label textRestartTutorial = null!;

    static SaveManager Save => SaveManager.Instance;

    protected override void OnCreated()
    {
        var place = (Widget)Object;
        place.Add(new Backdrop().Fill().In(out imageBlackMask));
        place.Add(Copy("icons/sign-skip").At(Anchor.Center, -Aside, ButtonY).In(out skipButtonTutorial));
        place.Add(Copy("icons/sign-restart").At(Anchor.Center, Aside, ButtonY).In(out restartButtonTutorial));
        place.Add(Caption("SkipHint").At(Anchor.Center, -Aside, CaptionY).In(out textSkipTutorial));
        place.Add(Caption("RestartHint").At(Anchor.Center, Aside, CaptionY).In(out textRestartTutorial));
        place.LetsTouchesPass = true;
        place.IsActiveItself = false;
    }

    /// <summary>Creates a picture of a button, which flies to the real one.</summary>
    static Widget Copy(string sign) => new Image("panels/button-plum") { new Image(sign) }.Sized(40, 35);

    static Label Caption(string key) => new Label(key, Lettering.Plate).Wide(116);

    /// <summary>
    /// Starts the lesson when the player stands before the unsolved puzzle and seems to be stuck, and shows the stage's
    /// name again afterwards. The lesson is left out for players who have found the buttons themselves.
    /// </summary>
    public IEnumerator<Wait> Teach()
    {
        if (Save.KnowsRestart || InputManager.Instance.landscapeMode)
            yield break;
        yield return Rests.Instance.When(static () =>
            LocationManager.Instance.currentStage is { IsSolved: false } && Rests.Instance.IsStillFor(WonderSeconds)
        );
        if (Save.KnowsRestart)
            yield break;
        Save.KnowsRestart = true;
        hud.StartRoutine(Lesson());

        IEnumerator<Wait> Lesson()
        {
            yield return Wait.Until(Run());
            yield return Wait.Seconds(0.2f);
            hud.Sign.Open();
        }
    }

    /// <summary>Plays the lesson, which ends as soon as the player goes on.</summary>
    IEnumerator<Wait> Run()
    {
        top.buttonSkip.Alpha = 0;
        top.buttonRestart.Alpha = 0;
        foreach (
            var piece in (Widget[])[skipButtonTutorial, restartButtonTutorial, textSkipTutorial, textRestartTutorial]
        )
            piece.LocalScale = Vector2.Zero;
        imageBlackMask.Alpha = 0;
        Object.IsActiveItself = true;

        imageBlackMask.FadeTo(1, 0.3f).InRealTime();
        Pop(skipButtonTutorial, LargeScale, 0.2f);
        Pop(textSkipTutorial, 1, 0.3f);
        Pop(restartButtonTutorial, LargeScale, 0.4f);
        Pop(textRestartTutorial, 1, 0.5f);
        yield return Wait.Until(Reading.UntilPlayedOn(ReadSeconds));

        foreach (var piece in Object.Children)
            piece.KillTweens();
        imageBlackMask.FadeTo(0, 0.3f);
        textSkipTutorial.ScaleTo(0, 0.1f);
        textRestartTutorial.ScaleTo(0, 0.2f);
        Fly(skipButtonTutorial, top.buttonSkip);
        Fly(restartButtonTutorial, top.buttonRestart);
        yield return Wait.Seconds(FlyAfterSeconds + FlySeconds + RestSeconds);

        Object.IsActiveItself = false;
        top.buttonSkip.Alpha = 1;
        top.buttonRestart.Alpha = 1;
    }

    static void Pop(Widget piece, float scale, float delay) =>
        piece.ScaleTo(scale, 0.2f).Ease(Ease.OutBack).Delay(delay).InRealTime();

    static void Fly(Widget copy, Widget real)
    {
        copy.ScaleTo(1, 0.2f).Delay(FlyAfterSeconds);
        copy.MoveTo(real.ToScene(real.Corner + real.Size / 2), FlySeconds).Ease(Ease.InOutQuad).Delay(FlyAfterSeconds);
    }
}
