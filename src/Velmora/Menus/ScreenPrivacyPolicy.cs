using Velmora.Services;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>Asks once, before anything else, whether the player agrees to how his data is treated.</summary>
public sealed class ScreenPrivacyPolicy : Screen<ScreenPrivacyPolicy>
{
    MainButton accept = null!;

    protected override Widget Build() =>
        new Panel("PrivacyTitle", Tone.Meadow, gap: 12)
        {
            new Speech(Host, new Label("PrivacyQuestion", Lettering.Text)),
            new Button("PrivacyRead", ButtonPrivacyPolicy, Tone.Cream),
            new MainButton("PrivacyAccept", ButtonAccept).In(out accept),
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
        // Whoever has read it goes on with the next key, instead of reading it again.
        if (Game.Canvas.Focus.Current is not null)
            Game.Canvas.Focus.Show(accept);
        if (Addresses.Instance.PrivacyPolicy is { Length: > 0 } page)
            Links.Instance.Open(page);
        else
            ScreenPopup.Instance.ShowPopupOk("PrivacyTitle", "PrivacyPolicy");
    }
}
