using Velmora.UI;

namespace Velmora.Races;

/// <summary>Shows how long the race still goes on. Once it is over, the row disappears.</summary>
sealed class EndsIn : Row
{
    readonly SharedText time;

    public EndsIn(SharedText time)
        : base(gap: 4)
    {
        this.time = time;
        Add(new Label("EndsIn", Lettering.Note.FromStart()));
        Add(new Label(style: Lettering.Bold).Follow(time));
        this.Read();
        time.Changed += Show;
        Show();
    }

    void Show() => IsActiveItself = time.Text != "";
}
