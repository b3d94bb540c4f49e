using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>A button with words on it, whose style depends on the button's state.</summary>
public interface IWordedKey
{
    TextStyle Letters { get; }
}

/// <summary>
/// Words on a button. They take the button's letter colours in each of its states, so whoever builds a button only says
/// how large the words are.
/// </summary>
/// <param name="style">The text style. It is used as it is if the words aren't on a button.</param>
public sealed class KeyWords(string? key = null, TextStyle? style = null) : Label(key, style ?? Lettering.Key)
{
    TextStyle? worn;

    protected override void Draw(Brush brush)
    {
        for (var place = Parent; place is not null; place = place.Parent)
            if (place is IWordedKey on)
            {
                Wear(on.Letters);
                break;
            }
        base.Draw(brush);
    }

    void Wear(TextStyle letters)
    {
        if (worn == letters)
            return;
        worn = letters;
        Style = Style with { Color = letters.Color, Outline = letters.Outline };
    }
}
