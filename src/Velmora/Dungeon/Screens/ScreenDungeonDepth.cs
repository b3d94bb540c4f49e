using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// Shows today's depth on a dial before a run, while the rat calls it out like a lift boy. The hand turns once a day
/// for each depth; after that it stands still.
/// </summary>
public sealed class ScreenDungeonDepth : Screen<ScreenDungeonDepth>
{
    const float LightDelay = 1;
    const float LookSeconds = 2.5f;

    DepthDial dial = null!;
    DepthClock clock = null!;
    Label textName = null!;
    Label textCall = null!;
    Animator rat = null!;
    Action? actionAfterAnimation;

    protected override bool HidesHud => true;
    protected override bool CoversScreens => true;

    /// <summary>The screen closes by itself, so there is nothing to choose.</summary>
    public override Widget? FirstForKeys => null;

    protected override Widget Build()
    {
        var face = new Image().Sized(64, 64);
        rat = face.Add(new Animator("rat_portrait") { IsInRealTime = true });
        return new Column(gap: 10, across: Align.Center, along: Align.Center)
        {
            new Ribbon("DepthOfRun", Tone.Violet),
            new DepthDial(isLarge: true).In(out dial),
            new Plate(padding: (14, 7))
            {
                new Column(gap: 4, across: Align.Center)
                {
                    new Label(style: Lettering.Plate).In(out textName),
                    new DepthClock(Lettering.OnDark, Lettering.Clock).In(out clock),
                },
            },
            new Plate(padding: (10, 0))
            {
                new Row(gap: 10) { face, new Label(style: Lettering.OnDark).Wide(190).In(out textCall) },
            },
        }.Fill();
    }

    /// <summary>Shows today's depth, and then starts the run.</summary>
    public void Play(Action after)
    {
        actionAfterAnimation = after;
        Screens.ShowUpon(this);
    }

    public override void Confirm() { }

    protected override void EndShow() => StartRoutine(Point());

    protected override void OnEnabled() => DungeonTicketSystem.Instance.StartCountdown(this);

    public override void Show(float delay)
    {
        DungeonTicketSystem.Instance.PeriodBegan += ShowDepth;
        ShowDepth();
        var depth = DungeonManager.Instance.currentTilesetDifficulty;
        if (!SaveManager.Instance.AlreadyAnimatedDungeonDifficulty(depth))
            dial.ShowBefore(depth);
        rat.Play("Talk");
        base.Show(delay);
    }

    public override void Hide()
    {
        DungeonTicketSystem.Instance.PeriodBegan -= ShowDepth;
        base.Hide();
    }

    /// <summary>Shows the depth. At midnight it changes.</summary>
    void ShowDepth()
    {
        var depth = DungeonManager.Instance.currentTilesetDifficulty;
        textName.Say($"DungeonTileset{depth}");
        textCall.Say($"DungeonCall{depth}");
        dial.Show(depth);
        clock.Show(depth);
    }

    IEnumerator<Wait> Point()
    {
        var save = SaveManager.Instance;
        var depth = DungeonManager.Instance.currentTilesetDifficulty;
        if (save.AlreadyAnimatedDungeonDifficulty(depth))
            yield return Wait.RealSeconds(LookSeconds);
        else
        {
            save.SetAnimatedDungeonDifficulty(depth, isAnimated: true);
            Game.Mixer.Play("ui_dungeon_increaseDifficulty");
            dial.TurnTo(depth);
            yield return Wait.RealSeconds(LightDelay);
            dial.Light(depth);
            yield return Wait.RealSeconds(DepthDial.TurnSeconds - LightDelay);
        }
        Screens.Hide(this);
        actionAfterAnimation?.Invoke();
    }
}
