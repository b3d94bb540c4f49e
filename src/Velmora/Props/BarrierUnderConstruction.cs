namespace Velmora.Props;

/// <summary>Stands before what isn't finished, and says so.</summary>
[Template("IP-Barrier", "art=building_site")]
public sealed class BarrierUnderConstruction : InteractableProp
{
    const float AnswerSeconds = 0.25f;

    Hold? noSteering;

    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite());
        Object.Add(new Animator(parameters.Text("art")));
    }

    public override void Hit()
    {
        noSteering ??= InputManager.Instance.DetectionHolds.Take();
        Call(ShowMessage, AnswerSeconds);
    }

    void ShowMessage() => ScreenPopup.Instance.ShowPopupOk("Message", "UnderConstruction", EnableDetection);

    void EnableDetection()
    {
        noSteering?.Dispose();
        noSteering = null;
    }

    protected override void OnDestroyed() => EnableDetection();
}
