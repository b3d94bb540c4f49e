using Velmora.World.Landscapes;

namespace Velmora.Minigames;

/// <summary>
/// A column down which notes fall: a string over a band of light, and the pad at its end. Whoever catches a note there
/// makes the string tremble and the pad light up.
/// </summary>
sealed class Lane : Component
{
    const float LitSeconds = 0.15f;
    const float FadeSeconds = 0.2f;
    const float TremblingSeconds = 0.04f;

    /// <summary>The middle of the ring above the cell's, and of the large star above the player's head, in tiles.</summary>
    const float RingHeight = 0.4f;

    /// <inheritdoc cref="RingHeight"/>
    const float StarHeight = 0.2f;

    /// <summary>How often the string swings; an even number brings it to rest where it was.</summary>
    const int Swings = 8;

    string color = "";
    Vector2Int end;
    TileMap cord = null!;
    Sprite light = null!;

    /// <param name="end">The cell of the pad.</param>
    public static Lane Lay(SceneObject place, Vector2Int end)
    {
        var thing = place.AddChild("Lane");
        thing.LocalPosition = Landscape.Lift;
        var lane = thing.Add(new Lane { color = Note.ColorOf(end.x), end = end });
        lane.Lay();
        return lane;
    }

    void Lay()
    {
        var ground = Object.Add(new TileMap { Order = Layout.OnFloor });
        cord = Object.AddChild("String").Add(new TileMap { Order = Layout.OnFloor });
        for (var row = Note.FirstRow; row < end.y; row++)
        {
            ground.Lay(Game.Pictures[$"falling_note/lane-{color}"], end.x, row);
            cord.Lay(Game.Pictures[$"falling_note/string-{color}"], end.x, row);
        }
        ground.Lay(Game.Pictures[$"falling_note/socket-{color}"], end.x, end.y);
        ground.Lay(Game.Pictures[$"falling_note/pad-{color}"], end.x, end.y);
        cord.Lay(Game.Pictures[$"falling_note/string-end-{color}"], end.x, end.y);
        var pad = Object.AddChild("Light");
        pad.LocalPosition = end.Centre;
        light = pad.Add(new Sprite($"falling_note/pad-{color}-lit") { Order = Layout.OnFloor, Alpha = 0 });
    }

    public void Ring()
    {
        light.KillTweens();
        light.Alpha = 1;
        light.FadeTo(0, FadeSeconds).Delay(LitSeconds);
        cord.Object.KillTweens();
        cord.Object.LocalPosition = default;
        cord.Object.MoveLocalTo(new Vector2(1f / Frame.ArtPixels, 0), TremblingSeconds).Repeat(Loop.Yoyo, Swings);
        // The ring spreads behind the player, and stars crown his head, so that his face stays visible.
        Burst($"Ring-{color}", RingHeight, order: -1);
        Burst("Star", Note.CatchHeight + StarHeight, order: 9);
        Burst($"Sparks-{color}", Note.CatchHeight, order: 10);
    }

    void Burst(string effect, float height, int order) =>
        Particles.Burst(
            $"falling_note/{effect}",
            Object,
            end.Centre + new Vector2(0, height),
            Extensions.GetSortingOrder(end.y) + order
        );
}
