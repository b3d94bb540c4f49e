namespace Velmora.Core;

/// <summary>
/// The colours from which butterflies and birds pick one by chance. The sheets of their pictures define them.
/// </summary>
public sealed class ColorsLibrary : Manager<ColorsLibrary>
{
    public IReadOnlyList<IReadOnlyList<ColorSwapColors>> butterfly = [];
    public IReadOnlyList<IReadOnlyList<ColorSwapColors>> bird = [];

    protected override void OnCreated()
    {
        butterfly = ColorsOf("butterfly");
        bird = ColorsOf("bird");
    }

    IReadOnlyList<IReadOnlyList<ColorSwapColors>> ColorsOf([ContentName(ContentKind.Subject)] string subject) =>
        [.. Game.Pictures.Subject(subject).Colors.Values.Select(ColorSwapColors.Of)];
}
