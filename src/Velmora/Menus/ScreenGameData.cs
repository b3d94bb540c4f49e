using Velmora.Online;
using Velmora.Packages;
using Velmora.Presents;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>The data that the support asks for.</summary>
public sealed class ScreenGameData : Screen<ScreenGameData>
{
    readonly Label textUsername = new(style: Lettering.Text) { IsPlain = true };
    readonly Label textUserId = new(style: Lettering.Text);

    protected override Widget Build()
    {
        var version = Value(
            "icons/info",
            "Version",
            new Label(style: Lettering.Text) { Text = $"v{GameVersion.GetVersion()}" }
        );
#if DEVELOPER
        version.Add(new DeveloperDoor(version));
#endif
        return new Panel("GameData", close: ButtonClose, width: ScreenOptions.PanelWidth)
        {
            Value("icons/people", "PlayerName", textUsername),
            Value("icons/card", "PlayerId", textUserId),
            version,
            new ListRow("icons/gift", "PromoCode", Screens.Open<ScreenPromocode>),
            new ListRow("icons/treasure_map", "Downloads", Screens.Open<ScreenDownloads>),
            new ListRow("icons/mail", "YourData", Screens.Open<ScreenYourData>),
        };
    }

    static Well Value(
        [ContentName(ContentKind.Picture)] string icon,
        [ContentName(ContentKind.Text)] string name,
        Label value
    ) => new Well(padding: 12) { new Image(icon), new Label(name, Lettering.Bold.FromStart()).Growing(), value }.Read();

    public override void Show(float delay)
    {
        var account = AccountManager.Instance;
        textUsername.Text = account.AlreadySignup ? account.Username : "–";
        textUserId.Text = account.AlreadySignup ? account.UserIdBase36 : "–";
        base.Show(delay);
    }
}
