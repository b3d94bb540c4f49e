namespace Velmora.House;

/// <summary>One room more.</summary>
public sealed class ScreenUpgradeHouse : Screen<ScreenUpgradeHouse>
{
    readonly PlanPicture plan = new();
    readonly Image currency = new();
    readonly Label price = new(style: Lettering.On(Tone.Gold).Large());
    readonly Label textHouseUpgradeLevel = new(style: Lettering.Plate);

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;

    static HouseEditorManager Editor => HouseEditorManager.Instance;

    protected override Widget Build() =>
        new Panel("Enlarge", Tone.Gold, close: ButtonClose)
        {
            new Well(padding: 10)
            {
                plan,
                new Plate(padding: (8, 2)) { textHouseUpgradeLevel }
                    .At(Anchor.TopRight, 4, 4)
                    .Floating(),
            },
            new Label("HouseUpgradeHint", Lettering.Text),
            new MainButton(null, ButtonConfirmUpgradeHouse, Tone.Gold) { currency, price }.Named("Buy"),
        };

    public override void Show(float delay)
    {
        // Whoever has all rooms is never led here, but a developer may look.
        var size = Math.Min(Editor.currentHouseUpgraded, Prices.upgradeHousePrices.Count - 1);
        plan.HouseSize = size;
        currency.Picture = Game.Pictures[size == 0 ? "icons/coin" : "icons/gem"];
        price.Number = Prices.upgradeHousePrices[size];
        textHouseUpgradeLevel.Text = $"{size + 1}/{HousePlan.Rooms.Count}";
        base.Show(delay);
    }

    public override void Back() => ButtonClose();

    /// <summary>Once: the screen closes with it.</summary>
    void ButtonConfirmUpgradeHouse()
    {
        if (Screens.Animating || !Editor.TryUpgrade())
            return;
        ButtonClose();
        Game.Mixer.Play("ui_spendMoney");
        ScreenPopup.Instance.ShowPopupDone("PurchaseSuccessful", LocationManager.Instance.UpgradeHouse);
    }

    /// <summary>The rooms seen from above: those that he has, and the next one, which glows.</summary>
    sealed class PlanPicture : Widget
    {
        const int Cell = 6;

        static readonly Color wall = Tone.Cream.Line();
        static readonly Color floor = Color.Parse("#e9c988");
        static readonly Color next = Tone.Gold.Shine();

        static readonly int left = HousePlan.Rooms.Min(static room => room.Left);

        public int HouseSize { get; set; }

        public PlanPicture() => this.Sized(39 * Cell, 12 * Cell);

        protected override void Draw(Brush brush)
        {
            for (var number = 0; number < HousePlan.Rooms.Count; number++)
            {
                var room = HousePlan.Rooms[number];
                var corner = Corner + new Vector2((room.Left - left) * Cell, Size.Y - room.Height * Cell);
                var size = new Vector2(room.Width, room.Height) * Cell;
                var alpha =
                    number <= HouseSize ? 1
                    : number == HouseSize + 1 ? Glow
                    : 0.15f;
                brush.Rectangle(corner, size, wall.WithAlpha(alpha));
                brush.Rectangle(
                    corner + new Vector2(Cell / 2),
                    size - new Vector2(Cell),
                    (number <= HouseSize ? floor : next).WithAlpha(alpha)
                );
            }
        }

        float Glow => 0.65f + 0.25f * MathF.Sin((float)(Game.Time.Real.Now % 1 * Math.Tau));
    }
}
