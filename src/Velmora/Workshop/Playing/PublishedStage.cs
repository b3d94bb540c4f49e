using Velmora.Journal;
using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>A published stage of another player. Its builder is told how players like it.</summary>
sealed class PublishedStage(WorkshopStageData stage) : WorkshopStage
{
    const float DeathSeconds = 2.2f;

    /// <summary>Seconds after a revival until the hero stands again.</summary>
    const float RiseSeconds = 2;

    static StagePlay Play => StagePlay.Instance;

    public override void Furnish(ScreenIngame hud)
    {
        base.Furnish(hud);
        ShowTickets();
    }

    public override void Introduce(ScreenIngame hud) => hud.ShowStageNumber(stage.StageIDBase36);

    /// <summary>Shows the tickets, so that the player sees one being spent when he goes on to the next stage.</summary>
    void ShowTickets()
    {
        if (stage.SpendsTicket)
            ScreenInfoAboveUI.Instance.ShowWorkshopTickets(isPlaying: true);
    }

    static void HideTickets() => ScreenInfoAboveUI.Instance.workshopTickets.Hide();

    protected override void OnEnabled() => EventManager.StartListening(EventManager.PlayerChangePosition, CountPlay);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, CountPlay);

    /// <summary>Counts the stage as played after the hero's first step.</summary>
    void CountPlay()
    {
        EventManager.StopListening(EventManager.PlayerChangePosition, CountPlay);
        StageInteractions.Instance.LogPlayedStage(stage);
    }

    public override void Restart() => Play.RestartCurrentStage();

    /// <summary>
    /// Returns to the lobby, because the stage is over. The player may have visited its builder's house after winning.
    /// </summary>
    internal override Location ComeBack() => WorkshopLobby.After(this);

    public override IEnumerator<Wait> AfterDeath(Defeat defeat)
    {
        AnalyticsManager.LogEvent("player_died_workshop", ("level_id", stage.StageIDBase36));
        HideTickets();
        yield return Wait.Seconds(DeathSeconds);
        if (!Object.IsDestroyed)
            ScreenManager.Instance.Open<ScreenReviveWorkshop>();
    }

    public override void OnRevive()
    {
        ShowTickets();
        AnalyticsManager.LogEvent(
            "player_revive_workshop",
            ("level_id", stage.StageIDBase36),
            ("revive_sequence", GameManager.Instance.qtyRevivesInSequence),
            ("virtual_currency_name", ScreenReviveWorkshop.Instance.revivedWithVideo ? "RewardedVideo" : "Gems")
        );
        if (completed)
            Call(Win, RiseSeconds);
    }

    /// <summary>
    /// Ends the stage. A hero who falls together with the last enemy hasn't won, but he can still be revived.
    /// </summary>
    public override void Reward(bool dontReceivePuzzleXp)
    {
        if (!GameManager.Instance.player.dead)
            Win();
    }

    void Win()
    {
        AnalyticsManager.LogEvent(
            "level_complete_workshop",
            ("level_id", stage.StageIDBase36),
            ("hp_lost", LocationManager.Instance.hpLost),
            ("seconds_to_complete", (int)Game.Time.Game.Now - LocationManager.Instance.timeBeginStage)
        );
        HideTickets();
        Play.StartRoutine(Play.StageCompleted());
    }
}
