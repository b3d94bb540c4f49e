using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>A card for a place in the town. A closed place is dark, with a lock and what opens it.</summary>
sealed class TownCard : Pressable
{
    const float ClosedAlpha = 0.2f;

    /// <summary>The part of the card above the place's name.</summary>
    static readonly Insets aboveName = new(4, 4, 4, 24);

    readonly Widget picture;
    readonly BoltNote note = new(Lettering.Note);
    readonly Action go;

    public TownCard(
        [ContentName(ContentKind.Picture)] string picture,
        [ContentName(ContentKind.Text)] string name,
        Action go
    )
    {
        this.go = go;
        Clicked += Press;
        Add(new Image("panels/slot").Fill());
        Add(
            this.picture = new Widget { new Image(picture).At(Anchor.Center) }
                .Fill(aboveName)
                .Clipping()
        );
        Add(note.Fill(aboveName));
        Add(new Label(name, Lettering.Note) { MaxLines = 1 }.FillBottom((1, 5)));
        this.High(88);
        ShowBolt();
    }

    /// <summary>Returns the keeper of the place; null for a place that anybody may enter.</summary>
    public Func<Gatekeeper>? Keeper { get; set; }

    /// <summary>Shows whether the place is open, and otherwise what opens it.</summary>
    public void ShowBolt()
    {
        var bolt = Keeper?.Invoke().Bolt;
        note.Show(bolt);
        picture.Alpha = bolt is null ? 1 : ClosedAlpha;
    }

    void Press()
    {
        if (Keeper?.Invoke() is { Bolt: not null } keeper)
            keeper.Refuse();
        else
            go();
    }
}
