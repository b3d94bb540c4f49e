using Velmora.Dungeon;
using Velmora.Online;
using Velmora.Races;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.TownLife;

/// <summary>
/// A character who keeps the way to something that must be unlocked. A red mark over his head shows that there is news.
/// </summary>
public abstract class Gatekeeper : Npc
{
    const float MarkSeconds = 0.5f;

    /// <summary>The place of the mark, above the ears.</summary>
    static readonly Vector2 aboveHead = new(0, 1.55f);

    public SceneObject exclamationMark = null!;

    /// <summary>The condition for the way to open; null if it is open.</summary>
    public abstract Bolt? Bolt { get; }

    /// <summary>Whether there is news about which the player hasn't spoken to the keeper yet.</summary>
    protected abstract bool HasNews { get; set; }

    /// <summary>Says what opens the way. It is also called from screens, when the player is elsewhere.</summary>
    public abstract void Refuse();

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        exclamationMark = Object.AddChild("News");
        exclamationMark.LocalPosition = aboveHead;
        exclamationMark.Add(new Sprite());
        exclamationMark.Add(new Animator("news_mark"));
    }

    /// <summary>Hides the mark until a scene shows it.</summary>
    public void HideMark() => exclamationMark.IsActiveItself = false;

    /// <summary>Shows the mark in a scene that makes the player look at it.</summary>
    public void PopMark(float delay = 0)
    {
        exclamationMark.IsActiveItself = true;
        exclamationMark.LocalScale = Vector2.Zero;
        exclamationMark.ScaleTo(1, MarkSeconds).Ease(Ease.OutBack).Delay(delay).InRealTime();
    }

    protected override void Start() => ShowMark();

    protected override void OnEnabled()
    {
        if (IsStarted)
            ShowMark();
    }

    void ShowMark() => exclamationMark.IsActiveItself = HasNews;

    protected override void Talk()
    {
        if (Bolt is not null)
        {
            Refuse();
            return;
        }
        HasNews = false;
        exclamationMark.IsActiveItself = false;
        LocationManager.Instance.SetPlayerLastPositionInTown();
        // What lies behind a keeper changes by days or weeks.
        ServerTime.Instance.GetServerTimeAndCallMethod(Open);
    }

    /// <summary>Opens what the keeper keeps.</summary>
    protected abstract void Open();
}

/// <summary>A keeper who opens for players with the first world's badge.</summary>
public abstract class BuildersFriend : Gatekeeper
{
    public override Bolt? Bolt => Bolt.OfBadge(world: 0);

    protected static void Refuse(ScreenDialogue.NpcName speaker, string dialogue)
    {
        var (stage, world) = WorldBadge.Wanted(0);
        ScreenDialogue.Instance.StartDialogue(
            speaker,
            dialogue,
            customDialogueParameters:
            [
                [world, 0],
                [world, 0, stage, world],
            ]
        );
    }
}

/// <summary>The rat that keeps the dungeon.</summary>
[Template("NPC-Dungeon", "art=rat")]
public sealed class NpcRat : Gatekeeper
{
    public override Bolt? Bolt => Bolt.Of(world: 0);
    protected override bool HasNews
    {
        get => SaveManager.Instance.ShowExclamationDungeon;
        set => SaveManager.Instance.ShowExclamationDungeon = value;
    }

    protected override void Open() => ScreenManager.Instance.Open<ScreenDungeon>();

    public override void Refuse() =>
        ScreenDialogue.Instance.StartDialogue(
            ScreenDialogue.NpcName.Dungeon,
            "DialogueDungeonLocked",
            customDialogueParameters: [null, [Game.Current.Texts["WorldName0"]]]
        );
}

/// <summary>The beaver that keeps the workshop.</summary>
[Template("NPC-Workshop", "art=beaver")]
public sealed class NpcWorkshop : BuildersFriend
{
    protected override bool HasNews
    {
        get => SaveManager.Instance.ShowExclamationWorkshop;
        set => SaveManager.Instance.ShowExclamationWorkshop = value;
    }

    public override void Refuse() => Refuse(ScreenDialogue.NpcName.Workshop, "DialogueWorkshopLocked");

    protected override void Open() => ScreenManager.Instance.Open<ScreenWorkshop>();
}

/// <summary>The hare that keeps the weekly race.</summary>
[Template("NPC-TimeAttack", "art=hare")]
public sealed class NpcTimeAttack : BuildersFriend
{
    protected override bool HasNews
    {
        get => SaveManager.Instance.ShowExclamationTimeAttack;
        set => SaveManager.Instance.ShowExclamationTimeAttack = value;
    }

    public override void Refuse() => Refuse(ScreenDialogue.NpcName.TimeAttack, "DialogueTimeAttackLocked");

    protected override void Open() => TimeAttackManager.Instance.GetTimeAttackInfo();
}
