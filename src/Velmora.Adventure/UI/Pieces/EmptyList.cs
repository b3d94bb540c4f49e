namespace Velmora.UI;

/// <summary>Fills an empty list: a character looks out of a frame and says how the player can change that.</summary>
public sealed class EmptyList : Column
{
    const float FrameSize = 72;
    const float Rim = 4;

    readonly Image ground = new();
    readonly Animator face;
    readonly Label words = new(style: Lettering.Text);

    public EmptyList()
        : base(gap: 10, across: Align.Center, along: Align.Center)
    {
        var image = new Image();
        Add(
            new Widget
            {
                new Image("panels/tray").Fill(),
                new Widget { ground, image }
                    .Fill(Rim)
                    .Clipping(),
            }.Sized(FrameSize, FrameSize)
        );
        Add(words);
        face = image.Add(new Animator("sheep_portrait") { IsInRealTime = true });
        this.Fill(24);
    }

    public void Say([ContentName(ContentKind.Subject)] string portrait, [ContentName(ContentKind.Text)] string text)
    {
        ground.Picture = Game.Pictures[$"{portrait}/ground"];
        face.Subject = Game.Pictures.Subject(portrait);
        face.Play("Idle");
        words.Say(text);
    }
}
