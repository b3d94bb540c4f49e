namespace Velmora.UI;

/// <summary>A dark surface for information without buttons.</summary>
public class Plate(float gap = 6, Insets? padding = null) : Framed("panels/plate", gap, padding ?? (8, 4));

/// <summary>A dark surface that holds buttons.</summary>
public sealed class Tray(float gap = 6, Insets? padding = null) : Framed("panels/tray", gap, padding ?? 8);

/// <summary>Paper sunken into paper, for values.</summary>
public class Well(float gap = 6, Insets? padding = null) : Framed("panels/well", gap, padding ?? (8, 4));

/// <summary>A row of widgets on a stretched picture.</summary>
public abstract class Framed : Row
{
    protected Framed(string picture, float gap, Insets padding)
        : base(gap, padding, along: Align.Center) => Add(new Image(picture).Fill(new Insets(0, 0, 0, -1)).Floating());
}

/// <summary>A thin line on paper that separates groups.</summary>
public sealed class Rule : Widget
{
    static readonly Color faint = Tone.Cream.Line().WithAlpha(0.28f);

    public Rule() => this.High(1);

    protected override void Draw(Brush brush) => brush.Rectangle(Corner, Size, faint);
}
