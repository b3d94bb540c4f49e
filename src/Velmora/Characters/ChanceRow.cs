namespace Velmora.Characters;

/// <summary>
/// An attribute's picture, name and value. The value stands at the end of the row where there is room, else below the name;
/// where even the name lacks room, it has a line of its own.
/// </summary>
sealed class ChanceRow : ButtonAttribute
{
    const float IconWidth = 25;
    const float LineHeight = 14;
    const float WideFrom = 130;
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

    protected override Vector2 AskContents(float widest) =>
        new(widest, widest < NarrowBelow ? 2.5f * LineHeight : 2 * LineHeight);

    protected override void Arrange()
    {
        var (besideIcon, top) = (Width - IconWidth, Height - LineHeight);
        var valueWidth = value.Ask(besideIcon).X;
        if (Width >= WideFrom)
        {
            var line = (Height - LineHeight) / 2;
            Place(icon, Vector2.Zero, new Vector2(IconWidth - 5, Height));
            Place(name, new Vector2(IconWidth, line), new Vector2(besideIcon - valueWidth, LineHeight));
            Place(value, new Vector2(Width - valueWidth, line), new Vector2(valueWidth, LineHeight));
        }
        else if (Width >= NarrowBelow)
        {
            Place(icon, Vector2.Zero, new Vector2(IconWidth - 5, Height));
            Place(name, new Vector2(IconWidth, top), new Vector2(besideIcon, LineHeight));
            // It begins below the name, wherever one begins to read.
            var start = Game.Texts.Language.IsRightToLeft ? Width - valueWidth : IconWidth;
            Place(value, new Vector2(start, top - LineHeight), new Vector2(valueWidth, LineHeight));
        }
        else
        {
            Place(icon, new Vector2(0, LineHeight), new Vector2(IconWidth - 5, Height - LineHeight));
            Place(value, new Vector2(IconWidth, LineHeight + 3), new Vector2(valueWidth, LineHeight));
            Place(name, Vector2.Zero, new Vector2(Width, LineHeight));
        }
    }
}
