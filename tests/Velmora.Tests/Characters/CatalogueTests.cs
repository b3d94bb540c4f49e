using Velmora.Characters;
using Velmora.Engine.Art;
using Velmora.World;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Tests.Characters;

public sealed class CatalogueTests
{
    readonly List<string> told = [];

    Catalogue Catalogue => new(PictureBook.Installed, told.Add);

    [Fact]
    public void A_family_takes_its_colours_in_order_and_one_place_in_the_shop()
    {
        var shirts = Catalogue.Equipment(
            Category.Shirt,
            ["// Shirts", "", "29 sailor_blouse coins=1500", "64-69 dragon_coat gems=150 lock=Toy:5 color=gold"]
        );

        Assert.Empty(told);
        Assert.Equal(
            ["sailor_blouse 0", .. (string[])["gold 1", "violet 1", "petal 1", "cream 1", "berry 1", "sky 1"]],
            shirts.Select(shirt => $"{shirt.referemceName.Replace("dragon_coat-", "")} {shirt.collectionId}")
        );
        Assert.Equal(
            (69, 150, LocationManager.World.Toy, 5),
            (shirts[^1].id, shirts[^1].Price, shirts[^1].minimumWorld, shirts[^1].minimumStage)
        );
        Assert.NotEqual(shirts[^1].listColorSwap, shirts[^2].listColorSwap);
    }

    [Theory]
    [InlineData("1-3 jumper coins=500", "number 2 is taken. Free are those from 10 on.")]
    [InlineData("4 jumper coins=90", "no tier costs \"90\" coins. There are 0, 100, 150")]
    [InlineData("4 jumper", "a row has a number or several (1-6), a sheet and a price.")]
    [InlineData("4 jumpr coins=500", "nobody has drawn \"jumpr/icon\". Did you mean \"jumper\"?")]
    [InlineData("4 jumper coins=500 color=bery", "jumper has no colour \"bery\". Did you mean \"berry\"?")]
    [InlineData(
        "4-6 jumper coins=500 color=Bery",
        "jumper has no colour \"Bery\". Did you mean \"berry\"? It has berry, sky"
    )]
    [InlineData("4 jumper coins=500 lok=Toy:5", "nobody knows the word \"lok\". Did you mean \"lock\"?")]
    [InlineData("4 jumper coins=500 lock=Toi:5", "there is no world \"Toi\". Did you mean \"Toy\"?")]
    [InlineData("4 jumper coins=500 speed=0", "speed=0 carries nobody: it is above 0, and at most 1.8.")]
    [InlineData("4- jumper coins=500", "\"4-\" is no number and no row of numbers, such as 1-6.")]
    public void A_mistake_is_told_with_its_row_and_costs_only_that_row(string row, string mistake)
    {
        var shirts = Catalogue.Equipment(Category.Shirt, ["2 jumper coins=500", row, "9 shirt coins=100"]);
        Assert.StartsWith($"catalogues/shirts, row 2: {mistake}", Assert.Single(told));
        Assert.Equal([2, 9], shirts.Select(shirt => shirt.id));
    }
}
