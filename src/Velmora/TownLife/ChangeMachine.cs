using Velmora.Props;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>Keeps the arcade's counter, mostly asleep. Whoever wakes it hears where to go.</summary>
[Template("IP-ChangeMachine", "art=change_machine")]
public sealed class ChangeMachine : InteractableProp
{
    static readonly Vector2 aboveIt = new(0, 1.6f);

    protected override void Build(Parameters parameters) => Furnishing.Build(Object, parameters);

    public override void Hit()
    {
        Object.FindBelow<Animator>()!.Trigger("Greet");
        IngameUI.Instance.Say("ArcadeKeeper", Object.Position + aboveIt);
    }
}
