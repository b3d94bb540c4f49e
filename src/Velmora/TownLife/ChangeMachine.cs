using Velmora.Props;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// The machine behind the arcade's counter, which is mostly asleep. If the hero wakes it, it says where the duels are.
/// </summary>
[Template("IP-ChangeMachine", "art=change_machine")]
public sealed class ChangeMachine : InteractableProp
{
    static readonly Vector2 balloonPlace = new(0, 1.6f);

    protected override void Build(Parameters parameters) => Furnishing.Build(Object, parameters);

    public override void Hit()
    {
        Object.FindBelow<Animator>()!.Trigger("Greet");
        Voices.Instance.Say("ArcadeKeeper", Object.Position + balloonPlace);
    }
}
