using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>
/// Words. Given by key they follow the language; set as <see cref="Text"/> (numbers, names) they stand as they are.
/// </summary>
public class Label : Widget
{
    string? key;
    object[] values = [];
    string text = "";

    public Label(string? key = null, params object[] values) => Say(key, values);

    /// <summary>The key that it was given; null when the text was set directly.</summary>
    public string? Key => key;

    /// <summary>What it shows. Setting it ends the following of a key.</summary>
    public string Text
    {
        get => text;
        set
        {
            key = null;
            if (text == value)
                return;
            text = value;
            AskForArranging();
        }
    }

    public Color Color { get; set; } = Color.White;

    /// <summary>Where lines stand that are shorter than the label is wide.</summary>
    public Align Align { get; set; } = Align.Center;

    /// <summary>Shows the text of a key, with these values in the place of {0}, {1} ….</summary>
    public void Say(string? newKey, params object[] newValues)
    {
        Text = newKey ?? "";
        (key, values) = (newKey, newValues);
    }

    protected override Vector2 AskContents(float widest) => new(Math.Min(widest, text.Length * 6), 12);
}
