using Velmora.Characters;
using Velmora.Online;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>
/// The result of the duel that the player has just answered, and the coins for it. It opens by itself.
/// </summary>
public sealed class ScreenMinigameEnd : Screen<ScreenMinigameEnd>
{
    readonly Side me = new("duels/lantern-mine", "#1bc9fc", "#2b99e7");
    readonly Side other = new("duels/lantern-rival", "#e74856", "#b21853");
    readonly Label reward = new(style: Lettering.Bold.Large());
    readonly Label score = new(style: Lettering.Bold with { Scale = 3 });

    /// <summary>
    /// The winner's rays. They end within the panel's width, so that they are only seen above the ribbon.
    /// </summary>
    readonly Rays rays = new(reach: 130);
    Panel panel = null!;
    Button buttonBack = null!;
    int owed;

    public override Widget FirstForKeys => buttonBack;
    protected override bool HidesHud => true;
    protected override bool ComesUnasked => true;

    protected override Widget Build()
    {
        var content = new Widget
        {
            new Panel("Victory", Tone.Gold, close: ButtonClose, gap: 10)
            {
                new Row(gap: 6, along: Align.Center) { me, score.Growing(), other },
                new Well(padding: (10, 6))
                {
                    new Label("YourPrize", Lettering.Text.FromStart()).Growing(),
                    new Image("icons/coin"),
                    reward,
                }.Read(),
                new MainButton("PlayAgain", Matchmaker.Instance.PlayAgain, icon: "icons/ticket").ForGood(),
                new Button("BackToDuels", ButtonBack, Tone.Cream).In(out buttonBack),
            }
                .At(Anchor.Center)
                .In(out panel),
        }.Fill();
        panel.Add(rays.At(Anchor.Top, 0, -20).Floating());
        rays.SiblingIndex = 0;
        return content;
    }

    public void Set(MatchInfo match)
    {
        var (lanterns, others) = DuelJudge.Score(match);
        var avatar = PlayerAvatarManager.Instance.currentAvatar.id;
        me.Show(Game.Texts["You"], AccountManager.Instance.UserId, avatar, lanterns);
        other.Show(match.opponentUsername, match.opponentId, match.opponentAvatarId, others);
        score.Text = string.Create(CultureInfo.InvariantCulture, $"{lanterns}:{others}");
        owed = MinigamesManager.RewardOf(match.IsWon);
        reward.Text = string.Create(CultureInfo.InvariantCulture, $"+{owed}");
        rays.IsActiveItself = match.IsWon;
        panel.Ribbon!.Tone = match.IsWon ? Tone.Gold : Tone.Ink;
        panel.Ribbon.Label.Say(match.IsWon ? "Victory" : "Defeat");
    }

    public override void Show(float delay)
    {
        base.Show(delay);
        ScreenInfoAboveUI.Instance.ShowMinigameTickets();
    }

    public override void Hide()
    {
        base.Hide();
        ScreenInfoAboveUI.Instance.minigameTickets.Hide();
    }

    /// <summary>Shows the coins flying to the counter. They belong to the player already.</summary>
    protected override void EndShow() => MinigamesManager.Instance.CollectRewards(owed);

    public void ButtonBack()
    {
        if (Screens.Animating)
            return;
        Screens.Hide(this);
        Screens.Open<ScreenMinigame>();
    }

    public override void ButtonClose()
    {
        if (Screens.Animating)
            return;
        base.ButtonClose();
        Matchmaker.LeaveArena();
    }

    /// <summary>One of the two duellists, with a lantern for each round that he has won.</summary>
    sealed class Side : Column
    {
        readonly string lantern;
        readonly AvatarIcon portrait;
        readonly PlayerLabel textUsername = new(Lettering.Bold);
        readonly Image[] lanterns = [.. Enumerable.Range(0, RoundInfo.qtyRounds).Select(static _ => new Image())];

        /// <param name="lit">
        /// The colour behind the head, as that of the lanterns, so that two equal heads are told apart.
        /// </param>
        /// <param name="shaded">The colour of the ground's shaded edge.</param>
        public Side([ContentName(ContentKind.Picture)] string lantern, string lit, string shaded)
            : base(gap: 5, across: Align.Center)
        {
            this.lantern = lantern;
            portrait = new(isLarge: true)
            {
                Behind = ColorSwapColors.Of([
                    new(Color.Parse("#c0e9d6"), Color.Parse(lit)),
                    new(Color.Parse("#abdbd3"), Color.Parse(shaded)),
                ]),
            };
            Add(portrait);
            Add(textUsername);
            var row = new Row(gap: 2);
            foreach (var image in lanterns)
                row.Add(image);
            Add(row);
            this.Wide(104);
        }

        public void Show(string username, int playerId, int avatarId, int score)
        {
            portrait.ShowOther(avatarId);
            textUsername.Show(playerId, username);
            for (var i = 0; i < lanterns.Length; i++)
                lanterns[i].Picture = Game.Pictures[i < score ? lantern : "duels/lantern-dark"];
        }
    }
}
