using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.House;
using Velmora.Services;
using Velmora.Tools.Maps;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.Tools.Content;

/// <summary>
/// Small copies of the game have no pictures of worlds that can be fetched. Proves that nothing else needs them: other maps,
/// and screens.
/// </summary>
static class LightCheck
{
    /// <summary>Small copies don't lead elsewhere until its world is fetched.</summary>
    static bool IsForAll(MapFile map) => AssetBundleManager.GetRequiredBundles(map).Count == 0;

    public static IEnumerable<string> Mistakes()
    {
        // A book of its own, which has seen nothing yet.
        var pictures = PictureBook.Always.With();
        foreach (var map in MapFolder.Read([]).Where(IsForAll))
        {
            using var game = GameScene.Create(new Outside { Pictures = pictures });
            Landscape.Prepare(map, pictures);
            foreach (var thing in map.Things.Where(thing => thing.Code != TileCodes.PLAYER))
                game.Templates.Make(thing.Template, game.Root, Worlds.Of(map).Dress(thing)).Destroy();
            foreach (var mistake in Missing($"maps/{map.Name}"))
                yield return mistake;
        }
        foreach (
            var list in DecorationCatalogue.Read(Path.Combine(AppContext.BaseDirectory, "content"), static _ => { })
        )
        foreach (var art in list.itemList.Select(item => item.art).Distinct().Except(pictures.Subjects))
            yield return $"A small copy of the game has no \"{art}\" for the house: give its sheet another page.";
        foreach (var type in ScreenManager.All)
        {
            using var game = GameScene.Create(new Outside { Pictures = pictures });
            ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(type));
            for (var step = 0; step < 10; step++)
                game.Step();
            foreach (var mistake in Missing(type.Name))
                yield return mistake;
        }

        IEnumerable<string> Missing(string place)
        {
            var missing = pictures.Missing.ToList();
            pictures = PictureBook.Always.With();
            return missing.Select(mistake => $"{place}, in a small copy of the game: {mistake}");
        }
    }
}
