namespace Velmora.UI;

/// <summary>Says for a moment where he is, on a band at the upper edge.</summary>
public sealed class PlaceSign(Banner banner) : Component
{
    const float Seconds = 2.5f;
    const float Width = 143;
    const float Y = -74;
    const float YWide = -8;

    /// <summary>Coins that he has just won still count in there.</summary>
    const float YBelowPurse = -36;

    /// <summary>
    /// Among enemies it fits between the energy, with its clock, and the keys: below, it would hide who shoots already.
    /// </summary>
    const float NarrowWidth = 88;
    const float NarrowX = 25;
    const float NarrowY = -29;

    /// <summary>In a wide window the woods beside the hearts have room for it.</summary>
    const float BesideHearts = 134;

    readonly SharedText words = new();

    /// <summary>Closed, with room for the longest name.</summary>
    public static Banner NewBanner() => new Banner(Width, unrollSeconds: 0.8f).At(Anchor.Top, 0, Y);

    protected override void OnCreated() => banner.Text.Follow(words);

    public void Fit()
    {
        var isWide = Game.Outside.Screen.IsLandscape;
        var isAmongEnemies = LocationManager.Instance.currentLocation is Stage;
        banner.Fit(isAmongEnemies && !isWide ? NarrowWidth : Width);
        var (anchor, x, y) = (isAmongEnemies, isWide) switch
        {
            (true, true) => (Anchor.TopLeft, BesideHearts, YWide),
            (true, false) => (Anchor.Top, NarrowX, NarrowY),
            (_, true) => (Anchor.Top, 0, ScreenInfoAboveUI.Instance.transformMoney.IsActive ? YBelowPurse : YWide),
            _ => (Anchor.Top, 0, Y),
        };
        banner.At(anchor, x, y);
    }

    public void Say(Func<string> name)
    {
        words.Show(name);
        Fit();
        Open();
    }

    /// <summary>Once more what it said last.</summary>
    public void Open()
    {
        banner.Open();
        // Each keeps its own time.
        CancelCall(Close);
        Call(Close, Seconds);
    }

    public void Close()
    {
        CancelCall(Close);
        banner.Close();
    }
}

public static class PlaceSigns
{
    extension(ScreenIngame hud)
    {
        public void ShowCurrentStageLocation(int worldId, int stageId) =>
            hud.Sign.Say(() =>
                string.Create(CultureInfo.InvariantCulture, $"{hud.Game.Texts[$"WorldName{worldId}"]} {stageId + 1}")
            );

        public void ShowCurrentLocation([ContentName(ContentKind.Text)] string key) =>
            hud.Sign.Say(() => hud.Game.Texts[key]);

        /// <summary>By which others can find it.</summary>
        public void ShowStageNumber(string number) => hud.Sign.Say(() => hud.Game.Texts.Format("StageNumber", number));

        public void HideCurrentLocation() => hud.Sign.Close();
    }
}
