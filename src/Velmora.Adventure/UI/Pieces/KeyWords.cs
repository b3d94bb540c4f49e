using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>A key that words stand on, and how they look there just now.</summary>
public interface IWordedKey
{
    TextStyle Letters { get; }
}

/// <summary>
/// Words on a key. They take its colour in each of its states, so whoever builds a key only says how large they are.
/// </summary>
/// <param name="style">Elsewhere than on a key it holds as it is.</param>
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
