using System.Numerics;
using Velmora.Core;
using Velmora.UI;

namespace Velmora.Tests.UI;

/// <summary>Tests what stays free for the eye while the hero fights.</summary>
public sealed class FightViewTests
{
    [Theory]
    [InlineData("E-BlueSlime", "#@.s....#", "####....#")]
    [InlineData("E-BlueSlime", "#@....s.#", "##......#")]
    [InlineData("E-SeedShooter", "#@....s.#", "#######.#")]
    // A mole that waits in its hole strikes nobody yet.
    [InlineData("E-Mole", "#@.s....#", "##......#")]
    public void The_way_between_him_and_whoever_can_strike_him_stays_free(string foe, string row, string free)
    {
        var wall = new string('#', row.Length);
        using var game = new TestGame($"[legend]\ns  {foe} hp=3\n[plan]\n{wall}\n{row}\n{wall}");
        var kept = row.Select((_, x) => IsKept(x) ? '#' : '.');
        Assert.Equal(free, string.Concat(kept));

        bool IsKept(int x)
        {
            if (row[x] == '#')
                return true;
            var middle = game.Stage.Object.Position + new Extensions.Vector2Int(x, 1).Centre + new Vector2(0, 0.5f);
            return FightView.IsCoveredBy(middle - new Vector2(0.01f), middle + new Vector2(0.01f));
        }
    }
}
