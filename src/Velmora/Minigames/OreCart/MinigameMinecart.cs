using Velmora.Props;
using Velmora.Rides;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>
/// A minigame with an ore cart against the clock. Each load that reaches the heap gives a few seconds more.
/// </summary>
public sealed class MinigameMinecart : SmallGame
{
    /// <summary>Seconds on the clock at the beginning.</summary>
    const int startTime = 15;

    /// <summary>Seconds that a delivered load brings.</summary>
    const int SecondsForLoad = 5;

    /// <summary>Seconds from one ore on the rails to the next.</summary>
    const float DropSeconds = 1.5f;

    /// <summary>Number of cells around the player in which no ore appears.</summary>
    const int FreeCells = 2;

    /// <summary>The hearts that the HUD shows, the same for every player.</summary>
    const int Hearts = 3;

    /// <summary>The cell where delivered ores pile up.</summary>
    internal static readonly Vector2Int Heap = new(8, 2);

    static readonly string[] ores = ["IT-BronzeOre", "IT-SilverOre", "IT-GoldOre", "IT-CrystalOre"];

    readonly int[] qtyOres = new int[ores.Length];
    List<Rail> dropPlaces = [];
    Minecart cart = null!;

    /// <summary>The time that is left, in seconds.</summary>
    public int timeRemaining { get; private set; } = startTime;

    public SceneObject Collector { get; private set; } = null!;

    static ScreenMinigameMinecart Screen => ScreenMinigameMinecart.Instance;

    public override void Furnish(ScreenIngame hud)
    {
        base.Furnish(hud);
        hud.SetTopBar(ScreenIngame.TopBarTypes.OnlyHearts);
        hud.Top.UpdateHp(Hearts, Hearts);
    }

    public override void Load()
    {
        base.Load();
        dropPlaces = Object.FindAllBelow<Rail>();
        Collector = Object.AddChild("Collector");
        Collector.LocalPosition = Heap.Centre;
        cart = tilemapObjectsAbove.AddChild("Cart").Add(new Minecart(this, map.Start!.Value));
        Screen.Begin(timeRemaining);
        ScreenManager.Instance.Open<ScreenMinigameMinecart>();
        StartRoutine(DecrementTime());
        StartRoutine(DropItems());
    }

    public override void Leave()
    {
        ScreenManager.Instance.Hide(Screen);
        base.Leave();
    }

    IEnumerator<Wait> DecrementTime()
    {
        yield return Wait.Seconds(1);
        while (timeRemaining > 0)
        {
            yield return Wait.Seconds(1);
            timeRemaining--;
            Screen.UpdateTimeRemainingLabel(timeRemaining);
        }
        EndMinigame();
    }

    public void CollectTime()
    {
        timeRemaining += SecondsForLoad;
        Screen.UpdateTimeRemainingLabel(timeRemaining);
    }

    // ---- Ores

    IEnumerator<Wait> DropItems()
    {
        while (timeRemaining > 0)
        {
            var free = dropPlaces.FindAll(rail => IsFree(rail.currentPosIndex));
            if (free.Count > 0)
            {
                var cell = Game.Random.Pick(free).currentPosIndex;
                ItemManager.Instance.DropItem(Game.Random.Pick(ores), cell.Centre, cell.Centre, cell);
            }
            yield return Wait.Seconds(DropSeconds);
        }
    }

    bool IsFree(Vector2Int cell) =>
        Grid.GetCollectibleTransform(cell) is null && !Grid.IsPlayerInNeighborhood(cell, FreeCells, includeSelf: true);

    /// <summary>Loads an ore that the cart has run over.</summary>
    internal void CollectOreTest(ItemDropOre item)
    {
        cart.Load(item);
        Game.Mixer.Play("misc_coin_get", at: item.Object.Position);
        var kind = (int)item.type;
        qtyOres[kind]++;
        Screen.UpdateOreLabel(kind, qtyOres[kind]);
    }
}
