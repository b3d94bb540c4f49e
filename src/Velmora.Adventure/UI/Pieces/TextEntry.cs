namespace Velmora.UI;

/// <summary>A text entry that looks sunken into the paper.</summary>
public sealed class TextEntry : TextField
{
    readonly Picture well = Game.Current.Pictures["panels/well"];

    public TextEntry(string? hint = null)
        : base(hint, Lettering.Bold.FromStart(), Lettering.Note.FromStart(), padding: (8, 0)) => this.High(32);

    protected override void Draw(Brush brush) => brush.Stretched(well, Corner, Size, Look.Plain);
}
