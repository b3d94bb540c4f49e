namespace Velmora.UI;

/// <summary>
/// Where the HUD's two halves stand: shown, or slid aside. Places are distances from the upper and from the lower edge
/// to their middles.
/// </summary>
static class BarPlaces
{
    public static readonly Vector2 Top = new(0, -27);
    public static readonly Vector2 Bottom = new(0, 161);

    static readonly Vector2 topHidden = new(0, 96);
    static readonly Vector2 bottomHidden = new(0, 75);

    /// <summary>In a wide window the buttons stand at the right edge and slide out across it.</summary>
    static readonly Vector2 bottomAside = Bottom + new Vector2(80, 0);

    static bool IsWide => Game.Current.Outside.Screen.IsLandscape;

    public static Vector2 OfTop(bool aside) => aside ? topHidden : Top;

    public static Vector2 OfBottom(bool aside) =>
        !aside ? Bottom
        : IsWide ? bottomAside
        : bottomHidden;
}
