using Velmora.Engine;

namespace Velmora.Bench;

/// <summary>
/// Keeps the hero walking: holds one direction key after another, and after the last one begins again.
/// </summary>
/// <param name="duration">How long each key is held, in steps or frames, as the caller counts them.</param>
sealed class WalkingKeys(Game game, int duration, params Key[] keys)
{
    /// <summary>Changes to the next key if its time has come.</summary>
    /// <param name="moment">The number of the present step or frame.</param>
    public void Press(int moment)
    {
        if (moment % duration != 0)
            return;
        var next = moment / duration;
        game.Input.PostKey(keys[(next + keys.Length - 1) % keys.Length], isDown: false);
        game.Input.PostKey(keys[next % keys.Length], isDown: true);
    }
}
