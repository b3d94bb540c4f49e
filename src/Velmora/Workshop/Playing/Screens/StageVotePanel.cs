using Velmora.UI;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>The panel that asks the player how a stage was.</summary>
sealed class StageVotePanel
{
    readonly Button buttonSkip;

    /// <param name="vote">Called with the player's answer.</param>
    /// <param name="skip">Called when he goes on without one.</param>
    public StageVotePanel(Action<StageLabel> vote, Action skip)
    {
        var faces = new Grid(columns: 4, gap: 6, leastWidth: 90);
        foreach (var label in Enum.GetValues<StageLabel>())
            faces.Add(new VoteKey(label, () => vote(label)));
        View = new Panel("StageComplete", Tone.Meadow, width: 288, widest: 460, gap: 12)
        {
            new Label("HowWasIt", Lettering.Bold),
            faces,
            new Button("Skip", skip, Tone.Cream).In(out buttonSkip),
        }.At(Anchor.Center);
    }

    public Panel View { get; }

    /// <summary>The button on which a hasty press doesn't vote.</summary>
    public Widget FirstForKeys => buttonSkip;

    /// <summary>A button with a face, which votes for how the stage was.</summary>
    sealed class VoteKey : Button
    {
        public VoteKey(StageLabel label, Action vote)
            : base(null, vote, Tone.Cream)
        {
            var face = new Image($"votes/{label.ToString().ToLowerInvariant()}-1");
            face.Add(new Animator("votes") { IsInRealTime = true });
            face.Get<Animator>()!.Play(label.ToString().ToLowerInvariant());
            Add(
                new Column(gap: 8, across: Align.Center, along: Align.Center)
                {
                    new Widget { face }.Sized(56, 52),
                    new KeyWords($"Vote{label}"),
                }
            );
            this.High(104).ForGood();
            Name = label.ToString();
        }
    }
}
