using Velmora.UI;

namespace Velmora.House;

/// <summary>Offers the player another room for his house.</summary>
public sealed class ScreenUpgradeHouse : Screen<ScreenUpgradeHouse>
{
    readonly PlanPicture plan = new();
    readonly Image currency = new();
    readonly Label price = new KeyWords(style: Lettering.Key.Large());
    readonly Label textHouseUpgradeLevel = new(style: Lettering.Plate);

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;

    static HouseEditorManager Editor => HouseEditorManager.Instance;

    protected override Widget Build() =>
        new Panel("Enlarge", Tone.Gold, close: ButtonClose)
        {
            new Well(padding: 10) { plan },
            new Row(gap: 8, along: Align.Center)
            {
                new Label("HouseUpgradeHint", Lettering.Text),
                new Plate(padding: (8, 2)) { textHouseUpgradeLevel },
            }.Read(),
            new MainButton(null, ButtonConfirmUpgradeHouse, Tone.Gold) { currency, price }.Named("Buy"),
        };

    public override void Show(float delay)
    {
        // A player who has all rooms never gets here, but a developer may open the screen.
        var added = Math.Min(Editor.currentHouseUpgraded, Prices.upgradeHousePrices.Count - 1);
        var owned = added + 1;
        plan.Show(owned);
        currency.Picture = Game.Pictures[HouseUpgrade.CurrencyOfRoom(added).Icon];
        price.Number = Prices.upgradeHousePrices[added];
        textHouseUpgradeLevel.Text = $"{owned}/{HousePlan.Rooms.Count}";
        base.Show(delay);
    }

    /// <summary>The screen closes with the purchase, so the player can't buy twice.</summary>
    void ButtonConfirmUpgradeHouse()
    {
        if (Screens.Animating || !Editor.TryUpgrade())
            return;
        ButtonClose();
        Game.Mixer.Play("ui_spendMoney");
        ScreenPopup.Instance.ShowPopupDone("PurchaseSuccessful", LocationManager.Instance.UpgradeHouse);
    }

    /// <summary>
    /// The rooms seen from above: those that the player has, the next one, which glows, and those that may follow.
    /// </summary>
    sealed class PlanPicture : Widget
    {
        const int Cell = 6;
        const int Wall = 2;

        static readonly int left = HousePlan.Rooms.Min(static room => room.Left);

        readonly List<Image> rooms = [];

        /// <summary>How many rooms the player has. The next one has this index.</summary>
        int owned;

        public PlanPicture()
        {
            foreach (var room in HousePlan.Rooms)
            {
                // Neighbouring rooms share a wall.
                rooms.Add(
                    new Image()
                        .Sized((room.Width - 1) * Cell + Wall, room.Height * Cell)
                        .At(Anchor.TopLeft, (room.Left - left) * Cell)
                );
                Add(rooms[^1]);
            }
            this.Sized(
                HousePlan.Rooms.Max(static room => room.Left + room.Width - 1 - left) * Cell + Wall,
                HousePlan.Rooms.Max(static room => room.Height) * Cell
            );
        }

        public void Show(int owned)
        {
            this.owned = owned;
            foreach (var (number, room) in rooms.Index())
            {
                var plan =
                    number < owned ? "house_plan/room"
                    : number == owned ? "house_plan/next"
                    : "house_plan/later";
                room.Picture = Game.Pictures[plan];
                // A room that was bought since the last time was still pulsing then.
                room.Alpha = 1;
                room.DestroyChildren();
                if (number > owned)
                    continue;
                var icon = new Image(number < owned ? $"house_icons/list-{number}" : "panels/plus");
                room.Add(icon.At(Anchor.Center, 0, -Cell));
            }
        }

        protected override void Draw(Brush brush)
        {
            if (owned < rooms.Count)
                rooms[owned].Alpha = 0.8f + 0.2f * MathF.Sin((float)(Game.Time.Real.Now % 1 * Math.Tau));
        }
    }
}
