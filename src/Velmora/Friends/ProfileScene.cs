using Velmora.Characters;
using Velmora.Online;
using Velmora.UI;

namespace Velmora.Friends;

/// <summary>The picture at the top of a player's card: his hero on a meadow, with his number and level.</summary>
sealed class ProfileScene
{
    /// <summary>The scene's height where it stands beside the other half of the card.</summary>
    const float HeightInTwoColumns = 190;

    /// <summary>The scene's height where it stands above the other half of the card.</summary>
    const float HeightInOneColumn = 184;

    const float HeightInLowWindow = 150;

    /// <summary>Below this height, the scene leaves more room for the other half of the card.</summary>
    const float TallWindow = 600;

    readonly HeroPreview hero = new() { IsMountSeenFromSide = true };
    readonly Image meadow = new();

    /// <summary>Marks a player whom the game has made up.</summary>
    readonly Image windUpKey = new("wind_up_key/large");
    readonly Label textId = new(style: Lettering.Clock);
    readonly Widget numberPlate;
    readonly Badge level = new();
    readonly NetworkFriend network = new(isOnDark: true);
    readonly Widget networkPlate;

    public ProfileScene() =>
        View = new Widget("Scene")
        {
            new Image("panels/slot").Fill(),
            new Widget { meadow.At(Anchor.Center), hero.At(Anchor.Bottom, 0, 22) }
                .Fill(3)
                .Clipping(),
            new Plate(padding: (10, 2)) { textId }
                .At(Anchor.TopLeft, 8, -8)
                .High(16)
                .In(out numberPlate),
            level.At(Anchor.BottomRight, -8, 8),
            new Plate(padding: (5, 3)) { network }
                .At(Anchor.BottomLeft, 8, 8)
                .In(out networkPlate),
            windUpKey.At(Anchor.TopRight, -6, -6),
        };

    public Widget View { get; }

    public void Show(UserInfo user)
    {
        textId.Text = user.playerIdBase36;
        numberPlate.IsActiveItself = user.playerId > 0;
        level.Label.Text = $"{Game.Current.Texts["LevelAbbreviation"]} {user.currentLevel}";
        windUpKey.IsActiveItself = Rival.Has(user.playerId);
        hero.Show(user.avatarId, user.playerEquipedEquipments);
        ShowNetwork(user);
    }

    /// <summary>Shows the name and picture from the friends network, if they are known.</summary>
    public void ShowNetwork(UserInfo user) =>
        networkPlate.IsActiveItself = PlayerCards.IsOwn(user) ? network.ShowPlayer() : network.Show(user.facebookInfo);

    /// <summary>Fits the scene to the size of the window.</summary>
    public void Fit()
    {
        var window = Game.Current.Canvas.Size;
        var hasTwoColumns = window.X >= ScreenManager.TwoColumnsWidth;
        // In two columns the scene has only half of the card's width.
        meadow.Picture = Game.Current.Pictures[hasTwoColumns ? "profile/meadow" : "profile/meadow-wide"];
        View.Height =
            hasTwoColumns ? HeightInTwoColumns
            : window.Y < TallWindow ? HeightInLowWindow
            : HeightInOneColumn;
    }
}
