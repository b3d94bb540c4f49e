using Velmora.Core;
using Velmora.Engine;
using Velmora.House;
using Velmora.Online;
using Velmora.Start;
using Velmora.World;
using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.Tools.Content;

/// <summary>
/// Checks that furniture has unique numbers, and that all pieces in the made-up players' houses exist and fit.
/// </summary>
static class HouseCheck
{
    public static IEnumerable<string> Mistakes()
    {
        using var game = GameScene.Create(new Outside());
        return
        [
            .. Editor.itemLists.SelectMany(MistakesIn),
            .. Rival.All.SelectMany(MistakesIn),
            .. from trophy in Trophies()
            let mistake = new DecorationPrize(Category.Trophy, trophy).Mistake
            where mistake is not null
            select $"worlds: {mistake}.",
        ];
    }

    static HouseEditorManager Editor => HouseEditorManager.Instance;

    /// <summary>
    /// The trophies that bosses leave, and the one that the studio gives to players of its other game.
    /// </summary>
    static IEnumerable<int> Trophies() =>
        [
            .. LocationManager.Instance.bossTrophyIds,
            .. LocationManager.Instance.bossHardTrophyIds,
            SaveManager.zentropDecorationId,
        ];

    static IEnumerable<string> MistakesIn(DecorationItemList list)
    {
        var file = DecorationCatalogue.Files[list.category];
        foreach (var twins in list.itemList.GroupBy(item => item.id).Where(twins => twins.Count() > 1))
            yield return $"catalogues/{file}: number {twins.Key} is there twice.";
        foreach (var item in list.itemList.Where(item => item.size.x > HousePlan.Rooms.Min(room => room.Columns)))
            yield return $"catalogues/{file}, number {item.id}: no room is so wide.";
    }

    static IEnumerable<string> MistakesIn(Rival owner)
    {
        if (owner.House == "")
            yield break;
        if (!HouseLayout.IsWhole(owner.House))
        {
            yield return $"homes, {owner.Name}: the editor doesn't write such a house.";
            yield break;
        }
        var layout = HouseLayout.Read(owner.House);
        foreach (var piece in layout.Rooms.SelectMany(room => room.Pieces))
            if (Editor.GetItemById(piece.category, piece.id) is null)
                yield return $"homes, {owner.Name}: there is no {piece.category} with the number {piece.id}.";
        var house = Game.Current.Root.AddChild("House").Add(new PlayerHouse { Size = layout.Size });
        foreach (var piece in house.FurnishAtOnce(layout))
            yield return $"homes, {owner.Name}: {piece.category} {piece.id} doesn't fit at {piece.posIndex}.";
        house.Object.Destroy();
    }
}
