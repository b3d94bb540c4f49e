using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>
/// An attribute's picture, name and value. The value stands at the end of the row if there is room, otherwise below the
/// name. In very narrow rows the name has a line of its own.
/// </summary>
sealed class ChanceRow : ButtonAttribute
{
    const float IconWidth = 20;

    /// <summary>The distance from the row's beginning to the words beside the icon.</summary>
    const float WordsStart = 25;
    const float LineHeight = 14;

    /// <summary>From this width on, name and value stand on the same line.</summary>
    const float WideFrom = 130;

    /// <summary>Below this width, the name stands alone on the lowest line.</summary>
    const float NarrowBelow = 84;

    readonly Widget icon;
    readonly Label name;
    readonly Label value;

    public ChanceRow(
        PlayerEquipment.AccessoryType accessoryType,
        ContainerAttributeInfo info,
        string picture,
        Label value
    )
        : base(accessoryType, info)
    {
        this.value = value;
        Add(icon = new Widget { new Image(picture) });
        Add(name = new Label($"{accessoryType}AttributeTitle", Lettering.Note.FromStart()) { MaxLines = 1 });
        Add(value);
    }

    protected override Vector2 AskContents(float widest)
    {
        var lines =
            widest < NarrowBelow ? 2.5f
            : widest < WideFrom ? 2
            : 1.5f;
        return new(widest, lines * LineHeight);
    }

    protected override void Arrange()
    {
        var besideIcon = Width - WordsStart;
        var top = Height - LineHeight;
        var valueWidth = value.Ask(besideIcon).X;
        if (Width >= WideFrom)
        {
            var line = (Height - LineHeight) / 2;
            PlaceAsRead(icon, 0, 0, IconWidth, Height);
            PlaceAsRead(name, WordsStart, line, besideIcon - valueWidth);
            PlaceAsRead(value, Width - valueWidth, line, valueWidth);
        }
        else if (Width >= NarrowBelow)
        {
            PlaceAsRead(icon, 0, 0, IconWidth, Height);
            PlaceAsRead(name, WordsStart, top, besideIcon);
            PlaceAsRead(value, WordsStart, top - LineHeight, valueWidth);
        }
        else
        {
            PlaceAsRead(icon, 0, LineHeight, IconWidth, Height - LineHeight);
            PlaceAsRead(value, WordsStart, LineHeight + 3, valueWidth);
            PlaceAsRead(name, 0, 0, Width);
        }
    }

    /// <param name="start">Distance from the side where the language begins to read: from the right in Arabic.</param>
    void PlaceAsRead(Widget part, float start, float bottom, float width, float height = LineHeight) =>
        Place(
            part,
            new Vector2(Game.Texts.Language.IsRightToLeft ? Width - start - width : start, bottom),
            new Vector2(width, height)
        );
}
