namespace Velmora.UI;

/// <summary>A boss's health, with one piece for each hit that the boss can take.</summary>
public sealed class BossPlate : Plate
{
    readonly List<Image> pieces = [];
    readonly Picture full = Game.Current.Pictures["hud/boss_piece"];
    readonly Picture lost = Game.Current.Pictures["hud/boss_piece-lost"];

    public BossPlate()
        : base(gap: 1, padding: new Insets(20, 4, 5, 4))
    {
        this.High(18);
        Add(new Image("icons/skull").At(Anchor.Left).Floating());
    }

    /// <summary>Makes room for this many hits.</summary>
    public void Set(int hp)
    {
        foreach (var piece in pieces)
            piece.Destroy();
        pieces.Clear();
        for (var i = 0; i < hp; i++)
        {
            pieces.Add(new Image(lost));
            Add(pieces[i]);
        }
    }

    /// <param name="share">The health that is left, as a share of the full health.</param>
    public void Fill(float share)
    {
        for (var i = 0; i < pieces.Count; i++)
            pieces[i].Picture = i < MathF.Round(share * pieces.Count) ? full : lost;
    }
}
