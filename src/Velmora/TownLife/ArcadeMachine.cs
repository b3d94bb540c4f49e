using Velmora.Props;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>A machine in the arcade that is out of order.</summary>
[Template("IP-ClawMachine", "art=claw_machine size=2x1")]
[Template("IP-RedMachine", "art=arcade_machine/off-red size=2x1")]
[Template("IP-GreenMachine", "art=arcade_machine/off-green size=2x1")]
[Template("IP-OrangeMachine", "art=arcade_machine/off-orange size=2x1")]
public sealed class ArcadeMachine : InteractableProp
{
    readonly LateAnswer answer;

    public ArcadeMachine() => answer = new LateAnswer(this, Furnishing.AnswerSeconds, Talk);

    protected override void Build(Parameters parameters) => Furnishing.Build(Object, parameters);

    public override void Hit() => answer.Begin();

    static void Talk() => ScreenDialogue.Instance.StartDialogue(ScreenDialogue.NpcName.None, "DialogueOutOfService");
}
