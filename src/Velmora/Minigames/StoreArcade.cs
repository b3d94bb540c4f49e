using Velmora.Online;
using Velmora.Props;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>
/// The arcade's only working machine, which opens the duels. On the first visit an arrow points at it, and the rules
/// are shown before the first duel.
/// </summary>
[Template("IP-DuelMachine", "art=duel_machine size=3x2")]
public sealed class StoreArcade : InteractableProp
{
    const float RulesDelay = 0.5f;

    /// <summary>Above the middle of the machine.</summary>
    static readonly Vector2 top = new(1, 2.4f);

    readonly LateAnswer answer;
    GuideArrow? arrowTutorial;

    public StoreArcade() => answer = new LateAnswer(this, Furnishing.AnswerSeconds, ShowMessage);

    static SaveManager Save => SaveManager.Instance;

    protected override void Build(Parameters parameters) => Furnishing.Build(Object, parameters);

    protected internal override void Join(Location place)
    {
        base.Join(place);
        arrowTutorial = GuideArrow.Over(place, currentPosIndex.Centre + top);
    }

    protected override void OnEnabled()
    {
        if (!Save.AlreadyInteractedWithMinigameArcade)
            Call(EnableTutorialArrow, seconds: 0);
    }

    protected override void OnDisabled() => arrowTutorial?.Hide();

    void EnableTutorialArrow()
    {
        Save.AlreadyInteractedWithMinigameArcade = true;
        arrowTutorial?.Show();
    }

    public override void Hit() => answer.Begin();

    void ShowMessage()
    {
        arrowTutorial?.Hide();
        LocationManager.Instance.SetPlayerLastPositionInHouse();
        StartRoutine(OpenDuels());
    }

    /// <summary>
    /// Opens the duels. The player needs an account, because others must know who has challenged them.
    /// </summary>
    IEnumerator<Wait> OpenDuels()
    {
        var account = AccountManager.Instance;
        if (!account.AlreadySignup)
        {
            if (!Matchmaker.IsReachable())
                yield break;
            yield return Wait.Until(account.TrySignupUser(showPopup: true));
            if (!account.AlreadySignup)
                yield break;
        }
        ScreenMinigame.Instance.forceRefresh = true;
        ScreenManager.Instance.Open<ScreenMinigame>();
        if (Save.KnowsDuels)
            yield break;
        Save.KnowsDuels = true;
        ScreenManager.Instance.ShowUpon(ScreenDuelRules.Instance, RulesDelay);
    }
}
