using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Props;

namespace Velmora.Tests.Enemies.Music;

public sealed class BombNoteTests
{
    /// <summary>
    /// Seconds from the moment when the note notices the hero until it hurts: 0.6 s of alarm, three hops of 0.15 s with
    /// a second between them, a second of warning, and 0.15 s for the bang.
    /// </summary>
    const double BangSeconds = 0.6 + 3 * 0.15 + 2 + 1 + 0.15;

    /// <summary>
    /// A note that is walled in with the hero hops on the spot. The bang hurts on all nine marked cells, but not two
    /// cells away.
    /// </summary>
    [Theory]
    [InlineData("#.n@...#", Key.None, 1)]
    [InlineData("#.n@...#", Key.Right, 2)]
    [InlineData("#.n@...#", Key.Left, 1)] // onto the cell on which it was
    public void It_bursts_after_three_hops(string plan, Key last, int heartsLeft)
    {
        using var game = Play(plan);
        var note = game.Stage.enemies[0];
        game.Wait(BangSeconds - 0.3);
        Assert.True(note.IsWarning);
        if (last == Key.Right)
            game.Hold(last, 0.05);
        game.Wait(0.16);
        Assert.True(note.dead);
        // The note was the last enemy, but the stage isn't won yet, because a pressure floor is still free.
        game.Stage.completed = false;
        if (last == Key.Left)
            game.Hold(last, 0.05);
        game.Wait(0.3);
        Assert.Equal(heartsLeft, game.Hero.HP);
        Assert.Equal(heartsLeft == 1, Accused(game)?.Name.StartsWith("bomb_note") ?? false);
        Assert.Empty(LyingAround(game));
    }

    [Fact]
    public void With_the_last_one_he_has_won_and_its_blast_hurts_no_more()
    {
        using var game = Play("#.n@...#");
        game.Wait(BangSeconds + 0.2);
        Assert.Equal((true, 2), (game.Stage.completed, game.Hero.HP));
    }

    [Fact]
    public void No_heart_stays_in_the_air_when_it_has_burst()
    {
        using var game = Play("#.n@...#");
        var note = game.Stage.enemies[0];
        note.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false);
        game.Wait(BangSeconds + 0.4);
        var hearts = note.Object.FindBelow<HealthHud>()!.Object.FindAllBelow<Sprite>();
        Assert.Equal((true, 0), (note.dead, hearts.Sum(heart => heart.Alpha)));
    }

    /// <summary>
    /// A note that is struck in its alarm still makes its hops one after the other. Beaten before the bang, it leaves
    /// coins.
    /// </summary>
    [Fact]
    public void A_blow_neither_hurries_it_nor_makes_it_burst()
    {
        using var game = Play("#.n@...#");
        var note = game.Stage.enemies[0];
        var hops = new List<double>();
        Game.Current.Mixer.Asked += sound =>
        {
            if (sound == "enemy_musicOtamatone_step_jump")
                hops.Add(Game.Current.Time.Game.Now);
        };
        game.Wait(0.3);
        note.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false);
        game.Wait(3);
        Assert.Equal(3, hops.Count);
        Assert.All(hops.Zip(hops.Skip(1), (one, next) => next - one), pause => Assert.Equal(1.15, pause, 0.02));

        Assert.True(note.IsWarning);
        note.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false);
        Assert.NotEmpty(LyingAround(game));
        game.Wait(1.5);
        Assert.Equal(2, game.Hero.HP);
    }

    static TestGame Play(string plan)
    {
        var game = new TestGame($"[legend]\nn  E-BombNote\n[plan]\n########\n{plan}\n########");
        game.Wake();
        return game;
    }

    /// <summary>The picture in the balloon that tells who has struck the hero.</summary>
    static Picture? Accused(TestGame game) =>
        game.Hero.Object.Child("Culprit")!.Child("Portrait")?.Get<Sprite>()!.Picture;

    static List<ItemDrop> LyingAround(TestGame game) => game.Stage.Object.FindAllBelow<ItemDrop>();
}
