namespace Velmora.UI;

/// <summary>Shows the name of the present place for a moment, on a band at the upper edge.</summary>
public sealed class PlaceSign(Banner banner) : Component, IUpdated
{
    const float Seconds = 2.5f;
    const float Width = 143;

    /// <summary>The band's height in a tall window, from the upper edge.</summary>
    const float Y = -74;

    /// <summary>The band's height in a wide window.</summary>
    const float YWide = -8;

    /// <summary>The band's height in a wide window below the purse, where coins may still count in.</summary>
    const float YBelowPurse = -36;

    /// <summary>
    /// In a stage the band fits between the energy plate with its clock and the buttons: further down it would hide
    /// enemies who already shoot.
    /// </summary>
    const float NarrowWidth = 88;
    const float NarrowX = 25;
    const float NarrowY = -29;

    /// <summary>Distance from a wide window's left edge to the band, which lies beside the hearts.</summary>
    const float BesideHearts = 134;

    readonly SharedText words = new();

    /// <summary>Creates the closed band, with room for the longest name.</summary>
    public static Banner NewBanner() => new Banner(Width, unrollSeconds: 0.8f).At(Anchor.Top, 0, Y);

    protected override void OnCreated() => banner.Text.Follow(words);

    public void Update() => banner.GiveWay();

    /// <summary>Puts the band where this window and this place have room for it.</summary>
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

    /// <summary>Shows a name, which follows a change of the language.</summary>
    public void Say(Func<string> name)
    {
        words.Show(name);
        Fit();
        Open();
    }

    /// <summary>Shows the last name once more.</summary>
    public void Open()
    {
        banner.Open();
        // Each showing lasts its full time.
        CancelCall(Close);
        Call(Close, Seconds);
    }

    public void Close()
    {
        CancelCall(Close);
        banner.Close();
    }
}

/// <summary>What the sign at the upper edge tells, by the kind of place.</summary>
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

        /// <summary>Shows the number by which other players can find the stage.</summary>
        public void ShowStageNumber(string number) => hud.Sign.Say(() => hud.Game.Texts.Format("StageNumber", number));

        public void HideCurrentLocation() => hud.Sign.Close();
    }
}
