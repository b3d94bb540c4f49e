using Velmora.Online;
using Velmora.UI;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>
/// The votes for a stage that was just played, a card for each face. The player's own is golden, or the one with most
/// votes if he voted another time. The cards are hidden until there are votes.
/// </summary>
sealed class VoteCards : Row
{
    readonly List<Card> cards = [.. Enum.GetNames<StageLabel>().Select(name => new Card(name))];

    public VoteCards()
        : base(gap: 6, across: Align.Fill)
    {
        foreach (var card in cards)
            Add(card.Growing());
    }

    /// <summary>Whether the cards leave out their bars, because the window is low.</summary>
    public bool IsLow
    {
        set => cards.ForEach(card => card.IsLow = value);
    }

    public void Show(WorkshopStageData stage, StageLabel? own)
    {
        var votes = stage.labelsVotes;
        IsActiveItself = votes.Max() > 0;
        foreach (var (index, card) in cards.Index())
            card.Show(stage.GetLabelPercent(index), own is null ? votes[index] == votes.Max() : index == (int)own);
    }

    sealed class Card : Widget
    {
        const float UsualHeight = 96;
        const float LowHeight = 72;

        readonly Image ground = new();
        readonly Label percent = new(style: Lettering.Bold);
        readonly Bar share = new() { IsOnPaper = true };

        public Card(string label)
        {
            var face = new Image($"votes/{label.ToLowerInvariant()}-1");
            Add(ground.Fill());
            Add(
                new Column(gap: 4, across: Align.Fill, along: Align.Center)
                {
                    new Widget { face.At(Anchor.Center) }.High(46),
                    percent,
                    share,
                }.Fill(6)
            );
        }

        public bool IsLow
        {
            set
            {
                share.IsActiveItself = !value;
                this.High(value ? LowHeight : UsualHeight);
            }
        }

        public void Show(int votes, bool isMarked)
        {
            ground.Picture = Game.Pictures[isMarked ? "panels/slot-chosen" : "panels/slot"];
            percent.Text = $"{votes}%";
            share.Tone = isMarked ? Tone.Gold : Tone.Plum;
            share.Share = votes / 100f;
        }
    }
}
