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
            if (game.Canvas.Find<Panel>() is { } panel && PartsOf(panel).Any(part => Bottom(part) < Bottom(panel) - 1))
                faults.Add($"{type.Name} in {language.Name} holds more than its panel: let something in it grow.");
        }
        return faults;
    }

    static float Bottom(Widget widget) => widget.ToScene(widget.Corner).Y;

    /// <summary>What lies in a list may go on below it.</summary>
    static IEnumerable<Widget> PartsOf(Widget place) =>
        place
            .Children.OfType<Widget>()
            .Where(part => part is { IsActive: true, IsFloating: false, Clips: false } and not Scroll)
            .SelectMany(part => PartsOf(part).Prepend(part));

    static IEnumerable<Label> LabelsBelow(SceneObject place) =>
        place
            .Children.Where(child => child.IsActive)
            .SelectMany(child => child is Label label ? LabelsBelow(child).Prepend(label) : LabelsBelow(child));
}
