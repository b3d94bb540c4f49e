namespace Velmora.UI;

/// <summary>
/// A screen that lies over a stage and teaches something. The hero can walk meanwhile, and the screen closes with its
/// stage.
/// </summary>
public abstract class LessonScreen<T> : Screen<T>
    where T : LessonScreen<T>, new()
{
    public override bool LetsPlayerWalk => true;

    /// <summary>Keys also reach the HUD below this screen, which works as usual.</summary>
    public override Widget KeysReach => Game.Canvas;

    public override void Back() => ScreenIngame.Instance.Back();

    protected override void OnCreated()
    {
        base.OnCreated();
        imageBlackMask.IsActiveItself = false;
    }

    public override void Show(float delay)
    {
        base.Show(delay);
        // The screen may have been shown in this stage before.
        if (LocationManager.Instance.currentStage is { Object: var stage } && stage.Get<StageWatch>() is null)
            stage.Add(new StageWatch { Ended = Leave });
    }

    /// <summary>
    /// Called when the stage is destroyed or begins anew, even if the screen has closed before. The next showing starts
    /// from the beginning.
    /// </summary>
    protected virtual void Leave()
    {
        if (IsShown)
            Screens.Hide(this);
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        yield break;
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        yield break;
    }

    /// <summary>Tells the screen that its stage is gone.</summary>
    sealed class StageWatch : Component
    {
        public required Action Ended { get; init; }

        protected override void OnDestroyed() => Ended();
    }
}
