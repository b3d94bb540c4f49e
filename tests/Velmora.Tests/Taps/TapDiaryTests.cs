using Velmora.Core;
using Velmora.Engine;
using Velmora.Props;
using Velmora.Tools.Maps;
using Velmora.Tools.Maps.Players;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.Tests.Taps;

/// <summary>
/// Somebody plays stages by taps alone: on enemies, coins, stones, carts and plain cells, some of them held. The diary
/// tells after each where the hero is by then.
/// </summary>
public sealed class TapDiaryTests
{
    const int Taps = 9;

    /// <summary>How many percent of all taps go to a thing, and how many are held for a while.</summary>
    const int OnThings = 70;
    const int Held = 20;

    [Fact]
    public void Taps_lead_the_hero_as_ever()
    {
        var stages = MapFolder.Read([]).Where(static map => map is { IsStage: true, IsArena: false }).ToList();
        var lines = new string[stages.Count];
        Parallel.For(0, stages.Count, stage => lines[stage] = Play(stages[stage]));
        StoredDiary.ShouldBe("taps", string.Concat(lines));
    }

    static string Play(MapFile map)
    {
        using var visit = new Visit(map, seed: 1, static _ => ScreenManager.Instance.Show(ScreenIngame.Instance));
        var chance = new GameRandom(1);
        var cells = new List<string>();
        visit.Hero.MaxHP = 5;
        visit.Hero.HP = 5;
        while (cells.Count < Taps && LocationManager.Instance.currentStage is { completed: false } stage)
        {
            var things = stage.Object.FindAllBelow<GridThing>().FindAll(static thing => thing.Object.IsActive);
            var place =
                chance.Percent(OnThings) && things.Count > 0
                    ? chance.Pick(things).Object.Position
                    : stage.Object.Position + new Vector2Int(chance.Below(map.Width), chance.Below(map.Height)).Centre;
            visit.Game.Tap(place + Landscape.Lift, chance.Percent(Held) ? 0.9 : 0.05);
            visit.Game.Wait(1);
            cells.Add($"{visit.Hero.currentPosIndex.x},{visit.Hero.currentPosIndex.y}");
        }
        return $"{map.Name}: {string.Join(' ', cells)}; {visit.Hero.HP} hearts, {SaveManager.Instance.Coins} coins\n";
    }
}
