namespace Velmora.Painter.Subjects.Fair;

/// <summary>
/// Visitors around the arena: dogs and cats with a scarf or a jumper, from the front, the side and behind.
/// </summary>
sealed class Fairgoers : ISubjects
{
    /// <summary>The visitors' bodies, heads and clothes, and the colours that replace the original ones.</summary>
    static readonly (
        string Body,
        string Head,
        string Shirt,
        (Ramp, Ramp, int)[] Fur,
        (Ramp, Ramp, int)[] Cloth
    )[] people =
    [
        ("dog", "dog", "jumper", [], [(Berry, Leaf, 0)]),
        ("cat", "cat", "shirt", [], [(Berry, Sky, 0), (Gold, Cream, 0)]),
        ("dog", "dog", "shirt", [(Wood, Straw, 0), (Chestnut, Straw, 0)], [(Berry, Leaf, 0)]),
        (
            "cat",
            "cat",
            "jumper",
            [(Ember, Stone, 0), (Leaf, Gold, 0), (Sky, Gold, 0)],
            [(Berry, Gold, 0), (Gold, Berry, 0)]
        ),
        ("dog_domino", "dog_domino", "jumper", [], []),
        ("cat_calico", "cat_calico", "shirt", [], [(Berry, Violet, 0)]),
        ("dog", "dog", "jumper", [(Wood, Steel, 0), (Chestnut, Stage, 0)], [(Berry, Violet, 0)]),
        ("cat", "cat", "shirt", [(Ember, Petal, 0), (Petal, Berry, 0)], [(Berry, Leaf, 0)]),
        ("dog", "dog_straw_hat", "sailor_blouse", [], []),
        ("cat_cream", "cat_cream", "hooded_jumper", [], []),
        ("dog_dusk", "dog_dusk", "farm_shirt", [], []),
        ("cat", "cat_straw_hat", "friendship_shirt", [(Ember, Wood, 0)], []),
        ("dog_patch", "dog_patch", "hooded_jumper", [], [(Berry, Pine, 0), (Sky, Pine, 0)]),
        ("cat", "cat", "sailor_blouse", [(Ember, Ink, 0), (Petal, Violet, 0)], []),
        ("dog", "dog", "friendship_shirt", [(Wood, Cream, 0)], []),
        ("cat", "cat", "farm_shirt", [(Ember, Straw, 0)], []),
    ];

    /// <summary>What the visitors do: a picture's name, the pose of body and clothes, and that of the head.</summary>
    static readonly (string Name, string Body, string Head)[] poses =
    [
        .. new[] { "front", "side", "back" }.SelectMany(view =>
            new[] { (view, view, view), ($"{view}-low", $"{view}-idle", $"{view}-idle") }
        ),
        ("asleep", "side", "side-asleep"),
    ];

    public void AddTo(Album album)
    {
        foreach (var (number, (body, head, shirt, fur, cloth)) in people.Index())
        foreach (var (name, pose, face) in poses)
            album.Add(
                $"fairgoers/{number + 1}-{name}",
                () =>
                    Picture.Layered(
                        album[$"{body}_body/{pose}"].Swapped(fur),
                        album[$"{shirt}/{pose}"].Swapped(cloth),
                        album[$"{head}_head/{face}"].Swapped(fur)
                    )
            );
    }
}
