using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// The button with the relic of the week, the orbs that the player has found for it, and the time left.
/// </summary>
sealed class RelicKey
{
    readonly Image imageCurrentRelic = new();
    readonly Image contentRelicCollected = new("panels/done");
    readonly Label textRelic = new(style: Lettering.Bold.FromStart());
    readonly Image[] orbs =
    [
        .. Enumerable.Range(0, DungeonRelic.qtyCollectibleDungeonRelicMax).Select(static _ => new Image()),
    ];
    readonly Label textTitleTimeRemainingRelic = new(style: Lettering.Note);
    readonly Widget goesToRelic = new Onwards();

    public RelicKey(Action open)
    {
        var found = new Row(gap: 3);
        foreach (var orb in orbs)
            found.Add(orb);
        var timeLeft = new Label(style: Lettering.Bold) { MaxLines = 1 }.Follow(
            SharedCounters.Instance.DungeonWeeklyRelicReset
        );
        View = new Pressable(open)
        {
            new Image("panels/button-cream").Fill(),
            new Row(gap: 10, padding: new Insets(10, 2, 10, 6))
            {
                new Widget { imageCurrentRelic, contentRelicCollected.At(Anchor.BottomRight) }.Sized(52, 52),
                new Column(gap: 3, along: Align.Center)
                {
                    textRelic,
                    found.Read(),
                    new Row(gap: 4) { textTitleTimeRemainingRelic, timeLeft }.Read(),
                }.Growing(),
            }
                .Fill()
                .Read(),
            ScreenDungeon.InCorner(goesToRelic),
        }
            .High(64)
            .Named("Relic");
    }

    public Pressable View { get; }

    public void Show(DungeonRelic relic)
    {
        imageCurrentRelic.Picture = Game.Current.Pictures[$"relics/{relic.CurrentRelicDecoration.art}"];
        for (var i = 0; i < orbs.Length; i++)
            orbs[i].Picture = Game.Current.Pictures[i < relic.Orbs ? "relic_orb/orb" : "relics/slot-small"];
        textRelic.Say(DungeonRelic.Name);
        textTitleTimeRemainingRelic.Say(relic.RelicAlreadyCollected ? "NextIn" : "ExpiresIn");
        contentRelicCollected.IsActiveItself = relic.RelicAlreadyCollected;
        goesToRelic.IsActiveItself = !relic.RelicAlreadyCollected;
    }
}
