namespace Velmora.World;

/// <summary>
/// Zooms the camera in on a scene, because even giants are small in a wide window, and slowly out again afterwards.
/// </summary>
sealed class CloseUp
{
    /// <summary>How long the camera takes to zoom out to the usual view.</summary>
    const float StepBackSeconds = 0.8f;

    readonly Holds closeUps = new();
    readonly SceneObject ticker;
    readonly Action<bool> zoom;

    /// <param name="ticker">An object whose tweens belong to close-ups alone.</param>
    /// <param name="zoom">
    /// Called whenever <see cref="Closeness"/> has changed. The value says whether the camera glides to its new place,
    /// instead of jumping.
    /// </param>
    public CloseUp(SceneObject ticker, Action<bool> zoom)
    {
        this.ticker = ticker;
        this.zoom = zoom;
        closeUps.Changed += ComeCloserOrStepBack;
    }

    public bool IsOn => !closeUps.AreFree;

    /// <summary>The point that the close-up shows.</summary>
    public Vector2 Sight { get; private set; }

    /// <summary>The zoom: 0 is the usual distance, 1 is as near as in the smallest places.</summary>
    public float Closeness { get; private set; }

    /// <summary>Shows a point from near until the result is disposed of.</summary>
    public BlockHold Begin(Vector2 sight)
    {
        Sight = sight;
        return closeUps.Take();
    }

    void ComeCloserOrStepBack(bool isClose)
    {
        ticker.KillTweens();
        if (isClose)
        {
            Closeness = 1;
            zoom(false);
        }
        else
            ticker.Game.Tweens.Value(ticker, 1, 0, StepBackSeconds, StepBack).Ease(Ease.InOutQuad);
    }

    void StepBack(float share)
    {
        Closeness = share;
        zoom(true);
    }
}
