using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Start;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tests.Workshop;

/// <summary>A workbench without a window, on which a test presses what a player would see.</summary>
public sealed class TestBench : IDisposable
{
    /// <param name="stage">The cells of the stage one after the other, as in a stage's text.</param>
    public TestBench(string? stage = null, Preferences? stored = null, int width = 1280, int height = 720)
        : this(Start(stored, width, height), stage) { }

    /// <summary>Opens the workbench in a game that is already running.</summary>
    public TestBench(Game game, string? stage)
    {
        Game = game;
        Game.Mixer.Asked += Sounds.Add;
        var save = SaveManager.Instance;
        DeveloperOptions.Set(save, "CurrentWorld=3");
        save.AlreadyDidWorkshopTutorial1 = save.AlreadyDidWorkshopTutorial2 = true;
        if (stage is not null)
            save.WorkshopStageDraft = Text(stage);
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        LocationManager.Instance.Run = new WorkshopRun();
        LocationManager.Instance.LoadCurrentStage();
        Wait(2);
        if (stage is not null)
            ScreenPopup.Instance.ButtonYes();
        Wait(1);
    }

    static Game Start(Preferences? stored, int width, int height)
    {
        var outside = new Outside { Preferences = stored ?? new Preferences() };
        outside.Screen.Resize(width, height);
        var game = GameScene.Create(outside);
        SaveManager.Instance.LoadGame();
        return game;
    }

    public Game Game { get; }
    public List<string> Sounds { get; } = [];
    public WorkshopManager Manager => WorkshopManager.Instance;

    /// <summary>The text of a Forest stage of 5 x 5 cells, which begins with these cells.</summary>
    public static string Text(string cells) => $"2|5,5|{cells}{new string('/', 24 - cells.Count(sign => sign == '/'))}";

    public void Wait(double seconds) => Game.Wait(seconds);

    // ---- What he does

    public void Press(Vector2 point, int finger = InputState.MouseFinger) => Post(point, finger, TouchPhase.Began);

    public void MoveTo(Vector2 point, int finger = InputState.MouseFinger) => Post(point, finger, TouchPhase.Held);

    public void Release(Vector2 point, int finger = InputState.MouseFinger) => Post(point, finger, TouchPhase.Ended);

    public void Click(Vector2 point)
    {
        Press(point);
        Wait(0.05);
        Release(point);
        Wait(0.05);
    }

    /// <summary>Pulls from one point to another, as quickly as a player can.</summary>
    public void Pull(Vector2 from, Vector2 to, double seconds = 0.1)
    {
        Press(from);
        Wait(seconds / 2);
        MoveTo(to);
        Wait(seconds / 2);
        Release(to);
        Wait(0.1);
    }

    void Post(Vector2 point, int finger, TouchPhase phase) =>
        Game.Input.PostTouch(finger, Game.Canvas.ToPixels(point), phase);

    public void Hold(Key key, double seconds = 0.05)
    {
        Game.Input.PostKey(key, isDown: true);
        Wait(seconds);
        Game.Input.PostKey(key, isDown: false);
        Wait(0.05);
    }

    // ---- Where

    public Vector2 Cell(int x, int row) => Manager.Lookout.PointOf(new Vector2Int(x, row));

    public static Vector2 Middle(Widget widget) => widget.ToScene(widget.Corner + widget.Size / 2);

    public Vector2 Piece(string template) =>
        Middle(All<ButtonWorkshopObject>().First(button => button.workshopObject.Thing.Template == template));

    public static List<T> All<T>()
        where T : Widget
    {
        var found = new List<T>();
        Search(ScreenWorkshopCreateMode.Instance.contentScreen);
        return found;

        void Search(Widget widget)
        {
            if (widget is T one)
                found.Add(one);
            foreach (var child in widget.Children)
                if (child is Widget { IsActive: true } below)
                    Search(below);
        }
    }

    /// <summary>The stage's text without its header and without empty cells at its end.</summary>
    public string Cells => StageText.Write(Manager.Map).Split('|')[2].TrimEnd('/');

    public void Dispose() => Game.Dispose();
}
