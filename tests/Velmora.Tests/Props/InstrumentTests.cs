using System.Numerics;
using Velmora.Engine;
using Velmora.Props;

namespace Velmora.Tests.Props;

public sealed class InstrumentTests
{
    /// <summary>
    /// An instrument plays one note for each bump, wherever the hero touches it. Other landmarks hum and speak.
    /// </summary>
    [Theory]
    [InlineData("#.L&&.#", "#.&&&@#", "B-GrandPiano", "misc_play_piano", 1, false)]
    [InlineData("#.....#", "#..L&@#", "B-Sundial", "misc_play_stone", 5, true)]
    public void Who_runs_into_an_instrument_plays_it_and_all_else_hums_and_speaks(
        string first,
        string second,
        string landmark,
        string sound,
        int notes,
        bool speaks
    )
    {
        using var game = new TestGame($"[legend]\nL  {landmark}\n[plan]\n#######\n{first}\n{second}\n#######");
        var heard = new List<string>();
        Game.Current.Mixer.Asked += heard.Add;
        game.Hold(Key.Left, 0.05);
        game.Wait(0.5);
        Assert.Equal(speaks, Game.Current.Root.Child("Spoken Text")!.IsActive);
        game.Wait(1.5);
        Assert.Equal(notes, heard.Count(one => one == sound));
        Assert.Equal(5, game.Hero.currentPosIndex.x);
    }

    [Fact]
    public void However_fast_he_plays_it_keeps_its_shape()
    {
        using var game = new TestGame("[legend]\nL  B-Tuba\n[plan]\n######\n#L&@.#\n######");
        for (var note = 0; note < 9; note++)
        {
            game.Hold(Key.Left, 0.05);
            game.Wait(0.11);
        }
        game.Wait(1);
        var tuba = game.Stage.Object.FindBelow<Landmark>()!;
        Assert.All(tuba.Object.Children, part => Assert.Equal(Vector2.One, part.LocalScale));
    }
}
