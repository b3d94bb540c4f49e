using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// What the boost does for the hero, and the buttons that add a portion of time: for a film, for gems, and once for
/// free.
/// </summary>
sealed class BoostOffer
{
    /// <summary>The height of a button. The smallest window has no room for more.</summary>
    const float PortionHeight = 40;
    const float PortionGap = 8;

    readonly Label span = new(style: Lettering.Note.FromStart());
    readonly Widget fullHeart;
    readonly Widget emptyHeart;
    readonly Widget buttonsBoost;

    /// <param name="addForFilm">Called when the player wants to watch a film for a portion.</param>
    /// <param name="addForGems">Called when he wants to pay gems for it.</param>
    /// <param name="addForFree">Called when he takes the free one.</param>
    public BoostOffer(Action addForFilm, Action addForGems, Action addForFree)
    {
        View = new Column(gap: 8, along: Align.Center)
        {
            new Column(gap: 6)
            {
                span,
                About("icons/heart_gold", "BoostHeart").In(out fullHeart),
                About("icons/heart_gold_empty", "BoostHeartEmpty").In(out emptyHeart),
                About("icons/star", "BoostExperience"),
                About("icons/gift", "BoostRewards"),
            },
            new Column(gap: PortionGap)
            {
                Portion(Tone.Sky, addForFilm, "icons/tv", new KeyWords("WatchVideo")).ForGood().In(out var forFilm),
                Portion(
                        Tone.Gold,
                        addForGems,
                        "icons/gem",
                        new KeyWords(style: Lettering.Key.Large()) { Number = HealthBoostManager.priceGemsToAdd }
                    )
                    .ForGood(),
            }.In(out buttonsBoost),
            // The free portion is as high as both buttons that it replaces, so that the close button stays in place.
            Portion(Tone.Meadow, addForFree, "icons/gift", new KeyWords("Free"))
                .High(2 * PortionHeight + PortionGap)
                .Hidden()
                .In(out var forFree),
        };
        ForFilm = forFilm;
        ForFree = forFree;
    }

    public Column View { get; }
    public Button ForFilm { get; }
    public Button ForFree { get; }

    /// <summary>Whether the next portion is a present. Then nothing else is offered.</summary>
    public bool IsFree => ForFree.IsActiveItself;

    static HealthBoostManager Boost => HealthBoostManager.Instance;

    /// <summary>Makes the next portion a present, or offers it for a film or gems again.</summary>
    public void SetEnableFreeBoost(bool enabled)
    {
        ForFree.IsActiveItself = enabled;
        buttonsBoost.IsActiveItself = !enabled;
    }

    /// <summary>Says how the additional heart would come now.</summary>
    public void Show()
    {
        fullHeart.IsActiveItself = Boost.FillsHeart;
        emptyHeart.IsActiveItself = !Boost.FillsHeart;
        SaySpan();
    }

    /// <summary>Says how long a portion lasts, or that the last boost has just ended.</summary>
    public void SaySpan() => span.Say(Boost.HasEnded ? "BoostOver" : "BoostSpan", HealthBoostManager.minutesToAdd);

    static Row About([ContentName(ContentKind.Picture)] string icon, [ContentName(ContentKind.Text)] string words) =>
        new Row(gap: 8, along: Align.Center)
        {
            new Widget { new Image(icon) }.Sized(22, 18),
            new Label(words, Lettering.Text.FromStart()).Growing(),
        }.Read();

    /// <summary>Makes a button with the added minutes and their price.</summary>
    static Button Portion(Tone tone, Action click, [ContentName(ContentKind.Picture)] string icon, Label price)
    {
        var minutes = new KeyWords(style: Lettering.Key.FromStart());
        minutes.Say("MinutesToAdd", HealthBoostManager.minutesToAdd);
        return new Button(null, click, tone)
        {
            new Row(gap: 6, along: Align.Center) { minutes.Growing(), new Image(icon), price }
                .Growing()
                .Read(),
        }.High(PortionHeight);
    }
}
