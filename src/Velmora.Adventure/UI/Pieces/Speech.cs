namespace Velmora.UI;

/// <summary>What a character says, with his face beside the words.</summary>
public sealed class Speech : Row
{
    readonly Portrait speaker = new();

    public Speech([ContentName(ContentKind.Subject)] string portrait, Label words)
        : base(gap: 12)
    {
        words.Style = words.Style.FromStart();
        Add(speaker);
        Add(words.Growing());
        this.Read();
        speaker.Show(portrait);
    }

    /// <summary>Lets another character say the next words.</summary>
    public void By([ContentName(ContentKind.Subject)] string portrait) => speaker.Show(portrait);
}
