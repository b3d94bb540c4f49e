using Velmora.UI;

namespace Velmora.Services;

/// <summary>
/// Makes postcards of what a player may want to show his friends. Nothing leaves this computer by itself: the player
/// copies a card and pastes it where he likes. Each kind is defined with its subject: <c>ShareHouse</c>,
/// <c>ShareStage</c>.
/// </summary>
public sealed class Sharer : Manager<Sharer>
{
    public const int RewardForStage = 5;
    public const int RewardForRecord = 20;

    /// <summary>Steps that a new card needs until all its parts are in place.</summary>
    const int StepsToSettle = 4;

    public enum ShareType
    {
        House,
        Avatar,
        MyStage,
        CommunityStage,
        TimeAttack,
    }

    /// <summary>Shows a postcard, which the player may share with the text for its type.</summary>
    /// <param name="make">Makes the card, which the player doesn't see yet.</param>
    /// <param name="number">The number by which others find the shown player or stage in the game; "" if there is
    /// none.</param>
    /// <param name="reward">Coins for sharing it; 0 for none.</param>
    public void Share(ShareType type, Func<Postcard> make, string number, int reward = 0)
    {
        if (!ScreenManager.Instance.Animating)
            ScreenSharer.Instance.Open(type, TextOf(type, number), reward, taken => Take(make, taken));
    }

    // ---- How a card is made

    /// <summary>Draws a card without showing it on the screen.</summary>
    internal IEnumerator<Wait> Take(Func<Postcard> make, Action<Snapshot> taken)
    {
        var card = make();
        var darkroom = new Widget("Darkroom") { card }
            .Fill()
            .Faded(0);
        darkroom.LetsTouchesPass = true;
        Game.Canvas.Add(darkroom);
        for (var steps = 0; steps < StepsToSettle; steps++)
            yield return Wait.NextStep;

        Shot? shot = null;
        Game.Outside.Screen.Shoot(card.Photograph(), picture => shot = Postcard.CutCorner(picture));
        darkroom.Destroy();
        yield return Wait.Until(() => shot is not null);
        var packing = Game.Outside.PackPicture(shot!);
        yield return Wait.Until(() => packing.IsCompleted);
        taken(new Snapshot(shot!, packing.Result));
    }

    string TextOf(ShareType type, string number)
    {
        var key = $"Share{type}";
        var page = Addresses.Instance.Page;
        var text =
            type == ShareType.TimeAttack ? Game.Texts.Format(key, page)
            : number == "" ? Game.Texts.Format($"{key}Alone", page)
            : Game.Texts.Format(key, number, page);
        return text.Trim();
    }
}
