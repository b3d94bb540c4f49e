using System.Numerics;
using Velmora.Arranging;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Start;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Measures the stage editor with the largest stage and a piece on every cell: no frame may be slow.</summary>
sealed class Building : IMeasurement
{
    const int Cells = 12;
    const int Tries = 1000;

    /// <summary>Frames until a change of the stage has come to rest.</summary>
    const int FramesToSettle = 60;

    /// <summary>Frames until the hero can move in the stage that is tested.</summary>
    const int FramesToBegin = 120;

    static readonly string[] pieces =
    [
        "_0,11,3,0,12",
        "_2,72,3,0,",
        "_2,73,3,0,",
        "_1,51,3,0,#1,52,3,0,",
        "_2,75,3,0,",
    ];
    static readonly string text =
        $"2|{Cells},{Cells}|_4,1,3,0,/"
        + string.Join('/', Enumerable.Range(1, Cells * Cells - 1).Select(i => pieces[i % pieces.Length]));

    Viewer viewer = null!;

    public bool IsQuick => true;

    static WorkshopManager Manager => WorkshopManager.Instance;
    static Hands Hands => Manager.Hands;

    public IEnumerable<Figure> Measure()
    {
        using var game = Open();
        var map = Manager.Map;
        yield return new("to write a full stage's text", Each(() => StageText.Write(map)), "ms", Most: 0.1);
        yield return new("to read it", Each(() => StageText.Read(text)), "ms", Most: 0.1);

        Practice.Repeat(() => _ = Paint() + Drag() + Resize() + Test());
        yield return new("slowest frame while painting on it", Paint(), "ms", Most: 16);
        yield return new("slowest frame while a piece is carried over it", Drag(), "ms", Most: 16);
        yield return new("slowest frame while its size changes", Resize(), "ms", Most: 16);
        yield return new("slowest frame as its test begins and ends", Test(), "ms", Most: 16);

        Manager.Bench.SetSelectedItem(Manager.Map.Things.First(thing => thing.Code == "E"));
        foreach (var way in (Direction[])[Direction.Right, Direction.Down, Direction.Down])
            Manager.Bench.Selected!.AddPath(way);
        viewer.Watch(10);
        yield return new("garbage while a path is shown", viewer.Garbage(10), "bytes a frame", Most: 0);
    }

    Game Open()
    {
        var stored = SavedGame.With(
            ("AlreadyDidWorkshopTutorial1", 1),
            ("AlreadyDidWorkshopTutorial2", 1),
            ("CurrentWorld", 3)
        );
        stored.Set("DraftWorkshopStage", text);
        var game = GameScene.Create(new Outside { Preferences = stored });
        viewer = new(game);
        SaveManager.Instance.LoadGame();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        LocationManager.Instance.Run = new WorkshopRun();
        LocationManager.Instance.LoadCurrentStage();
        viewer.Watch(2);
        ScreenPopup.Instance.ButtonYes();
        viewer.Watch(1);
        if (Manager.Map.Things.Count < Cells * Cells)
            throw new InvalidOperationException("The stage isn't full.");
        return game;
    }

    static double Each(Action work)
    {
        Practice.Repeat(All);
        return WorkTime.Of(All) / Tries;

        void All()
        {
            for (var i = 0; i < Tries; i++)
                work();
        }
    }

    static Vector2 Cell(int number) => Manager.Lookout.PointOf(new Vector2Int(1 + number % Cells, 1 + number / Cells));

    /// <summary>Paints all rows, four cells a frame.</summary>
    double Paint()
    {
        Manager.Bench.Brush = WorkshopObject.Type.FloorDecorative;
        Hands.Press(Cell(0));
        var slowest = viewer.Slowest(Cells * Cells / 4, i => Hands.MoveTo(Cell(i * 4 + 3)));
        Hands.Release();
        Manager.Bench.Brush = null;
        return slowest;
    }

    double Drag()
    {
        var slowest = viewer.Slowest(1, _ => Hands.Press(Cell(1)));
        slowest = Math.Max(slowest, viewer.Slowest(Cells * Cells, i => Hands.MoveTo(Cell(i))));
        return Math.Max(slowest, viewer.Slowest(FramesToSettle, Hands.Cancel));
    }

    /// <summary>
    /// Makes the stage smaller and larger again. Reading its text restores the pieces that were cut off.
    /// </summary>
    double Resize()
    {
        Manager.Resize(-1, 0);
        viewer.Watch(1);
        var slowest = viewer.Slowest(FramesToSettle, ScreenPopup.Instance.ButtonYes);
        if (Manager.Size.x != Cells - 1)
            throw new InvalidOperationException("It has kept its size.");
        slowest = Math.Max(slowest, viewer.Slowest(FramesToSettle, () => Manager.Resize(1, 0)));
        Manager.Change(StageText.Read(text)!);
        return slowest;
    }

    double Test()
    {
        viewer.Watch(2);
        var slowest = viewer.Slowest(FramesToBegin, Manager.Test.TestStage);
        if (!Manager.Test.IsRunning)
            throw new InvalidOperationException("Nobody tries it out.");
        return Math.Max(slowest, viewer.Slowest(FramesToSettle, Manager.Test.StopTest));
    }
}
