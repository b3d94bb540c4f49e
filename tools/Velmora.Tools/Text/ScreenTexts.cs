using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Tools.Text;

/// <summary>
/// Opens every screen on the smallest canvas, in every language, and finds what doesn't fit there. So no list of boxes
/// can be out of date.
/// </summary>
static class ScreenTexts
{
    public static IEnumerable<string> Faults(string folder) =>
        typeof(ScreenBaseModel)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ScreenBaseModel)) && !type.IsAbstract)
            .OrderBy(type => type.Name)
            .SelectMany(type => FaultsOn(type, folder).Distinct());

    static List<string> FaultsOn(Type type, string folder)
    {
        var faults = new List<string>();
        var screen = new ScreenState();
        screen.Resize((int)Canvas.SmallestSize.X, (int)Canvas.SmallestSize.Y);
        using var game = GameScene.Create(
            new Outside
            {
                Screen = screen,
                TextFolder = folder,
                Log = line =>
                {
                    if (line.StartsWith("texts/"))
                        faults.Add($"{line} {type.Name} shows it.");
                },
            }
        );
        ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(type));
        for (var step = 0; step < 120; step++)
            game.Step();

        var list = new DrawList();
        foreach (var language in Language.All)
        {
            game.Texts.Language = language;
            game.Canvas.Draw(list);
            foreach (var label in LabelsBelow(game.Canvas).Where(label => label.IsTooLong))
                faults.Add($"texts/{language.Name}.txt: \"{label.Text}\" is too long for its place on {type.Name}.");
        }
        return faults;
    }

    static IEnumerable<Label> LabelsBelow(SceneObject place) =>
        place
            .Children.Where(child => child.IsActive)
            .SelectMany(child => child is Label label ? LabelsBelow(child).Prepend(label) : LabelsBelow(child));
}
