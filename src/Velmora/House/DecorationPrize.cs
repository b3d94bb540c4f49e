using Velmora.Prizes;
using Velmora.UI;
using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.House;

/// <summary>A prize for the player's house.</summary>
[PrizeWord("decoration")]
public sealed record DecorationPrize(Category Category, int Id) : Prize
{
    /// <param name="name">A list and a number, such as <c>Seat:41</c>.</param>
    public DecorationPrize(string name)
        : this(default, 0)
    {
        (Category, Id) =
            name.Split(':') is [var list, var id]
            && Enum.TryParse(list, out Category category)
            && SavedList.Number(id) is { } number
                ? (category, number)
                : throw new FormatException(
                    $"\"{name}\" is no piece of a house: write Seat:41.{Likely.Name(name.Split(':')[0], Enum.GetNames<Category>())}"
                );
    }

    static HouseEditorManager House => HouseEditorManager.Instance;

    /// <summary>The prize's piece, or null if this version of the game doesn't know it.</summary>
    public DecorationItem? Item => House.GetItemById(Category, Id);

    public override Picture Picture => Game.Pictures[Item!.iconSprite];
    public override IReadOnlyList<ColorSwapColors> Colors => Item!.ColorSwaps(Game.Pictures);
    public override string Amount => Count > 1 ? $"{Count}" : "";
    public override (string, string)? News => (Game.Texts["GotNewHouseDecoration"], Game.Texts["AddedToHouse"]);

    public override string? Mistake =>
        Item is not { } item || item.locked && !item.cantBuy ? $"nobody could use {Category} {Id}" : null;

    /// <summary>The player can own only one of each trophy.</summary>
    public override bool IsOwned => Category == Category.Trophy && House.HasTrophy(Id);

    public override void Own()
    {
        if (Category == Category.Trophy)
            House.AddTrophy(Id);
        else if (Item is not null)
            House.Give(Category, Id, Count);
    }
}

/// <summary>Shows the player a piece for his house that he has just earned.</summary>
public static class NewDecorations
{
    extension(ScreenItemEarned screen)
    {
        public void Set(DecorationItem decoration, Action? methodAfterSkip) =>
            screen.Set(new DecorationPrize(decoration.category, decoration.id), methodAfterSkip);
    }
}
