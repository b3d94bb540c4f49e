using Velmora.UI;

namespace Velmora.Races;

/// <summary>
/// A plate that tells what ends the stage, and before the race that the first step starts the clock. It lies on the
/// stage's lower hedge, so that it hides neither an enemy nor the crowd.
/// </summary>
sealed class RaceHint : Component
{
    /// <summary>The height of a hedge.</summary>
    public const float Height = 32;

    const float PulseSeconds = 0.4f;
    const float HideSeconds = 0.1f;

    /// <summary>The plate stays for so long after the hero has reached the second or third stage of a race.</summary>
    const float AimSeconds = 3.5f;

    /// <summary>The middle of the seen hedge above that of its cell, in cells.</summary>
    static readonly Vector2 hedgeTop = new(0, 0.35f);

    readonly Label firstStep = new("MoveToBegin", Lettering.Plate.Large());
    readonly Label aim = new(style: Lettering.Plate);
    Routine? lying;

    Widget View => (Widget)Object;

    protected override void OnCreated()
    {
        View.Add(firstStep);
        View.Add(aim);
    }

    /// <summary>Tells a hero at the start that his first step begins the race.</summary>
    public void ShowStart()
    {
        Show();
        firstStep.IsActiveItself = true;
        firstStep.KillTweens();
        firstStep.LocalScale = Vector2.One;
        firstStep.ScaleTo(1.1f, PulseSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo);
    }

    /// <summary>Tells a hero who has come to the next stage what ends it.</summary>
    public void ShowNextStage()
    {
        firstStep.IsActiveItself = false;
        Show();
        Call(Hide, AimSeconds);
    }

    void Show()
    {
        ShowAim();
        CancelCall(Hide);
        View.KillTweens();
        View.IsActiveItself = true;
        View.Alpha = 1;
        lying?.Stop();
        lying = StartRoutine(LieOnHedge());
    }

    void ShowAim()
    {
        var stage = LocationManager.Instance.currentStage!;
        if (stage.qtyPuzzleFloors > 0)
            aim.Say("TaskPlates", stage.qtyPuzzleFloors);
        else
            aim.Say("TaskEnemies", stage.enemies.Count);
    }

    /// <summary>Keeps the plate on the hedge, whatever shape the window has.</summary>
    IEnumerator<Wait> LieOnHedge()
    {
        while (true)
        {
            if (LocationManager.Instance.currentStage is { } stage)
            {
                var hedge = new Vector2Int(stage.Grid.Width / 2, stage.Grid.Height - 1).Centre + hedgeTop;
                View.AnchoredPosition = Game.Canvas.FromWorld(stage.Object.Position + hedge);
            }
            yield return Wait.NextStep;
        }
    }

    /// <summary>Fades the plate out.</summary>
    public void Hide()
    {
        View.KillTweens();
        View.FadeTo(0, HideSeconds).OnDone(() => View.IsActiveItself = false);
    }
}
