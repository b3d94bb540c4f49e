using Velmora.Props;
using Velmora.World.Maps;

namespace Velmora.TownLife;

/// <summary>A character in the town. If the hero runs into him, he answers a moment later.</summary>
[OnGrid(TileCodes.NPC, Layer.Above, Stops.Feet | Stops.Shots, Growth = Growth.Left)]
[MapWord("size", typeof(Vector2Int))]
public abstract class Npc : TouchedProp
{
    const float AnswerSeconds = 0.2f;

    readonly LateAnswer answer;

    protected Npc() => answer = new LateAnswer(this, AnswerSeconds, Talk);

    /// <summary>Whether the character isn't already about to answer.</summary>
    public bool canInteract => !answer.IsComing;

    protected Animator Animator { get; private set; } = null!;

    protected Sprite Shadow { get; private set; } = null!;

    protected override void Build(Parameters parameters)
    {
        Shadow = Object.AddChild("Shadow").Add(new Sprite("shadow/20"));
        var body = Object.AddChild("Body");
        body.Add(new Sprite());
        Animator = body.Add(new Animator(parameters.Text("art")));
    }

    public void Interact() => answer.Begin();

    protected abstract void Talk();

    protected override bool TryMakeRoom(Player hero, Direction towards)
    {
        if (TryBump(hero, towards))
        {
            hero.Bump(towards);
            Interact();
        }
        return false;
    }
}
