namespace Velmora.UI;

/// <summary>A list over the screen, from which the player takes one option.</summary>
public sealed class ScreenChoice : Screen<ScreenChoice>
{
    LongList rows = null!;

    public void Ask(IReadOnlyList<string> options, int chosen, Action<int> choose)
    {
        rows.Clear();
        foreach (var choice in Enumerable.Range(0, options.Count))
            rows.Add(new Button(options[choice], () => Choose(choice)) { IsChosen = choice == chosen });
        Screens.ShowUpon(this, logScreen: false);

        void Choose(int choice)
        {
            if (!Screens.IsScreenOpen(this))
                return;
            Screens.Hide(this);
            choose(choice);
        }
    }

    public override void Back() => ButtonClose();

    protected override Widget Build()
    {
        imageBlackMask.Clicked += ButtonClose;
        return new Panel(width: 240) { new LongList(new Column(gap: 4), hasSheet: false).In(out rows) };
    }
}
