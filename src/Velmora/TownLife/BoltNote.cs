using Velmora.Engine.Text;

namespace Velmora.TownLife;

/// <summary>A lock with the text that says what opens a place.</summary>
public sealed class BoltNote : Column
{
    readonly Label opens;

    public BoltNote(TextStyle words)
        : base(gap: 3, across: Align.Center, along: Align.Center)
    {
        Add(new Image("icons/lock"));
        Add(opens = new Label(style: words) { MaxLines = 3 });
    }

    /// <summary>Shows what opens the place; nothing if it is open.</summary>
    public void Show(Bolt? bolt)
    {
        IsActiveItself = bolt is not null;
        if (bolt is not null)
            opens.Say(bolt.Words, bolt.Values);
    }
}
