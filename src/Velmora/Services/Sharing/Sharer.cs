using Velmora.House;
using Velmora.Online;
using Velmora.Races;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World.Maps;

namespace Velmora.Services;

/// <summary>
/// Makes postcards of what a player may want to show his friends. Nothing leaves this computer by itself: he copies them,
/// and pastes them where he likes.
/// </summary>
public sealed class Sharer : Manager<Sharer>
{
    /// <summary>Where nobody walks.</summary>
    static readonly Vector2 studio = new(1000, 1000);

    /// <summary>Around a stage.</summary>
    static readonly Vector2 walls = new(2);

    public const int RewardForStage = 5;
    public const int RewardForRecord = 20;

    /// <summary>Until everything stands as it belongs.</summary>
    const int StepsToSettle = 4;

    public enum ShareType
    {
        House,
        Avatar,
        MyStage,
        CommunityStage,
        TimeAttack,
    }

    /// <summary>Within the game a number leads nowhere.</summary>
    static bool HasNumbers => !ServerManager.Instance.IsWithin && AccountManager.Instance.AlreadySignup;

    static string OwnNumber => HasNumbers ? AccountManager.Instance.UserIdBase36 : "";

    // ---- What can be shared

    public void ShareHouse()
    {
        if (LocationManager.Instance.currentLocation is not PlayerHouseRoom { House: var house })
            return;
        var room = house.rooms[0];
        ShareWithNumber(ShareType.House, () => Postcard.OfPlace(MiddleOf(room), Color.Black, OwnNumber));
    }

    public void ShareAvatar() => ShareWithNumber(ShareType.Avatar, static () => Postcard.OfHero(OwnNumber));

    /// <summary>His own, or somebody else's.</summary>
    public void ShareStage(WorkshopStageData stage)
    {
        var needed = AssetBundleManager.GetRequiredBundlesWorkshop(stage.contentLevel);
        if (
            stage.Map is not { } map
            || !AssetBundleManager.Instance.CheckIfMultipleBundlesAreCachedAndAskToDownload(
                needed,
                () => ShareStage(stage)
            )
        )
            return;
        if (stage.userID == AccountManager.Instance.UserId)
            ShareMyStage(map, stage.StageIDBase36, giveReward: false);
        else
            ShareStage(ShareType.CommunityStage, map, stage.StageIDBase36, reward: 0);
    }

    /// <param name="number">In base 36.</param>
    /// <param name="giveReward">It is new.</param>
    public void ShareMyStage(MapFile map, string number, bool giveReward) =>
        ShareStage(ShareType.MyStage, map, number, giveReward ? RewardForStage : 0);

    /// <param name="giveReward">Nobody knew that he is so quick.</param>
    public void ShareTimeAttack(bool giveReward) =>
        Share(
            ShareType.TimeAttack,
            () => Postcard.OfRace(TimeAttackManager.FormatTime(TimeAttackManager.Instance.bestTime)),
            number: "",
            giveReward ? RewardForRecord : 0
        );

    void ShareStage(ShareType type, MapFile map, string number, int reward)
    {
        number = HasNumbers ? number : "";
        EditedStage stage = null!;
        Share(
            type,
            () =>
            {
                var place = Game.Root.AddChild("Studio");
                place.LocalPosition = studio;
                stage = place.Add(new EditedStage { map = map });
                stage.Load();
                return Postcard.OfPlace(
                    MiddleOf(map.Width, map.Height) + studio,
                    Worlds.Of(map).Background,
                    number,
                    new Vector2(map.Width, map.Height) + walls
                );
            },
            number,
            reward,
            () => stage.Object.Destroy()
        );
    }

    /// <summary>By it others find him, so whoever has none yet gets one first, if there is somebody to give it.</summary>
    void ShareWithNumber(ShareType type, Func<Postcard> make)
    {
        if (ServerManager.Instance.IsWithin || AccountManager.Instance.AlreadySignup)
            Share(type, make, OwnNumber);
        else if (!ScreenManager.Instance.Animating)
            StartRoutine(SignUp());

        IEnumerator<Wait> SignUp()
        {
            ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
            yield return Wait.Until(AccountManager.Instance.TrySignupUser());
            ScreenPopup.Instance.HideLoading();
            Share(type, make, OwnNumber);
        }
    }

    void Share(ShareType type, Func<Postcard> make, string number, int reward = 0, Action? tidyUp = null)
    {
        if (!ScreenManager.Instance.Animating)
            ScreenSharer.Instance.Open(type, TextOf(type, number), reward, taken => Take(make, taken, tidyUp));
    }

    // ---- How it is made

    /// <summary>Draws a card behind the scenes.</summary>
    internal IEnumerator<Wait> Take(Func<Postcard> make, Action<Snapshot> taken, Action? tidyUp = null)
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
        tidyUp?.Invoke();
        yield return Wait.Until(() => shot is not null);
        var packing = Game.Outside.PackPicture(shot!);
        yield return Wait.Until(() => packing.IsCompleted);
        taken(new Snapshot(shot!, packing.Result));
    }

    /// <summary>Cells reach half a tile around their middles.</summary>
    static Vector2 MiddleOf(float width, float height) => new(width / 2, 1 - height / 2);

    /// <summary>With its back wall and the frame around it.</summary>
    static Vector2 MiddleOf(PlayerHouseRoom room) =>
        room.Object.Position + MiddleOf(room.Plan.Columns + 2, room.Plan.Rows + HouseRoom.RowsOfWall);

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
