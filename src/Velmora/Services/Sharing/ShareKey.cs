using Velmora.UI;

namespace Velmora.Services;

/// <summary>A button that opens a postcard, and shows how many coins sharing it earns.</summary>
public sealed class ShareKey : Button
{
    const float WidthWithoutCoins = 38;

    readonly Widget coins;

    public ShareKey(Action share, int reward)
        : base(null, share, Tone.Sky, "icons/sign-share")
    {
        Add(
            new Row(gap: 3)
            {
                new KeyWords() { Text = $"+{reward}" },
                new Image("icons/coin"),
            }.In(out coins)
        );
        this.High(36);
    }

    /// <summary>Whether sharing still earns coins: it does so only once.</summary>
    public bool Pays
    {
        get => coins.IsActiveItself;
        set
        {
            coins.IsActiveItself = value;
            Width = value ? float.NaN : WidthWithoutCoins;
        }
    }
}
