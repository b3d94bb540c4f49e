using Velmora.Engine.Interface;

namespace Velmora.Tools.Chance;

/// <summary>Finds the buttons that a player could press.</summary>
static class ScreenButtons
{
    /// <summary>Returns all buttons in a widget that can be pressed, also those that something else covers.</summary>
    public static IEnumerable<Pressable> On(Widget place)
    {
        if (place is Pressable { IsEnabled: true } button)
            yield return button;
        foreach (var child in place.Children)
            if (child is Widget { IsActive: true, LetsTouchesPass: false, LocalScale.X: > 0 } widget)
                foreach (var inner in On(widget))
                    yield return inner;
    }

    /// <summary>The button's name with its screen's name before it: "ScreenShop/Close".</summary>
    public static string NameOf(Widget button)
    {
        var screen = button;
        while (screen.Parent is Widget { Parent: Widget and not Canvas } around && around.Parent!.Name != "Screens")
            screen = around;
        return $"{screen.Name}/{button.Name}";
    }
}
