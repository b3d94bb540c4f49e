using Velmora.Characters;
using Velmora.House;
using Velmora.Journal;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// Asks now and then whether the player wants to invite a friend, and copies an invitation: his postcard with a text.
/// The first one brings the friendship gift, and then the question doesn't come again.
/// </summary>
public sealed class ScreenZentropAd : Screen<ScreenZentropAd>
{
    /// <summary>The question comes no earlier than on this day of the gift calendar.</summary>
    const int FirstDay = 3;

    /// <summary>How often the question comes before the game gives up.</summary>
    const int MostTimes = 10;
    const float GiftSeconds = 1;
    const float CupSeconds = 0.5f;
    const float MeadowHeight = 124;

    readonly HeroPreview hero = new();
    readonly HeroPreview friend = new();
    readonly Label question = new(style: Lettering.Bold);
    Widget gifts = null!;
    bool isCopying;

    /// <summary>Whether the question has come since the game was started. Once is enough.</summary>
    bool alreadyShowInThisSession;

    protected override bool ComesUnasked => true;

    /// <summary>Keys begin on the close button, so that a hasty press only closes the screen.</summary>
    public override Widget? FirstForKeys => contentScreen.Find<Button>("Close");

    static SaveManager Save => SaveManager.Instance;
    static FriendshipGift Gift => FriendshipGift.Instance;

    protected override Widget Build() =>
        new Panel("BringAFriend", Tone.Meadow, close: ButtonClose, width: 288)
        {
            new Widget
            {
                new Image("panels/plate").Fill(),
                new Widget
                {
                    new Meadow(edge: 60, zoom: 2).Fill(),
                    hero.At(Anchor.Bottom, -44, 10),
                    friend.At(Anchor.Bottom, 44, 10),
                }
                    .Fill(4)
                    .Clipping(),
            }.High(MeadowHeight),
            question,
            new Well(gap: 8, padding: (10, 6))
            {
                new Label("ForTheFirstOne", Lettering.Text.FromStart()).Growing(),
                GiftSlot(FriendshipGift.Shirt.iconSprite),
                GiftSlot(FriendshipGift.Cup.iconSprite),
            }.In(out gifts),
            new MainButton("CopyInvitation", ButtonDownload),
        };

    static Image GiftSlot(string icon) => new Image("panels/slot") { new Image(icon).At(Anchor.Center) }.Sized(48, 48);

    /// <summary>
    /// Asks the question after the player has looked at his daily gift, but not too early or too often.
    /// </summary>
    public void OpenAfterGift(int day)
    {
        if (
            day < FirstDay
            || alreadyShowInThisSession
            || Save.AlreadyGotZentropReward
            || Save.QtyZentropAds >= MostTimes
        )
            return;
        alreadyShowInThisSession = true;
        Screens.StartRoutine(OpenWhenHeroRests());
    }

    IEnumerator<Wait> OpenWhenHeroRests()
    {
        yield return Rests.Instance.Next;
        Save.QtyZentropAds++;
        Screens.ShowUnasked(this);
    }

    public override void Show(float delay)
    {
        var heroes = PlayerAvatarManager.Instance;
        hero.ShowOwn();
        friend.SetAvatar(heroes.playerAvatarList.First(other => other.figure != heroes.currentAvatar.figure));
        friend.Wear(PlayerEquipment.Category.Shirt, FriendshipGift.Shirt);
        question.Say("InviteQuestion");
        gifts.IsActiveItself = !Save.AlreadyGotZentropReward;
        base.Show(delay);
    }

    // ---- The invitation

    /// <summary>
    /// Copies the invitation. The gift for the first one belongs to the player from now on, whatever he does next.
    /// </summary>
    public void ButtonDownload()
    {
        if (Screens.Animating || isCopying)
            return;
        isCopying = true;
        Screens.StartRoutine(CopyInvitation());
        if (Save.AlreadyGotZentropReward || Save.HavePendingZentropReward)
            return;
        Save.HavePendingZentropReward = true;
        AnalyticsManager.LogEvent("downloaded_zentrop");
        Screens.StartRoutine(GiveFirstReward());
    }

    IEnumerator<Wait> CopyInvitation()
    {
        Snapshot? card = null;
        yield return Wait.Until(Sharer.Instance.Take(static () => Postcard.OfHero(""), taken => card = taken));
        var words = Game.Texts.Format("Invitation", Addresses.Instance.Page);
        question.Say(card!.TryCopy(Game.Input.Clipboard, words) ? "CardCopied" : "CardNotCopied");
        isCopying = false;
    }

    /// <summary>
    /// Gives the shirt, and then the cup. The player may have closed the screen meanwhile, so it waits until the hero
    /// isn't on his way.
    /// </summary>
    IEnumerator<Wait> GiveFirstReward()
    {
        yield return Wait.RealSeconds(GiftSeconds);
        Gift.GiveShirt();
        yield return Wait.Until(static () => !LocationManager.Instance.IsOnTheWay);
        gifts.IsActiveItself = false;
        ScreenItemEarned.Instance.Set(FriendshipGift.Shirt, () => Screens.StartRoutine(GiveSecondReward()));
        Screens.ShowUpon(ScreenItemEarned.Instance);
    }

    IEnumerator<Wait> GiveSecondReward()
    {
        Gift.GiveCup();
        yield return Wait.RealSeconds(CupSeconds);
        ScreenItemEarned.Instance.Set(FriendshipGift.Cup, methodAfterSkip: null);
        Screens.ShowUpon(ScreenItemEarned.Instance);
    }
}
