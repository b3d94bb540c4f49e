using Velmora.Energy;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// Shows how far the hero is on his way through a world, with a button back to the town. The game is paused meanwhile.
/// </summary>
public sealed class ScreenMap : Screen<ScreenMap>
{
    Panel panel = null!;
    WorldPicture picture = null!;
    Label textCurrentStage = null!;

    Widget priceTag = null!;
    KeyWords textPrice = null!;

    /// <summary>
    /// The energy that the way home costs: one, or nothing for a player who has none. It stays as it is shown, even if
    /// energy comes back meanwhile.
    /// </summary>
    int price;

    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    static LocationManager Places => LocationManager.Instance;

    protected override Widget Build() =>
        new Panel("WorldName0", Tone.Meadow, close: ButtonClose, width: 296, gap: 12)
        {
            new Widget { new WorldPicture().At(Anchor.Center).In(out picture) }.High(WorldPicture.PictureHeight + 14),
            new Label(style: Lettering.Bold.Large()).In(out textCurrentStage),
            new MainButton("BackToTown", ButtonBackToTown, Tone.Plum, "icons/town")
            {
                new Row(gap: 2) { new Image("icons/energy"), new KeyWords().In(out textPrice) }.In(out priceTag),
            },
        }.In(out panel);

    public override void Show(float delay)
    {
        var world = Places.currentPlayingWorldId;
        var isHard = Places.playingHardStage;
        var route = Places.Route;
        panel.Frame(isHard);
        panel.Ribbon!.Tone = isHard ? Tone.Ember : Tone.Meadow;
        panel.Ribbon.Label.Say($"WorldName{world}");
        picture.Show(world, isHard);
        textCurrentStage.Text = string.Create(
            CultureInfo.InvariantCulture,
            $"{route.NumberOf(Places.currentPlayingStageId)}/{route.NumberOf(Places.PlayedStages.Length - 1)}"
        );
        price = Math.Min(1, SaveManager.Instance.Energy);
        priceTag.IsActiveItself = price > 0;
        textPrice.Number = price;
        base.Show(delay: 0);
    }

    /// <summary>Asks before the hero leaves a stage.</summary>
    public void ButtonBackToTown() => Farewell.Ask(ConfirmBackToTown, price);

    /// <summary>Brings the hero to the town for the price that the map shows.</summary>
    public void ConfirmBackToTown()
    {
        if (Places.IsOnTheWay)
            return;
        if (price > 0)
            EnergySystem.Instance.SpendEnergy();
        Places.MoveToTown(toPortal: true);
        Screens.Hide(this);
    }
}
