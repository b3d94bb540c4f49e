using Velmora.Engine;
using Velmora.Play;

namespace Velmora.Tools.Maps.Players;

/// <summary>Runs a race again by the game's keys, as they were pressed when it was recorded.</summary>
static class RunByKeys
{
    /// <param name="step">Lets one step of the game pass.</param>
    public static void Play(Recording run, Action step)
    {
        Key? held = null;
        foreach (var order in run.Play())
        {
            // An order without a direction says that the player still presses the last key.
            Hold(
                !order.IsHeld ? null
                : order.Way is { } way and not Direction.None ? ArrowKeys.Of(way)
                : held
            );
            step();
        }
        Hold(null);
        step();

        void Hold(Key? key)
        {
            if (key == held)
                return;
            // The new key goes down first, as on a real keyboard: if the last one went up before, the hero would stop.
            if (key is { } down)
                Game.Current.Input.PostKey(down, isDown: true);
            if (held is { } up)
                Game.Current.Input.PostKey(up, isDown: false);
            held = key;
        }
    }
}
