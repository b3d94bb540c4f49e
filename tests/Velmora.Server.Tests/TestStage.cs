namespace Velmora.Server.Tests;

/// <summary>A stage with the hero and a slime, and nothing between them.</summary>
static class TestStage
{
    public static SaveWorkshopStage Of(int author) =>
        new()
        {
            userId = author,
            worldId = 2,
            stringStage = $"2|5,6|_4,1,3,0,/_0,11,3,0,{new string('/', 28)}",
            width = 5,
            height = 6,
            qtyEnemies = 1,
        };
}
