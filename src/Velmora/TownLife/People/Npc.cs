using Velmora.Props;
using Velmora.World.Maps;

namespace Velmora.TownLife;

/// <summary>
/// Somebody who lives here. Whoever steps against him has his attention, and a moment later his answer.
/// </summary>
[OnGrid(TileCodes.NPC, Layer.Above, Stops.Feet | Stops.Shots, Growth = Growth.Left)]
[MapWord("size", typeof(Vector2Int))]
public abstract class Npc : TouchedProp
{
    const float AnswerSeconds = 0.2f;

    readonly LateAnswer answer;

    protected Npc() => answer = new LateAnswer(this, AnswerSeconds, Talk);

    /// <summary>He isn't about to answer already.</summary>
    public bool canInteract => !answer.IsComing;

    protected Animator Animator { get; private set; } = null!;

    protected override void Build(Parameters parameters)
    {
        Object.AddChild("Shadow").Add(new Sprite("shadow/20"));
        var body = Object.AddChild("Body");
        body.Add(new Sprite());
        Animator = body.Add(new Animator(parameters.Text("art")));
    }

    public void Interact() => answer.Begin();

    /// <summary>The hero has run into what he keeps.</summary>
    internal void AnswerFor()
    {
        if (IsAskedAnew())
            Interact();
    }

    protected abstract void Talk();

    protected override bool MakesRoom(Player hero, Direction towards)
    {
        if (IsAskedAnew() && hero.HitObject())
        {
            hero.Bump(towards);
            Interact();
        }
        return false;
    }
}
