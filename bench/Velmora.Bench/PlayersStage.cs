using System.Diagnostics;
using System.Text;
using Velmora.Engine;
using Velmora.Start;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Bench;

/// <summary>
/// Measures how fast a server checks, and the game builds, the largest and fullest stage that players may make.
/// </summary>
sealed class PlayersStage : IMeasurement
{
    const int Cells = 12;
    const int Tries = 100;

    static readonly string[] pieces =
    [
        "E-BlueSlime path=R2 delay=0.",
        "E-Mole delay=0.",
        "DP-Pot",
        "B-Rock",
        "PZF-PressureFloor + SP1-Stone",
    ];

    public bool IsQuick => true;

    public IEnumerable<Figure> Measure()
    {
        using var game = GameScene.Create(new Outside());
        var text = Draw();
        var proofs = new double[Tries];
        var buildings = new double[Tries];
        for (var i = 0; i < Tries; i++)
        {
            var watch = Stopwatch.StartNew();
            var map = MapFile.Parse("stage", text, MapVocabulary.ForPlayers);
            if (PlayersRules.Check(map).FirstOrDefault() is { } fault)
                throw new FormatException($"{fault}");
            proofs[i] = watch.Elapsed.TotalMilliseconds;

            watch.Restart();
            var stage = game.Root.AddChild("Stage").Add<Stage>();
            stage.map = map;
            LocationManager.Instance.currentLocation = stage;
            stage.Load();
            buildings[i] = watch.Elapsed.TotalMilliseconds;
            stage.Object.Destroy();
            game.Step();
        }
        yield return new("to prove a player's stage of 12 x 12 cells", proofs.Middle(), "ms", Most: 5);
        yield return new("to build it", buildings.Middle(), "ms", Most: 10);
    }

    /// <summary>The text of a full stage in which hardly two cells are equal.</summary>
    static string Draw()
    {
        var legend = new StringBuilder();
        var plan = new StringBuilder();
        for (var i = 0; i < Cells * Cells; i++)
        {
            var letter = (char)('À' + i);
            var piece = i == 0 ? "P-Start" : pieces[i % pieces.Length];
            legend.AppendLine($"{letter}  {(piece.EndsWith('.') ? piece + i : piece)}");
            plan.Append(i % Cells == 0 ? "\n#" : "").Append(letter).Append(i % Cells == Cells - 1 ? "#" : "");
        }
        var edge = new string('#', Cells + 2);
        return $"place  stage\nworld  Forest\n\n[legend]\n{legend}\n[plan]\n{edge}{plan}\n{edge}";
    }
}
