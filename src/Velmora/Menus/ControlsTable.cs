using Velmora.UI;

namespace Velmora.Menus;

/// <summary>The pages that explain what the mouse, the keyboard and a gamepad do.</summary>
static class ControlsTable
{
    const float KeysWidth = 84;

    /// <summary>What the mouse does. Its buttons are given as pictures.</summary>
    static readonly (string[] Keys, string Meaning)[] mouse =
    [
        (["steering/mouse"], "ControlClick"),
        (["steering/mouse-pulled"], "ControlFollow"),
    ];

    /// <summary>What the keys do. They are given as pictures or by their labels.</summary>
    static readonly (string[] Keys, string Meaning)[] keyboard =
    [
        (["steering/arrows"], "ControlWalk"),
        (["W", "A", "S", "D"], "ControlWalk"),
        (["Enter"], "ControlChoose"),
        (["Esc"], "ControlBack"),
        (["1", "2", "3", "4"], "ControlEdge"),
        (["Tab"], "ControlEdge"),
        (["Q", "E"], "ControlPages"),
        (["R"], "RestartHint"),
        (["Del"], "ControlStore"),
    ];

    /// <summary>What a gamepad's buttons do. They are given as pictures or by their labels.</summary>
    static readonly (string[] Keys, string Meaning)[] gamepad =
    [
        (["steering/cross"], "ControlWalk"),
        (["steering/south"], "ControlChoose"),
        (["steering/east"], "ControlBack"),
        (["steering/north"], "Bag"),
        (["steering/west"], "RestartHint"),
        (["Select"], "ControlEdge"),
        (["L", "R"], "ControlPages"),
    ];

    /// <summary>
    /// Makes a page with a line for each control of a device. The lines share its height, so that none is left over.
    /// </summary>
    public static Column Of(InputDevice device)
    {
        var lines = device switch
        {
            InputDevice.Mouse => mouse,
            InputDevice.Keys => keyboard,
            _ => gamepad,
        };
        var page = new Column(gap: 3, padding: 8);
        foreach (var (keys, meaning) in lines)
            page.Add(
                new Well(gap: 10, padding: (6, 2))
                {
                    Caps(keys).Wide(KeysWidth),
                    new Label(meaning, Lettering.Bold.FromStart()).Growing(),
                }
                    .Read()
                    .Growing()
            );
        return page;
    }

    static Row Caps(string[] keys)
    {
        var caps = new Row(gap: 3, along: Align.Center);
        foreach (var key in keys)
            caps.Add(
                key.Contains('/')
                    ? new Image(key)
                    : new Plate(padding: (6, 3)) { new Label(style: Lettering.Plate) { Text = key } }
            );
        return caps;
    }
}
