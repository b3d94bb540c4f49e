namespace Velmora.UI;

/// <summary>Dark: it only tells.</summary>
public sealed class Plate(float gap = 6, Insets? padding = null) : Framed("panels/plate", gap, padding ?? (8, 4));

/// <summary>Dark, and holds buttons.</summary>
public sealed class Tray(float gap = 6, Insets? padding = null) : Framed("panels/tray", gap, padding ?? 8);

/// <summary>Sunken paper on paper, for values.</summary>
public class Well(float gap = 6, Insets? padding = null) : Framed("panels/well", gap, padding ?? (8, 4));

/// <summary>A row on a stretched picture.</summary>
public abstract class Framed : Row
{
    protected Framed(string picture, float gap, Insets padding)
        : base(gap, padding, along: Align.Center) => Add(new Image(picture).Fill(new Insets(0, 0, 0, -1)).Floating());
}
