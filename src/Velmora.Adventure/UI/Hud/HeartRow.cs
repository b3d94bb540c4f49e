namespace Velmora.UI;

/// <summary>The hero's hearts. The last heart is golden while a boost lends it.</summary>
public sealed class HeartRow : Row
{
    const int MostHearts = 6;

    public readonly List<Image> hearts = [];

    public HeartRow()
        : base(gap: 2, along: Align.Center)
    {
        for (var i = 0; i < MostHearts; i++)
        {
            hearts.Add(new Image("icons/heart"));
            Add(hearts[i]);
        }
    }

    public void UpdateHp(int hp, int maxHp)
    {
        var library = SpritesLibrary.Instance;
        int? lent = HeartLoan.Instance.IsLent ? maxHp - 1 : null;
        for (var i = 0; i < hearts.Count; i++)
        {
            hearts[i].IsActiveItself = i < maxHp;
            hearts[i].Picture = (i < hp, i == lent) switch
            {
                (true, false) => library.spriteHeartFull,
                (false, false) => library.spriteHeartEmpty,
                (true, true) => library.spriteHeartFullGolden,
                (false, true) => library.spriteHeartEmptyGolden,
            };
        }
        this.KillTweens();
        this.Beat();
    }
}
