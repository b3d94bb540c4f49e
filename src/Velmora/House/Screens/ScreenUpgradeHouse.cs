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
        var size = Math.Min(Editor.currentHouseUpgraded, Prices.upgradeHousePrices.Count - 1);
        plan.HouseSize = size;
        currency.Picture = Game.Pictures[
            HouseEditorManager.CurrencyOfRoom(size) == Prices.PriceCurrency.Coin ? "icons/coin" : "icons/gem"
        ];
        price.Number = Prices.upgradeHousePrices[size];
        textHouseUpgradeLevel.Text = $"{size + 1}/{HousePlan.Rooms.Count}";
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
        int next;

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

        public int HouseSize
        {
            set
            {
                next = value + 1;
                foreach (var (number, room) in rooms.Index())
                {
                    room.DestroyChildren();
                    var plan =
                        number < next ? "house_plan/room"
                        : number == next ? "house_plan/next"
                        : "house_plan/later";
                    room.Picture = Game.Pictures[plan];
                    if (number <= next)
                        room.Add(
                            new Image(number < next ? $"house_icons/list-{number}" : "panels/plus").At(
                                Anchor.Center,
                                0,
                                -Cell
                            )
                        );
                }
            }
        }

        protected override void Draw(Brush brush)
        {
            if (next < rooms.Count)
                rooms[next].Alpha = 0.8f + 0.2f * MathF.Sin((float)(Game.Time.Real.Now % 1 * Math.Tau));
        }
    }
}
