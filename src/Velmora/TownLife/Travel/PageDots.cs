namespace Velmora.TownLife;

/// <summary>How many pages there are, and which one is shown.</summary>
sealed class PageDots : Row
{
    readonly List<Image> dots = [];

    public PageDots(int count)
        : base(gap: 4, along: Align.Center)
    {
        for (var i = 0; i < count; i++)
        {
            dots.Add(new Image("panels/page_dot"));
            Add(dots[i]);
        }
    }

    public int Shown
    {
        set
        {
            for (var i = 0; i < dots.Count; i++)
                dots[i].Picture = Game.Pictures[i == value ? "panels/page_dot-shown" : "panels/page_dot"];
        }
    }
}
