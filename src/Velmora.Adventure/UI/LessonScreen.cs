namespace Velmora.UI;

/// <summary>Lies over a stage that teaches. The hero walks on below it, and it never outlasts its stage.</summary>
public abstract class LessonScreen<T> : Screen<T>
    where T : LessonScreen<T>, new()
{
    public override bool LetsPlayerWalk => true;

    /// <summary>The HUD below it is as useful as ever.</summary>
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
        LocationManager.Instance.currentStage?.Object.Add(new StageEnd { Ended = Leave });
    }

    /// <summary>Its stage has gone, or begins anew.</summary>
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

    sealed class StageEnd : Component
    {
        public required Action Ended { get; init; }

        protected override void OnDestroyed() => Ended();
    }
}
