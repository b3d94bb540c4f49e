namespace Velmora.Painter.Subjects.Fair;

/// <summary>Dogs and cats around the arena, each with a scarf or a jumper: from the front, the side and behind.</summary>
sealed class Fairgoers : ISubjects
{
    /// <summary>The hero they are, what he wears, and what that changes.</summary>
    static readonly (string Hero, string Shirt, (Ramp, Ramp, int)[] Fur, (Ramp, Ramp, int)[] Cloth)[] people =
    [
        ("dog", "jumper", [], [(Berry, Leaf, 0)]),
        ("cat", "shirt", [], [(Berry, Sky, 0), (Gold, Cream, 0)]),
        ("dog", "shirt", [(Wood, Straw, 0), (Chestnut, Straw, 0)], [(Berry, Leaf, 0)]),
        ("cat", "jumper", [(Ember, Stone, 0), (Leaf, Gold, 0), (Sky, Gold, 0)], [(Berry, Gold, 0), (Gold, Berry, 0)]),
        ("dog_domino", "jumper", [], []),
        ("cat_calico", "shirt", [], [(Berry, Violet, 0)]),
        ("dog", "jumper", [(Wood, Steel, 0), (Chestnut, Stage, 0)], [(Berry, Violet, 0)]),
        ("cat", "shirt", [(Ember, Petal, 0), (Petal, Berry, 0)], [(Berry, Leaf, 0)]),
    ];

    public void AddTo(Album album)
    {
        foreach (var (number, (hero, shirt, fur, cloth)) in people.Index())
        foreach (var view in new[] { "front", "side", "back" })
        foreach (var (name, pose) in new[] { ("", view), ("-low", $"{view}-idle") })
            album.Add(
                $"fairgoers/{number + 1}-{view}{name}",
                () =>
                {
                    var pictures = new[]
                    {
                        album[$"{hero}_body/{pose}"].Swapped(fur),
                        album[$"{shirt}/{pose}"].Swapped(cloth),
                        album[$"{hero}_head/{pose}"].Swapped(fur),
                    };
                    var whole = Picture.Layered(pictures);
                    return new(whole.Width, whole.Height, (x, y) => whole[x, y]) { Pivot = pictures[0].Pivot };
                }
            );
    }
}
