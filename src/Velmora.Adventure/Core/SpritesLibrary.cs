namespace Velmora.Core;

/// <summary>Pictures that several parts of the game show.</summary>
public sealed class SpritesLibrary : Manager<SpritesLibrary>
{
    public Picture spriteHeartFull = null!;
    public Picture spriteHeartFullGolden = null!;
    public Picture spriteHeartEmpty = null!;
    public Picture spriteHeartEmptyGolden = null!;
    public Picture spriteIconCoins = null!;
    public Picture spriteIconGem = null!;

    protected override void OnCreated()
    {
        var pictures = Game.Pictures;
        spriteHeartFull = pictures["icons/heart"];
        spriteHeartFullGolden = pictures["icons/heart_gold"];
        spriteHeartEmpty = pictures["icons/heart_empty"];
        spriteHeartEmptyGolden = pictures["icons/heart_gold_empty"];
        spriteIconCoins = pictures["icons/coin"];
        spriteIconGem = pictures["icons/gem"];
    }
}
