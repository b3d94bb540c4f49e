using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// A world that the player can't enter yet, by night: he sees who waits at the end of the way, and reads what opens it.
/// </summary>
sealed class ClosedWorld : Widget
{
    const float Rim = 4;

    /// <summary>The part of the strip that the boss leaves free for the words.</summary>
    const float WordsWidth = 140;

    readonly Image view = new Image().At(Anchor.Center);
    readonly BoltNote opens = new(Lettering.Plate);

    public ClosedWorld()
    {
        Add(new Image("panels/tray").Fill());
        Add(
            new Widget { view }
                .Fill(Rim)
                .Clipping()
        );
        Add(opens.At(Anchor.Left, 2 * Rim, 0).Wide(WordsWidth));
    }

    /// <param name="bolt">What keeps the world closed; null if it is open.</param>
    public void Show(Bolt? bolt, int world)
    {
        IsActiveItself = bolt is not null;
        opens.Show(bolt);
        if (bolt is not null)
            view.Picture = Game.Pictures[$"world_trails/{Worlds.At(world).Name.ToLowerInvariant()}-closed"];
    }
}
