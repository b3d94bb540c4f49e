#if DEVELOPER
using Velmora.Characters;
using Velmora.Start;
using Velmora.UI;
using Category = Velmora.Characters.PlayerEquipment.Category;
using ControlType = Velmora.Hero.InputManager.ControlType;

namespace Velmora.Menus;

/// <summary>
/// Shortcuts for developers to any place and state. Most buttons close all screens, so that the effect is seen at once.
/// </summary>
public sealed class ScreenDeveloper : Screen<ScreenDeveloper>
{
    const int CoinsAtOnce = 100;
    const int GemsAtOnce = 50;
    const int BossStage = 17;
    const int UsualAngle = 10;

    readonly Label textLevel = new(style: Lettering.Bold) { MaxLines = 1 };
    readonly Image checkInvencible = new("icons/sign-check");
    readonly TextEntry inputPerspectiveCameraAngle = new();
    int indexLevel;

    static LocationManager Places => LocationManager.Instance;
    static StageTemplate[] Stages => Places.worldStages[0];
    static Player Hero => GameManager.Instance.player;
    static InputManager Input => InputManager.Instance;

    // Nothing here is translated, because players never see it.
    protected override Widget Build() =>
        new Panel("GameData", Tone.Ember, ButtonClose, gap: 4)
        {
            Keys(
                Key("Money", ButtonMoneyHack),
                Key("Safe", ButtonMakePlayerInvencible, checkInvencible),
                Key("Dress up", ButtonTest2)
            ),
            Keys(
                Key("Win", ButtonCompleteStage),
                Key("Reset", ButtonReset),
                Key("New game", ButtonResetProgress).ForGood()
            ),
            Keys(
                new SignButton("left", () => ChooseLevel(indexLevel - 1)),
                textLevel.Growing(),
                new SignButton("right", () => ChooseLevel(indexLevel + 1))
            ),
            Keys(Key("Jump there", ButtonConfirmJumpToLevel), Key("Boss next", ButtonBoss)),
            Keys([.. Enum.GetValues<ControlType>().Select(type => Key($"{type}", () => TryControls(type)))]),
            Keys(Key("Lock stick", ButtonLockJoystick), Key("Hide stick", ButtonShowJoystick)),
            Keys(
                inputPerspectiveCameraAngle.Wide(60),
                Key("Tilted", () => TogglePerspectiveCamera(true)),
                Key("Flat", () => TogglePerspectiveCamera(false))
            ),
            Keys(Key("Plain", ButtonQualityLow), Key("Rich", ButtonQualityHigh)),
        };

    static Row Keys(params Widget[] keys)
    {
        var row = new Row(gap: 4);
        foreach (var key in keys)
            row.Add(key);
        return row;
    }

    static Button Key(string words, Action click, Widget? mark = null) =>
        new Button(null, click, Tone.Plum)
        {
            new KeyWords() { Text = words, MaxLines = 1 },
            mark,
        }
            .High(36)
            .Growing();

    public override void Show(float delay)
    {
        ChooseLevel(indexLevel);
        checkInvencible.IsActiveItself = Hero.invencible;
        base.Show(delay);
    }

    public override void Back() => ButtonClose();

    // ---- The hero

    void ButtonMoneyHack()
    {
        SaveManager.Instance.Coins += CoinsAtOnce;
        SaveManager.Instance.Gems += GemsAtOnce;
    }

    void ButtonMakePlayerInvencible()
    {
        Hero.ToggleInvencible();
        checkInvencible.IsActiveItself = Hero.invencible;
    }

    /// <summary>Gives some accessories and mounts, one accessory twice, as players can have it.</summary>
    static void ButtonTest2()
    {
        var wardrobe = PlayerEquipmentManager.Instance;
        foreach (var id in (int[])[1, 2, 3, 4, 5, 5])
            Give(Category.Accessory, id);
        foreach (var id in (int[])[1, 2, 3, 4, 5])
            Give(Category.Mount, id);

        void Give(Category category, int id)
        {
            if (wardrobe.GetEquipmentById(category, id) is { } piece)
                wardrobe.AddEquipmentToInventory(piece);
        }
    }

    // ---- Stages

    void ButtonReset()
    {
        CloseAll();
        Places.ResetStage();
    }

    void ButtonCompleteStage()
    {
        if (Places is not { currentStage: { } stage })
            return;
        CloseAll();
        stage.completed = false;
        Places.EndStage(dontReceivePuzzleXp: false);
    }

    static void ButtonResetProgress() => LoadingManager.Instance.BeginAnew();

    void ChooseLevel(int level)
    {
        indexLevel = Math.Clamp(level, 0, Stages.Length - 1);
        textLevel.Text = Stages[indexLevel].Name;
    }

    void ButtonConfirmJumpToLevel()
    {
        CloseAll();
        Places.LoadSpecificLevel(indexLevel);
    }

    static void ButtonBoss() => Places.currentPlayingStageId = BossStage;

    // ---- Controls and view

    void TryControls(ControlType type)
    {
        CloseAll();
        Input.Show(type);
    }

    void ButtonLockJoystick()
    {
        Input.joystickSwipe.lockJoystick = !Input.joystickSwipe.lockJoystick;
        CloseAll();
    }

    void ButtonShowJoystick()
    {
        Input.joystickSwipe.Alpha = 1 - Input.joystickSwipe.Alpha;
        CloseAll();
    }

    void TogglePerspectiveCamera(bool isTilted)
    {
        var angle = UsualAngle;
        var typed = inputPerspectiveCameraAngle.Text;
        if (typed != "" && !int.TryParse(typed, CultureInfo.InvariantCulture, out angle))
            return;
        CameraController.Instance.perspectiveAngle = angle;
        CameraController.Instance.SetCameraMode(isTilted);
        CloseAll();
    }

    void ButtonQualityLow()
    {
        CloseAll();
        Screens.SetLowQuality();
    }

    void ButtonQualityHigh()
    {
        CloseAll();
        Screens.SetHighQuality();
    }

    /// <summary>Closes all screens that stop the hero.</summary>
    static void CloseAll()
    {
        foreach (var screen in Screens.OpenScreens.ToList())
            if (screen is ScreenBaseModel { LetsPlayerWalk: false })
                Screens.Hide(screen);
    }
}
#endif
