namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>
/// Icons of accessories. In play only swords are seen: see <see cref="Blades"/>. So the icons must make an impression:
/// the more expensive a piece, the more it shines.
/// </summary>
sealed class Accessories : ISubjects
{
    public void AddTo(Album album)
    {
        Add("walnut-shield", Shields.Walnut);
        Add("turtle-shield", Shields.Turtle);
        Add("sunflower-shield", Shields.Sunflower);
        Add("wooden-sword", Swords.Wooden);
        Add("river-sword", Swords.River);
        Add("thorn-sword", Swords.Thorn);
        Add("comet-sword", Swords.Comet);
        Add("spring-boots", Boots.Spring);
        Add("wind-boots", Boots.Wind);
        Add("cloud-boots", Boots.Cloud);
        Add("daisy", Trinkets.Daisy);
        Add("clover", () => Trinkets.Clover(Leaf));
        Add("golden-clover", Trinkets.GoldenClover);
        Add("magnet", () => Trinkets.Magnet(20));
        Add("lucky-magnet", Trinkets.LuckyMagnet);

        void Add(string name, Func<Icon> draw) => album.Add($"accessories/{name}", () => draw().Image());
    }
}
