namespace Velmora.UI;

/// <summary>
/// Fills an empty list: a character looks out of a frame and says how the player can change that.
/// </summary>
public sealed class EmptyList : Column
{
    readonly Portrait speaker = new();

    /// <param name="cards">What the list will hold, below the character.</param>
    public EmptyList(PaleCards? cards = null)
        : base(gap: 10, across: cards is null ? Align.Center : Align.Fill, along: Align.Center)
    {
        if (cards is null)
        {
            Add(speaker);
            Add(Words);
        }
        else
        {
            Add(
                new Row(gap: 8)
                {
                    speaker,
                    new Widget { new Well(padding: (10, 6)) { Words }.At(Anchor.Left) }.Growing(),
                }
            );
            Add(cards.Growing());
        }
        this.Fill(cards is null ? 24 : new Insets(8, 8, 8, 1));
    }

    /// <summary>What the character says.</summary>
    public Label Words { get; } = new(style: Lettering.Text);

    public void Say([ContentName(ContentKind.Subject)] string portrait, [ContentName(ContentKind.Text)] string text)
    {
        speaker.Show(portrait);
        Words.Say(text);
    }
}
