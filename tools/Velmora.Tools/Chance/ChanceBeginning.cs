using Velmora.Engine;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.Start;
using Velmora.Tools.Strolls;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>The point of the game at which random play begins.</summary>
/// <param name="player">A sensible player, who finds the way there.</param>
/// <param name="words">Further options to start the game with, as <c>./play</c> takes them.</param>
sealed class ChanceBeginning(ChanceComputer computer, Visitor player, GameRandom chance, string[] words)
{
    const string Arcade = "store-minigames";

    /// <summary>
    /// Ways to situations that take a while to reach: the last step of a race, another player's stage that is won, the
    /// player's own stage that he has just proven, and a duel. Random play begins there.
    /// </summary>
    static readonly string[] errands =
    [
        "hare StartRace run wait:2",
        "hare StartRace run wait:2",
        "beaver Play win",
        "draft beaver BuildStage Yes TestStage win",
        "draft beaver BuildStage Yes TestStage win",
        "arcade machine Play? ByChance",
    ];

    /// <summary>
    /// Places that random play seldom reaches. Those that are listed repeatedly are chosen more often.
    /// </summary>
    static readonly string[] remote =
    [
        "town",
        "town",
        "town",
        "house",
        "dungeon",
        "workshop",
        "workshop-near",
        "duel",
        Arcade,
        "notes",
        "ore-cart",
    ];

    string? errand;

    /// <summary>Whether the player has been led to a situation that takes a while to reach.</summary>
    public bool IsErrand => errand is not null;

    /// <summary>Brings the player there. The game must have started.</summary>
    public void GoThere()
    {
        errand = words.Length == 0 && computer.HasGoodLine && chance.Percent(35) ? chance.Pick(errands) : null;
        string[] place = words.Length == 0 && !IsErrand && chance.Percent(40) ? ["--stage", chance.Pick(remote)] : [];
        string[] all = [.. !IsErrand ? SaveOptions() : Evening.KnowsTown, .. place, .. words];
        computer.Tell(string.Join(' ', all));
        new Options(all).Apply(computer.Server);
        if (!chance.Percent(5))
            LoadingManager.Instance.AcceptedPrivacyPolicy = true;
        computer.StepWhile(static () => LocationManager.Instance.currentLocation is null);
        if (words.Length > 0 || place is [_, not ("town" or Arcade)])
            return;
        var staysThere = !IsErrand && chance.Percent(35);
        if (staysThere || LocationManager.Instance.currentLocation is null)
            return;
        while (LocationManager.Instance.IsOnTheWay)
            computer.Step();
        if (errand is not null)
            Follow(errand);
        else if (place.Length == 0)
            VisitStage();
        else if (LocationManager.Instance.currentLocation is Town town)
            LocationManager.Instance.MoveToNpc(
                chance.Pick<Npc>([town.npcTimeAttack, town.npcWorkshop, town.npcDungeon])
            );
        else
            Duel();
    }

    /// <summary>
    /// Leads the player to the situation. If he gets stuck on the way, random play begins where he is.
    /// </summary>
    void Follow(string errand)
    {
        computer.Tell(errand);
        try
        {
            player.GoHome();
            new Stroller(player).Follow(errand);
        }
        catch (TimeoutException missed)
        {
            computer.Tell(missed.Message);
        }
    }

    /// <summary>Starts a duel with an opponent who has already played his side.</summary>
    void Duel()
    {
        var account = AccountManager.Instance;
        for (var way = account.StartRoutine(account.TrySignupUser(showPopup: false)); way.IsRunning; )
            computer.Step();
        computer.Tell("duels");
        Matchmaker.Instance.FindRandomMatch();
        // The ticket has to be spent before hasty taps begin, or it would count as lost. A slow line takes its time.
        player.Wait(0.5);
        player.WaitUntil(static () => ScreenManager.Instance.currentScreen is not ScreenPopup, atMost: 20);
    }

    /// <summary>
    /// Options for a player who has got to a random point of the game; sometimes none, for a new player.
    /// </summary>
    IEnumerable<string> SaveOptions()
    {
        if (chance.Percent(10))
            return [];
        if (words.Length == 0 && chance.Percent(10))
            return ["--set", "CurrentStage=7", "--set", "StartedTownTutorial=1"];
        var world = chance.Below(Worlds.All.Count);
        return new[]
        {
            $"CurrentWorld={world}",
            $"CurrentStage={chance.Below(Campaign.Installed.Stages[world].Length)}",
            $"Energy={chance.Below(6)}",
            $"Coins={chance.Pick([0, 90, 5000, 100000])}",
            $"Gems={chance.Pick([0, 4, 500])}",
            $"PlayerLevel={chance.Between(1, 30)}",
            $"ControlType={chance.Pick(Enum.GetValues<InputManager.ControlType>())}",
            $"VisitedTown={chance.Below(2)}",
            $"ShowHardStagesNotification={chance.Below(2)}",
        }.SelectMany(value => new[] { "--set", value });
    }

    void VisitStage()
    {
        var world = chance.Below(Worlds.All.Count);
        var stage = chance.Below(Campaign.Installed.Stages[world].Length);
        computer.Tell($"visits stage {stage} of world {world}");
        LocationManager.Instance.LoadSpecificLevel(stage, world);
    }
}
