/*
 * Finds the samples by reflection and runs each of them as a test case of its own. Classes lists
 * their names, It_runs prepares a small game for each, and Try decides by base type or attribute
 * how the sample is brought to life. A sample passes if nothing throws, neither while it is set up
 * nor during the wait that follows.
 */
using System.Reflection;
using Velmora.Painter.Core;

namespace Velmora.Samples;

/// <summary>Runs the samples of the documentation in a real game.</summary>
public sealed class SampleTests
{
    /// <summary>
    /// Classes cuts this prefix off to keep the test names short, and It_runs puts it back to find
    /// the type.
    /// </summary>
    const string Pages = "Velmora.Samples.Of_";

    static readonly Assembly samples = typeof(SampleTests).Assembly;

    /// <summary>
    /// Lambdas and iterators bring types of their own with "&lt;" in their names, which are left
    /// out.
    /// </summary>
    public static TheoryData<string> Classes =>
        [
            .. samples
                .GetTypes()
                .Where(type => type.Namespace?.StartsWith(Pages) == true && !type.Name.Contains('<'))
                // Each sample stands in a static class, which is no sample itself.
                .Where(type => type.DeclaringType is null or { IsAbstract: true, IsSealed: true })
                .Select(type => type.FullName![Pages.Length..]),
        ];

    [Theory]
    [MemberData(nameof(Classes))]
    public void It_runs(string name)
    {
        using var play = new TestGame("#####\n#@..#\n#...#\n#####");
        SaveManager.Instance.LoadGame();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        Try(samples.GetType(Pages + name)!, play);
        play.Wait(3);
    }

    /// <summary>
    /// The first branch that fits wins, so the order matters: a component that carries a template
    /// is made through Templates and not simply added to the root. A type that fits none has its
    /// static Run method called, if there is one.
    /// </summary>
    static void Try(Type type, TestGame play)
    {
        var root = play.Stage.Game.Root;
        if (type.IsAssignableTo(typeof(ISubjects)))
            Paint((ISubjects)Activator.CreateInstance(type)!);
        else if (type.IsAssignableTo(typeof(IRun)))
        {
            LocationManager.Instance.Run = (IRun)Activator.CreateInstance(type)!;
            LocationManager.Instance.LoadCurrentStage();
        }
        else if (type.IsSubclassOf(typeof(ScreenBaseModel)))
            ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(type));
        else if (type.GetCustomAttribute<TemplateAttribute>() is { } template)
        {
            var templates = new Templates();
            templates.AddMarked(samples);
            var thing = templates.Make(template.Name, play.Stage.Object).Get<GridThing>()!;
            // An open cell within the walls of the map that It_runs draws.
            play.Stage.Put(thing, new(2, 1));
            if (thing is Enemy and not Boss)
                play.Wake();
        }
        else if (type.IsSubclassOf(typeof(Component)))
            root.Add((Component)Activator.CreateInstance(type)!);
        else if (type.IsSubclassOf(typeof(Prize)))
            new Reward((Prize)Activator.CreateInstance(type, 1)!).Own();
        else
            type.GetMethod("Run")?.Invoke(null, null);
    }

    static void Paint(ISubjects subjects)
    {
        var album = new Album();
        subjects.AddTo(album);
        foreach (var sheet in album.Sheets)
            Assert.NotEmpty(album.Draw(sheet));
    }
}
