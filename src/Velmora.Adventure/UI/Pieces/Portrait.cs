namespace Velmora.UI;

/// <summary>A character who looks out of a frame, beside what he says.</summary>
public sealed class Portrait : Widget
{
    const float FrameSize = 72;
    const float Rim = 4;

    readonly Image ground = new();
    readonly Animator face;

    public Portrait()
    {
        var image = new Image();
        face = image.Add(new Animator { IsInRealTime = true });
        Add(new Image("panels/tray").Fill());
        Add(
            new Widget { ground, image }
                .Fill(Rim)
                .Clipping()
        );
        this.Sized(FrameSize, FrameSize);
    }

    public void Show([ContentName(ContentKind.Subject)] string portrait)
    {
        ground.Picture = Game.Pictures[$"{portrait}/ground"];
        face.Subject = Game.Pictures.Subject(portrait);
        face.Play("Idle");
    }
}
