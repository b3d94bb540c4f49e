using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.House;
using Velmora.Packages;
using Velmora.Start;
using Velmora.Tools.Maps;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tools.Content;

/// <summary>
/// Checks small copies of the game, which fetch the pictures of most worlds only when they are needed. Each place must
/// need only what is fetched for it, and houses and screens must need none of it.
/// </summary>
static class LightCheck
{
    /// <summary>Steps in which a screen shows all its pictures.</summary>
    const int StepsToOpen = 10;

    public static IEnumerable<string> Mistakes() =>
        MistakesInPlaces().Concat(MistakesInFurniture()).Concat(MistakesOnScreens());

    static IEnumerable<string> MistakesInPlaces()
    {
        foreach (var map in MapFolder.Read([]))
        {
            var fetched = AssetBundleManager.GetRequiredBundles(map).Select(AssetBundleManager.NameOf).ToList();
            var pictures = PictureBook.Always.With(
                Package.Installed.Where(package => fetched.Contains(package.Name)).Select(package => package.Pictures)
            );
            using var game = GameScene.Create(new Outside { Pictures = pictures });
            foreach (var world in map.IsDungeon ? Worlds.Depths : [Worlds.Of(map)])
            {
                Landscape.Prepare(map, pictures, world);
                foreach (var thing in map.Things.Where(thing => thing.Code != TileCodes.PLAYER))
                    game.Templates.Make(thing.Template, game.Root, world.Dress(thing)).Destroy();
            }
            foreach (var mistake in Missing($"maps/{map.Name}", pictures))
                yield return mistake;
        }
    }

    static IEnumerable<string> MistakesInFurniture()
    {
        foreach (
            var list in DecorationCatalogue.Read(Path.Combine(AppContext.BaseDirectory, "content"), static _ => { })
        )
        foreach (var art in list.itemList.Select(item => item.art).Distinct().Except(PictureBook.Always.Subjects))
            yield return $"A small copy of the game has no \"{art}\" for the house: give its sheet another page.";
    }

    static IEnumerable<string> MistakesOnScreens()
    {
        foreach (var type in ScreenManager.All)
        {
            // A new book of pictures lists only what this screen misses.
            var pictures = PictureBook.Always.With();
            using var game = GameScene.Create(new Outside { Pictures = pictures });
            ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(type));
            for (var step = 0; step < StepsToOpen; step++)
                game.Step();
            foreach (var mistake in Missing(type.Name, pictures))
                yield return mistake;
        }
    }

    static IEnumerable<string> Missing(string place, PictureBook pictures) =>
        pictures.Missing.Select(mistake => $"{place}, in a small copy of the game: {mistake}");
}
