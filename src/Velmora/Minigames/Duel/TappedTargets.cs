namespace Velmora.Minigames;

/// <summary>Turns taps on the targets around the hero into blows, for players who don't swipe.</summary>
static class TappedTargets
{
    /// <summary>A tap nearer to the hero's face than this, in cells, is no blow: it has no clear direction.</summary>
    const float Nearest = 0.4f;

    /// <summary>A tap further from the hero's face than this, in cells, is no blow: no target is so far away.</summary>
    const float Furthest = 2;

    /// <summary>From a cell's middle up to the face of the figure on it, which is what players tap.</summary>
    static readonly Vector2 faceHeight = new(0, 0.45f);

    static Player Hero => GameManager.Instance.player;

    /// <summary>Looks at the taps of this step of the game.</summary>
    public static void Follow()
    {
        var canvas = Game.Current.Canvas;
        for (var i = 0; i < canvas.FreeTouches.Count; i++)
        {
            var touch = canvas.FreeTouches[i];
            if (!InputManager.Instance.IsTap(touch))
                continue;
            var place = canvas.ToWorld(canvas.FromPixels(touch.Position));
            var offset = place - Hero.Object.Position - faceHeight;
            if (offset.Length() is < Nearest or > Furthest)
                continue;
            var towards = InputManager.GetAnalogDirection(offset.VectorToAngle());
            if (Hero.isMoving || Hero.attacking)
                Hero.Steps.Wish = towards;
            else
                Hero.TryMove(towards);
        }
    }
}
