namespace Velmora.Props;

/// <summary>Can be thrown this way and that. Its clip is all that happens.</summary>
[Template("IP-Switch", "art=switch moves=Switch")]
public sealed class SwitchObject : InteractableProp
{
    Animator animator = null!;
    string answer = "";

    protected override void Build(Parameters parameters)
    {
        answer = parameters.Text("moves");
        Object.Add(new Sprite());
        animator = Object.Add(new Animator(parameters.Text("art")));
    }

    public override void Hit() => animator.Trigger(answer);
}
