namespace Velmora.UI;

/// <summary>A small arrow on rows that lead to another screen. It points in reading direction.</summary>
public sealed class Onwards() : Image("panels/goes_on")
{
    // A change of language turns the arrow one frame late, which nobody notices.
    protected override void Draw(Brush brush)
    {
        LocalScale = new Vector2(Game.Texts.Language.IsRightToLeft ? -1 : 1, 1);
        base.Draw(brush);
    }
}
