using System.Net;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Online;
using Velmora.Presents;
using Velmora.Workshop;

namespace Velmora.Tools.Chance;

/// <summary>
/// Does what the server must know of, such as publishing a stage, and checks in the end that the server has all of it.
/// </summary>
sealed class Deeds(OnlinePlayer player, GameRandom chance)
{
    /// <summary>The coins that each gift code brings.</summary>
    static readonly Dictionary<string, int> coinsOfCodes = new()
    {
        ["BISCUIT"] = 100,
        ["LANTERN"] = 0,
        ["PICNIC"] = 50,
    };

    /// <summary>The length of a list of furniture that makes the save too long for the server.</summary>
    const int TooManyLetters = 70_000;

    static readonly WorkshopStageData[] stages = [.. FirstStages.All.Select(static stage => stage.Stage).Take(12)];

    readonly HashSet<string> redeemed = [];
    readonly List<string> published = [];
    readonly HashSet<(int Stage, string Act)> stageActs = [];

    public DuelDeeds Duels { get; } = new(player, chance);
    public RaceDeeds Races { get; } = new(player, chance);

    static SaveManager Save => SaveManager.Instance;

    /// <summary>
    /// Coins that the player has found. They are counted in a value of his save that nothing else changes here.
    /// </summary>
    public int Found => Save.QtyDungeonRoomsCleared;

    /// <summary>The player's coins, with those that a full purse still owes him.</summary>
    static int Coins => Save.Wallet.Coins.Amount + Save.Wallet.Coins.Owed;

    /// <summary>Does one thing by chance, and lets some time pass.</summary>
    public void DoSomething()
    {
        // Each number is the sum of the chances so far, in per cent.
        switch (chance.Below(100))
        {
            case < 25:
                Find(chance.Between(1, 30));
                break;
            case < 40:
                var (code, _) = chance.Pick(coinsOfCodes.ToList());
                player.Tell($"redeems {code}");
                redeemed.Add(code);
                GiftCodes.Instance.Redeem(code);
                break;
            case < 50:
                Befriend(Base36.EncodeForDisplay(chance.Between(36, 111)));
                break;
            case < 60:
                Publish();
                break;
            case < 75:
                Visit(chance.Pick(stages));
                break;
            case < 83:
                player.SignIn();
                break;
            case < 91:
                Duels.Fight();
                break;
            case < 95:
                Races.MeetHare();
                break;
            case < 97:
                Rename();
                break;
            case < 98:
                Overfill();
                break;
            default:
                AccountManager.Instance.TrySaveGameOnServer();
                break;
        }
        player.Wait(chance.Between(0.1f, 15));
    }

    /// <summary>Undoes <see cref="Overfill"/>.</summary>
    public void ShrinkSave()
    {
        if (Save.HouseInventory.Length == TooManyLetters)
            Save.HouseInventory = "";
    }

    static void Find(int coins)
    {
        using var together = Save.Together();
        Save.QtyDungeonRoomsCleared += coins;
        Save.Coins += coins;
    }

    static void Befriend(string number)
    {
        if (Save.friendsIds.Contains(number))
            Save.RemoveFriend(number);
        else
            Save.AddFriend(number);
    }

    void Publish()
    {
        if (published.Count == stages.Length)
            return;
        var text = stages[published.Count].stringStage;
        published.Add(text);
        player.Tell("publishes a stage");
        Save.WorkshopStageDraft = text;
        Promises.Instance.KeepWithPopup(Publication.GenerateStageData(StageText.Read(text)!, userId: 0));
    }

    void Visit(WorkshopStageData stage)
    {
        var deeds = StageInteractions.Instance;
        player.Tell($"plays stage {stage.StageIDBase36}");
        deeds.LogPlayedStage(stage);
        stageActs.Add((stage.stageID, "played"));
        player.Wait(chance.Between(0, 3f));
        if (chance.Percent(50))
        {
            deeds.LogLikedStage(stage);
            stageActs.Add((stage.stageID, "liked"));
        }
        deeds.SubmitStageInteractionToServer(stage.stageID);
    }

    void Rename()
    {
        var name = $"Mika {chance.Between(1, 99)}";
        player.Tell($"wants to be called {name}");
        AccountManager.Instance.StartRoutine(AccountName.Change(name));
    }

    /// <summary>Makes the save larger than a server accepts, until the next start of the game.</summary>
    void Overfill()
    {
        player.Tell("owns too much");
        Save.HouseInventory = new string('1', TooManyLetters);
    }

    // ---- Checks

    /// <summary>What the server has got wrong or missed; null if all is well.</summary>
    public string? FindFault() =>
        FindFaults(AccountManager.Instance.UserId).FirstOrDefault(static fault => fault is not null);

    IEnumerable<string?> FindFaults(int me)
    {
        yield return FaultInSave(me);
        yield return FaultInStages(me);
        yield return Duels.FindFault(me);
        yield return FaultInVisits();
        yield return Races.FindFault(me);
        yield return FaultInCoins();
    }

    string? FaultInSave(int me)
    {
        var known = player.Ask(new SaveUserData { userId = me, userData = UserData.NoChanges }, state: "0");
        // The wrong state makes the server refuse, and show the save that it has.
        if (known.Status != (int)HttpStatusCode.PreconditionFailed)
            return $"The server doesn't know him: {known.Status}.";
        var here = Save.GetLocalSaveUserData().Items();
        var there = known.Text[2..].Split('@');
        var differences = (
            from item in Enumerable.Range(0, RecordItem.Count)
            where item != RecordItem.Registered && here[item] != there[item]
            select $"{item}: {here[item]} / {there[item]}"
        ).ToList();
        return differences.Count == 0 ? null : $"His save differs from the server's: {string.Join(", ", differences)}.";
    }

    string? FaultInStages(int me)
    {
        var known = player
            .Ask(new GetUserStages { userId = me })
            .Answer.Select(static stage => stage.stringStage)
            .ToList();
        return known.Order().SequenceEqual(published.Order())
            ? null
            : $"He has published {published.Count} stages, and the server has {known.Count} of his.";
    }

    string? FaultInVisits()
    {
        foreach (var (number, act) in stageActs)
        {
            var stage = player.Ask(new GetStageById { stageId = number }).Answer.Single();
            var count = act == "played" ? stage.qtyPlays : stage.qtyLikes;
            if (count != 1)
                return $"He has {act} a stage, and that counts {count} times.";
        }
        return null;
    }

    string? FaultInCoins()
    {
        var (least, most) = Duels.PossibleCoins();
        var others = redeemed.Sum(static code => coinsOfCodes[code]) + Races.Coins;
        var paid = Coins - Found;
        return paid > others + most || paid < others + least && player.Answers.SavesGivenUp == 0
            ? $"He has earned {others + least} coins, and got {paid}."
            : null;
    }
}
