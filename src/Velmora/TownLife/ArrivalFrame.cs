using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.TownLife;

/// <summary>
/// A golden frame that closes around the hero when he arrives in the town, and stays until he sets off. Among so many
/// dogs and cats a player has to look for his own.
/// </summary>
static class ArrivalFrame
{
    /// <summary>The frame begins this many times as large, so that it is seen from the corner of an eye.</summary>
    const float FirstScale = 5;

    /// <summary>The frame ends around the whole hero. On his cell alone he would hide it.</summary>
    const float LastScale = 1.5f;
    const float CloseSeconds = 0.6f;
    const float FadeSeconds = 0.2f;

    /// <summary>After this time the player must have found his hero.</summary>
    const float ShownSeconds = 3;

    static readonly Color gold = Color.Parse("#ffd23e");

    static Player Hero => GameManager.Instance.player;

    public static IEnumerator<Wait> Show(Town town)
    {
        yield return Wait.Until(static () =>
            InputManager.Instance.detectionEnabled
            && !LocationManager.Instance.IsOnTheWay
            && !ScreenLoading.Instance.IsLoading()
        );
        var cell = Hero.currentPosIndex;
        var frame = town.Object.AddChild("Arrival Frame");
        frame.LocalPosition = cell.Centre + Landscape.Lift;
        frame.LocalScale = new Vector2(FirstScale);
        var sprite = frame.Add(
            new Sprite("hero/target")
            {
                Tint = gold,
                Alpha = 0,
                IsUnlit = true,
            }
        );
        sprite.UpdateSpriteDepth(cell.y, 1);
        sprite.FadeTo(1, CloseSeconds / 2);
        frame.ScaleTo(LastScale, CloseSeconds);
        var end = town.Game.Time.Game.Now + ShownSeconds;
        yield return Wait.Until(() => IsGone(cell) || town.Game.Time.Game.Now > end);
        sprite.KillTweens();
        sprite.FadeTo(0, FadeSeconds).OnDone(frame.Destroy);
    }

    static bool IsGone(Vector2Int cell) => Hero.isMoving || Hero.currentPosIndex != cell;
}
