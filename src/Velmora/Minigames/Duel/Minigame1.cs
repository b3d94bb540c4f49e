using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Minigames;

/// <summary>
/// The duels' arena. The player strikes his own targets; his opponent's recorded blows come at the same moments as when
/// he played. The duellist who lights his last lantern first has won.
/// </summary>
public sealed class Minigame1 : Minigame, IUpdated
{
    /// <summary>Seconds before a beginner gets help. Most players have lit their first lantern by then.</summary>
    const float HelpSeconds = 2;

    /// <summary>The confetti is drawn above everybody.</summary>
    const int ConfettiOrder = 2000;

    /// <summary>From a target's middle up to the arrow that points at it.</summary>
    static readonly Vector2 arrowHeight = new(0, 1.1f);

    /// <summary>
    /// From the middle of the target below the hero to its arrow: above it, the arrow would hide his face.
    /// </summary>
    static readonly Vector2 arrowAside = new(1.1f, 0.1f);

    DuelStation mine = null!;
    DuelStation his = null!;
    PlayerMinigame rival = null!;
    List<Onlooker> crowd = [];
    Routine? finale;

    /// <summary>Steps of the game since the duel began.</summary>
    public int Clock { get; private set; }

    /// <summary>A tall window shows the whole ring, with its corners.</summary>
    public override float? Columns => 13;

    /// <summary>
    /// A decided duel loses nothing when a screen stops the hero, so the player may read that the server has refused
    /// the result.
    /// </summary>
    public override bool LeavesTime => matchEnded;

    /// <summary>Whether the duel is running.</summary>
    public bool updateTime { get; private set; }

    /// <summary>Whether the duel is decided, or the player has stopped watching it.</summary>
    public bool matchEnded { get; private set; }

    /// <summary>The lit lanterns on both sides.</summary>
    public (int User, int Opponent) Score => (mine.Lanterns, his.Lanterns);

    public required MatchInfo currentMatchInfo { get; init; }

    /// <summary>Whether both sides are played from recordings.</summary>
    public bool executingReplay { get; init; }

    /// <summary>Whether the opponent will play later.</summary>
    internal bool IsPlayerOnly => currentMatchInfo is { IsOpen: true, opponentMoves: "" };

    /// <summary>The opponent's place in the arena, even if nobody stands there yet.</summary>
    internal Vector2 RivalsPlace => rival.Object.Position;

    static Player Player => GameManager.Instance.player;

    protected override void OnCreated()
    {
        base.OnCreated();
        Player.FootHolds.Take(this);
    }

    public override void Load()
    {
        base.Load();
        rival = Object.FindAllBelow<PlayerMinigame>().Single();
        crowd = Object.FindAllBelow<Onlooker>();
        mine = new(this, map.Start!.Value);
        his = new(this, rival.currentPosIndex);
        his.DyeAsRival();
        if (IsPlayerOnly)
            rival.Object.IsActiveItself = false;
        else
            rival.Dress(currentMatchInfo);
        if (executingReplay)
            InputManager.Instance.StopPlayerMovement(this);
    }

    public override void Leave()
    {
        ScreenManager.Instance.Hide(ScreenMinigamePlaying.Instance);
        base.Leave();
    }

    public void StartMinigame()
    {
        if (matchEnded)
            return;
        mine.Begin(currentMatchInfo.roundsInfo, executingReplay ? currentMatchInfo.userMoves : null);
        if (!IsPlayerOnly)
            his.Begin(currentMatchInfo.roundsInfo, currentMatchInfo.opponentMoves);
        updateTime = true;
        if (!executingReplay)
            StartRoutine(Help());
    }

    /// <summary>Points an arrow at the target that a beginner should strike, until he has won a round.</summary>
    IEnumerator<Wait> Help()
    {
        yield return Wait.Seconds(currentMatchInfo.roundsInfo[0].delayToStartRound + HelpSeconds);
        while (mine is { Lanterns: 0, Wanted: { } target })
        {
            var isBelow = target.Object.LocalPosition.Y < Player.Object.LocalPosition.Y - 0.5f;
            var arrow = GuideArrow.Over(this, target.Object.LocalPosition + (isBelow ? arrowAside : arrowHeight));
            arrow.Object.LocalRotation = isBelow ? -90 : 0;
            arrow.Show();
            yield return Wait.Until(() => !target.isShowing);
            arrow.Hide();
        }
    }

    /// <summary>
    /// Runs after the hero's own update, so the player's blow in this step counts before the opponent's.
    /// </summary>
    public void Update()
    {
        if (!updateTime || Game.Time.IsPaused)
            return;
        if (!executingReplay)
            TappedTargets.Follow();
        // If both strike in the same step, the player who answers comes first.
        if (currentMatchInfo.playerIsOwner)
            ReplayRival();
        while (updateTime && mine.TryReplay(Clock, out var target, out var towards))
            target.Meet(Player, towards);
        ReplayRival();
        if (!updateTime)
            return;
        Clock++;
        mine.RaiseTargets(Clock);
        his.RaiseTargets(Clock);
    }

    void ReplayRival()
    {
        while (updateTime && his.TryReplay(Clock, out var target, out var towards))
            rival.Strike(target, towards);
    }

    /// <summary>Handles a blow of one side against one of its own targets.</summary>
    internal Blow HitObject(bool isPlayer, Direction towards)
    {
        if (!updateTime)
            return Blow.Nothing;
        var side = isPlayer ? mine : his;
        var lanterns = side.Lanterns;
        var blow = side.Strike(towards, Clock);
        if (blow == Blow.Negative)
            Stun(isPlayer);
        if (side.Lanterns > lanterns)
            foreach (var onlooker in crowd)
                onlooker.Cheer();
        if (side.HasFinished)
            EndMinigame(isPlayer);
        return blow;
    }

    internal void ShowBlow(bool isPlayer, Vector2 place, Vector2 way)
    {
        if (isPlayer)
            Player.Fight.Weapon.Swing(place, way);
        else
            rival.ShowBlow(place, way);
    }

    void Stun(bool isPlayer)
    {
        if (isPlayer)
            Player.Sleep(DuelSide.stunTime, forceSleep: true);
        else
            rival.Sleep(DuelSide.stunTime);
    }

    // ---- The end of a duel

    void EndMinigame(bool isPlayer)
    {
        Stop();
        var (winner, hop) = isPlayer
            ? (Player.Object.Position, () => Player.PlayMoveAnimation(1))
            : (rival.Object.Position, (Action)rival.Rejoice);
        Particles.Burst("confetti/Burst", Object, winner, ConfettiOrder);
        finale = StartRoutine(Finale.Play(winner + (isPlayer ? -Vector2.UnitY : Vector2.UnitY), hop));
        if (executingReplay)
        {
            CallInRealTime(OpenDuels, Finale.Seconds);
            return;
        }
        var result =
            IsPlayerOnly ? MatchResult.WaitingForOpponent
            : isPlayer == currentMatchInfo.playerIsOwner ? MatchResult.Win
            : MatchResult.Lose;
        Matchmaker.Instance.SaveMatch(new(mine.Moves, result));
    }

    /// <summary>Ends a duel that is shown again, because the player has seen enough.</summary>
    public void StopReplay()
    {
        CancelCall(OpenDuels);
        if (!matchEnded)
            Stop();
        OpenDuels();
    }

    void Stop()
    {
        updateTime = false;
        matchEnded = true;
        InputManager.Instance.StopPlayerMovement(this);
        mine.HideTargets();
        his.HideTargets();
        ScreenMinigamePlaying.Instance.Clear();
        Game.Mixer.Music.Volume.FadeTo(0, 0.6f);
    }

    void OpenDuels()
    {
        finale?.Stop();
        if (!ScreenManager.Instance.IsScreenOpen<ScreenMinigame>())
            ScreenManager.Instance.Open<ScreenMinigame>();
    }
}
