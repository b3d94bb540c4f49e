using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>
/// The garden around the rooms, just after sunset. Lawn and path stretch with the house. A picture with a season's name
/// at the end replaces the ordinary one in that season.
/// </summary>
sealed class HouseAtDusk : ISubjects
{
    public void AddTo(Album album)
    {
        AddTrees(album);
        AddGround(album);
        AddBeds(album);
        AddThings(album);
        AddLights(album);
    }

    static void AddTrees(Album album)
    {
        foreach (var tree in new[] { "leaf", "blossom" })
            album.Add($"house_trees/{tree}", () => Evening.InEvening(Evening.Low(album[$"forest_tree/{tree}"])));
        foreach (var variant in Enumerable.Range(0, 4))
            album.Add(
                $"house_trees/young-{variant}",
                () => Evening.InEvening(Evening.Low(album[$"young_tree/{variant}"]))
            );
        album.Add("house_trees/bush", () => Evening.InEvening(Evening.Low(album["berry_bush/plain"])));
    }

    static void AddGround(Album album)
    {
        album.Add("house_garden/lawn", GardenGround.Lawn);
        album.Add("house_garden/sun", () => GardenGround.Sun(Meadow, Light, 84));
        album.Add("house_garden/sun-halloween", () => GardenGround.Sun(Leaf, Base));
        album.Add("house_garden/sun-christmas", () => GardenGround.Sun(Leaf, Base));
        foreach (var variant in Enumerable.Range(0, 6))
        {
            album.Add(
                $"house_garden/patch-{variant}",
                () => GardenGround.Patch(album[$"ground/sunny-{variant}"], Meadow, Light, 96)
            );
            foreach (var season in new[] { "halloween", "christmas" })
                album.Add(
                    $"house_garden/patch-{variant}-{season}",
                    () => GardenGround.Patch(album[$"ground/sunny-{variant}"], Leaf, Light)
                );
        }
        foreach (var (variant, name) in new[] { "cream", "petal", "violet" }.Index())
        {
            album.Add($"house_garden/meadow-{name}", () => GardenGround.Wildflowers(album, name, variant));
            album.Add(
                $"house_garden/meadow-{name}-christmas",
                () => GardenGround.Wildflowers(album, "cream-christmas", variant)
            );
        }
        album.Add("house_garden/arch", () => GardenThings.Arch(Leaf, [Berry, Petal, Cream]));
        album.Add("house_garden/arch-halloween", () => GardenThings.Arch(Ember, [Gold, Violet, Gold]));
        album.Add("house_garden/arch-christmas", () => Evening.Snowy(GardenThings.Arch(Pine, [Berry, Gold, Berry])));
        album.Add("house_garden/path", () => GardenGround.Path(Soil, Light));
        album.Add("house_garden/path-halloween", () => GardenGround.Path(Plum, Light));
        album.Add("house_garden/path-christmas", () => GardenGround.Path(Steel, Base));
    }

    static void AddBeds(Album album)
    {
        album.Add("house_garden/flowers", () => album["flower_bed/flower_bed"]);
        album.Add("house_garden/roses", () => GardenBeds.Flowers(GardenBeds.Roses));
        album.Add("house_garden/lavender", () => GardenBeds.Flowers(GardenBeds.Lavender));
        foreach (var bed in new[] { "flowers", "roses", "lavender" })
        {
            album.Add($"house_garden/{bed}-halloween", () => GardenBeds.Flowers(GardenBeds.Pumpkins));
            album.Add($"house_garden/{bed}-christmas", () => GardenBeds.Flowers(GardenBeds.Holly, isSnowy: true));
        }
        album.Add(
            "house_garden/vegetables",
            () => GardenBeds.Vegetables([GardenBeds.Tomato, GardenBeds.Cabbage, GardenBeds.Carrot])
        );
        album.Add(
            "house_garden/vegetables-halloween",
            () => GardenBeds.Vegetables([GardenBeds.Leek, GardenBeds.Pumpkin, GardenBeds.Cabbage])
        );
        album.Add(
            "house_garden/vegetables-christmas",
            () => GardenBeds.Vegetables([GardenBeds.Leek, GardenBeds.Kale, GardenBeds.Leek], isSnowy: true)
        );
    }

    static void AddThings(Album album)
    {
        album.Add("house_garden/pond", () => GardenThings.Pond());
        album.Add("house_garden/pond-christmas", () => GardenThings.Pond(isFrozen: true));
        album.Add("house_garden/picnic", () => Woods.Dim(album["picnic/picnic"]));
        album.Add("house_garden/picnic-halloween", () => Evening.InEvening(album["ghost/ghost"]));
        album.Add("house_garden/picnic-christmas", () => Evening.InEvening(album["snowman/snowman"]));
        album.Add("house_garden/pot", () => Evening.InEvening(album["planter/planter"]));
        album.Add("house_garden/pot-halloween", () => Evening.InEvening(album["pumpkin/large"]));
        // The winter pot holds no present, because players would try to reach it.
        album.Add("house_garden/pot-christmas", () => Evening.Snowy(Evening.InEvening(album["planter/planter"])));
        foreach (
            var (name, picture) in new[]
            {
                ("well", "old_well/old_well"),
                ("scarecrow", "scarecrow/scarecrow"),
                ("bench", "bench/bench"),
                ("mailbox", "mailbox/mailbox"),
            }
        )
        {
            album.Add($"house_garden/{name}", () => Evening.InEvening(Evening.Low(album[picture])));
            album.Add(
                $"house_garden/{name}-christmas",
                () => Evening.Snowy(Evening.InEvening(Evening.Low(album[picture])))
            );
        }
        foreach (var wind in new[] { "still", "windy" })
            album.Add($"house_garden/washing-{wind}", () => Woods.Dim(album[$"washing_line/{wind}"]));
    }

    static void AddLights(Album album)
    {
        album.Add("house_garden/lantern", GardenThings.Lantern);
        album.Add("house_garden/lantern-christmas", () => Evening.Snowy(GardenThings.Lantern()));
        // golden light would look green on snow
        foreach (var (season, glow) in new[] { ("", Gold), ("-christmas", Ember) })
        {
            album.Add($"house_garden/light{season}", () => GardenThings.LightBelow(96, 56, glow));
            album.Add($"house_garden/light-wide{season}", () => GardenThings.LightBelow(320, 84, glow));
            album.Add($"house_garden/light-side{season}", () => GardenThings.LightBelow(128, 96, glow));
        }
        album.Add("house_garden/firefly", () => Air.Bits("Y"));
        album.Add("house_garden/firefly-large", () => Air.Bits(".y.", "yYy", ".y."));
    }
}
