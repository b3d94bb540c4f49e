using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>A shy chameleon, which only becomes visible when the hero stands beside it.</summary>
[Template("NPC-Chameleon", "art=chameleon")]
public sealed class NpcChameleon : Npc
{
    const int AppearDistance = 1;
    const int DisappearDistance = 3;

    /// <summary>The shadow comes and goes while the chameleon changes its colour.</summary>
    const float ShadowSeconds = 0.5f;

    readonly SmallTalk talk = new(ScreenDialogue.NpcName.Chameleon, "DialogueChameleon", 2);

    public bool visible;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        Shadow.Alpha = 0;
    }

    protected override void Talk() => talk.Next();

    protected override void OnEnabled() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    void OnPlayerMove()
    {
        if (
            LocationManager.Instance.Grid.IsPlayerInNeighborhood(
                currentPosIndex,
                visible ? DisappearDistance : AppearDistance,
                includeSelf: true
            ) == visible
        )
            return;
        visible = !visible;
        Animator.Trigger(visible ? "Appear" : "Disappear");
        Shadow.KillTweens();
        Shadow.FadeTo(visible ? 1 : 0, ShadowSeconds);
    }
}
