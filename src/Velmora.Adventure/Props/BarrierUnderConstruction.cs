using Velmora.UI;

namespace Velmora.Props;

/// <summary>A barrier before something that isn't finished. When the hero touches it, it says so.</summary>
[Template("IP-Barrier", "art=building_site")]
public sealed class BarrierUnderConstruction : InteractableProp
{
    const float AnswerSeconds = 0.25f;

    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite());
        Object.Add(new Animator(parameters.Text("art")));
    }

    public override void Hit() => StartRoutine(Answer());

    static IEnumerator<Wait> Answer()
    {
        // The hero can't be steered until the message appears, which then holds him itself.
        using var noSteering = InputManager.Instance.DetectionHolds.Take();
        yield return Wait.Seconds(AnswerSeconds);
        ScreenPopup.Instance.ShowPopupOk("Message", "UnderConstruction");
    }
}
