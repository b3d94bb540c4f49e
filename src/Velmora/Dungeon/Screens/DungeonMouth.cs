namespace Velmora.Dungeon;

/// <summary>The banner of the dungeon's screen: its entrance from nearby, lit by today's depth.</summary>
sealed class DungeonMouth : Widget
{
    /// <summary>How far beside the steps somebody watches from the dark, and how high, in units.</summary>
    static readonly Vector2 watcherPlace = new(-93, -20);

    readonly Image picture;

    public DungeonMouth()
    {
        var eyes = new Image();
        eyes.Add(new Animator("dungeon_mouth") { IsInRealTime = true });
        Add(
            new Widget
            {
                new Image().At(Anchor.Center).In(out picture),
                eyes.At(Anchor.Center, watcherPlace.X, watcherPlace.Y),
            }
                .Fill()
                .Clipping()
        );
        Add(new Image("panels/picture_frame").Fill(-3));
        this.High(88);
    }

    public void Show(int depth) => picture.Picture = Game.Pictures[$"dungeon_mouth/{depth}"];
}
