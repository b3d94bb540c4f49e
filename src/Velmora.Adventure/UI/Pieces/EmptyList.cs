namespace Velmora.UI;

/// <summary>
/// Fills an empty list: a character looks out of a frame and says how the player can change that.
/// </summary>
public sealed class EmptyList : Column
{
    const float FrameSize = 72;
    const float Rim = 4;

    readonly Image ground = new();
    readonly Animator face;
    readonly Label words = new(style: Lettering.Text);

    /// <param name="cards">What the list will hold, below the character.</param>
    public EmptyList(PaleCards? cards = null)
        : base(gap: 10, across: cards is null ? Align.Center : Align.Fill, along: Align.Center)
    {
        var image = new Image();
        var frame = new Widget
        {
            new Image("panels/tray").Fill(),
            new Widget { ground, image }
                .Fill(Rim)
                .Clipping(),
        }.Sized(FrameSize, FrameSize);
        if (cards is null)
        {
            Add(frame);
            Add(words);
        }
        else
        {
            Add(
                new Row(gap: 8) { frame, new Widget { new Well(padding: (10, 6)) { words }.At(Anchor.Left) }.Growing() }
            );
            Add(cards.Growing());
        }
        face = image.Add(new Animator("sheep_portrait") { IsInRealTime = true });
        this.Fill(cards is null ? 24 : new Insets(8, 8, 8, 1));
    }

    public void Say([ContentName(ContentKind.Subject)] string portrait, [ContentName(ContentKind.Text)] string text)
    {
        ground.Picture = Game.Pictures[$"{portrait}/ground"];
        face.Subject = Game.Pictures.Subject(portrait);
        face.Play("Idle");
        words.Say(text);
    }
}
