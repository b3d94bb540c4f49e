using Velmora.Services;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>Asks once, before anything else, whether the player agrees to how his data is treated.</summary>
public sealed class ScreenPrivacyPolicy : Screen<ScreenPrivacyPolicy>
{
    protected override Widget Build() =>
        new Panel("PrivacyTitle", Tone.Meadow, gap: 12)
        {
            new Label("PrivacyQuestion", Lettering.Text),
            new Button("PrivacyRead", ButtonPrivacyPolicy, Tone.Cream),
            new MainButton("PrivacyAccept", ButtonAccept),
        };

    /// <summary>Accepts and goes on. Escape isn't an answer.</summary>
    public void ButtonAccept()
    {
        var loading = LoadingManager.Instance;
        if (loading.AcceptedPrivacyPolicy)
            return;
        loading.AcceptedPrivacyPolicy = true;
        Screens.Hide(this);
        loading.StartLoadingScene();
    }

    /// <summary>Opens the privacy policy on its own web page, if there is one, otherwise in a pop-up.</summary>
    public void ButtonPrivacyPolicy()
    {
        if (Addresses.Instance.PrivacyPolicy is { Length: > 0 } page)
            Links.Instance.Open(page);
        else
            ScreenPopup.Instance.ShowPopupOk("PrivacyTitle", "PrivacyPolicy");
    }
}
