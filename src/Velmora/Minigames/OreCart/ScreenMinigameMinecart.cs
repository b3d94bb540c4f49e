using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>The screen over the ore cart's game: the time that is left, and the number of each ore.</summary>
public sealed class ScreenMinigameMinecart : Screen<ScreenMinigameMinecart>
{
    const float PopSeconds = 0.1f;

    static readonly string[] ores = ["ores/bronze", "ores/silver", "ores/gold", "ores/crystal"];

    readonly GoldFigures textTimeRemaining = new();
    readonly Label[] textsOres = [.. ores.Select(static _ => new Label(style: Lettering.Plate))];

    public override bool LetsPlayerWalk => true;

    protected override Widget Build()
    {
        var counters = new Plate(gap: 6);
        foreach (var (i, label) in textsOres.Index())
        {
            counters.Add(new Image(ores[i]));
            counters.Add(label.Wide(16));
        }
        return new Widget
        {
            new Column(gap: 6, across: Align.Center) { textTimeRemaining, counters }.At(Anchor.Top, 0, -34),
        }.Fill();
    }

    internal void Begin(int seconds)
    {
        UpdateTimeRemainingLabel(seconds);
        foreach (var label in textsOres)
            label.Number = 0;
    }

    public void UpdateTimeRemainingLabel(int seconds)
    {
        textTimeRemaining.Show(string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}"));
        Pop(textTimeRemaining);
    }

    public void UpdateOreLabel(int index, int qty)
    {
        textsOres[index].Number = qty;
        Pop(textsOres[index]);
    }

    static void Pop(Widget counter)
    {
        counter.KillTweens();
        counter.LocalScale = Vector2.One;
        counter.ScaleTo(1.3f, PopSeconds).Ease(Ease.InOutBack).Repeat(Loop.Yoyo, 2);
    }
}
