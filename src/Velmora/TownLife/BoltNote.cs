using Velmora.Engine.Text;

namespace Velmora.TownLife;

/// <summary>A lock and what opens it, where somebody would else find a place.</summary>
public sealed class BoltNote : Column
{
    readonly Label opens;

    public BoltNote(TextStyle words)
        : base(gap: 3, across: Align.Center, along: Align.Center)
    {
        Add(new Image("icons/lock"));
        Add(opens = new Label(style: words) { MaxLines = 3 });
    }

    /// <summary>Nothing is seen of it where nothing is closed.</summary>
    public void Show(Bolt? bolt)
    {
        IsActiveItself = bolt is not null;
        if (bolt is not null)
            opens.Say(bolt.Words, bolt.Values);
    }
}
