using Velmora.Engine;
using Velmora.Engine.Sound;

namespace Velmora.Tests.Rides;

public class CartTests
{
    const string Legend = """
        [legend]
        =  RA-Rail
        -  barrier + RA-Rail
        b  RA-Rail + DP-Bush
        r  RA-Rail + E-BlueSlime path=N
        s  RA-Rail + SP1-Stone
        e  RPL-RailEnd
        d  RPL-RailEnd + DP-Bush
        C  MI-Minecart face=Right + RA-Rail
        L  MI-Minecart face=Left + RA-Rail
        7  RT-RailTurn arms=LD
        J  RT-RailTurn arms=LU
        [plan]

        """;

    /// <summary>The hero comes from the left. The number is the column where the ride leaves him.</summary>
    [Theory]
    [InlineData("#@eC====e.#", 8, "Evenly, to the buffer, and out of the cart.")]
    [InlineData("#@eC=r=r=e#", 9, "Over everybody on the rails.")]
    [InlineData("#@reCr===e#", 9, "Also when he has just struck a blow.")]
    [InlineData("#@eC=b=-=d#", 9, "Through bushes, over water.")]
    [InlineData("#@eC==s==e#", 2, "A stone is pushed on, and he rolls back.")]
    [InlineData("#@eC====s.#", 2, "The same where the rails lead nowhere.")]
    public void A_ride_ends_at_a_buffer(string row, int column, string why)
    {
        using var game = new TestGame($"{Legend}###########\n{row}\n###########");
        game.Hold(Key.Right, 0.5);
        Assert.False(game.Hero.canMove);
        game.Wait(4);
        Assert.True(game.Hero.currentPosIndex == new Vector2Int(column, 1), why);
        Assert.True(game.Hero.canMove);
        Assert.All(game.Stage.enemies, enemy => Assert.True(enemy.dead));
    }

    /// <summary>Nobody can steer a cart, so the hero follows the last key when he gets out.</summary>
    [Fact]
    public void The_last_press_in_a_cart_is_his_first_step_after_it()
    {
        using var game = new TestGame($"{Legend}###########\n#........##\n#@eC====e.#\n#.........#\n###########");
        game.Hold(Key.Right, 0.5);
        game.Wait(0.1);
        game.Hold(Key.Up, 0.05);
        game.Wait(0.1);
        game.Hold(Key.Down, 0.05);
        game.Wait(4);
        Assert.Equal(new(8, 3), game.Hero.currentPosIndex);
    }

    /// <summary>The ride takes 1.2 s for ten cells, and the hero's animal waits for him at its end.</summary>
    [Fact]
    public void A_rider_leaves_his_animal_for_the_ride()
    {
        using var game = new TestGame($"{Legend}####################\n#@eC===========e...#\n####################");
        game.Hero.EnterMount(
            new()
            {
                id = 1,
                animatorController = "mount_slime_sky",
                speed = 1.2f,
            }
        );
        game.Wait(0.5);
        var seat = game.Hero.spritesParent.LocalPosition.Y;
        game.Hold(Key.Right, 0.3);
        game.Wait(0.3);
        var x = game.Hero.PositionTransform.X;
        Assert.Null(game.Hero.currentMount);
        Assert.Equal(seat, game.Hero.spritesParent.LocalPosition.Y, 0.01f);
        game.Wait(0.5);
        // A blow must not move the cart off its rails.
        game.Hero.KnockbackAndStun(new(0, -1));
        game.Wait(0.46);
        Assert.Equal(x + 8, game.Hero.PositionTransform.X, 0.02f);

        // The player puts on a ride in the bag meanwhile.
        game.Hero.EnterMount(
            new()
            {
                id = 20,
                animatorController = "mount_dragonfly_sky",
                speed = 1.7f,
            }
        );
        game.Wait(1.5);
        Assert.Equal((15, 20), (game.Hero.currentPosIndex.x, game.Hero.currentMount?.playerEquipment.id));
        Assert.True(game.Hero.canMove);
    }

    /// <summary>
    /// A single press means that the hero wants to walk past the cart. If the player presses twice, keeps pressing, or
    /// taps the cart itself, the hero rides again.
    /// </summary>
    [Theory]
    [InlineData(false, 0.05)]
    [InlineData(true, 0.05, 0.2, 0.05)]
    [InlineData(false, 0.7)]
    [InlineData(true, 1.3)]
    [InlineData(true, 0.05, 3.0, 0.05)]
    public void The_cart_that_he_has_just_left_takes_him_again_only_if_he_means_it(bool rides, params double[] presses)
    {
        using var game = Arrive();
        var knocks = 0;
        Game.Current.Mixer.Asked += name => knocks += name == "misc_wood_knock" ? 1 : 0;
        for (var i = 0; i < presses.Length; i += 2)
        {
            game.Hold(Key.Left, presses[i]);
            game.Wait(i + 1 < presses.Length ? presses[i + 1] : 0.1);
        }
        game.Wait(3);
        Assert.Equal((rides ? 2 : 8, true), (game.Hero.currentPosIndex.x, knocks > 0));
    }

    /// <summary>The cart would carry the hero to and fro for as long as the key is held.</summary>
    [Fact]
    public void The_key_by_which_he_has_boarded_doesnt_take_him_back()
    {
        using var game = new TestGame(
            $"{Legend.Replace("[plan]", "F  RT-RailTurn arms=RD\nU  MI-Minecart face=Up + RA-Rail\n[plan]")}#####\n#F=7#\n#U.=#\n#e.e#\n#@..#\n#####"
        );
        game.Hold(Key.Up, 5);
        Assert.Equal(new(3, 3), game.Hero.currentPosIndex);
        game.Hold(Key.Down, 0.05);
        game.Wait(0.5);

        // The hero walks up to the cart, and goes on.
        game.Hold(Key.Up, 1);
        game.Wait(3);
        Assert.Equal(new(1, 3), game.Hero.currentPosIndex);
    }

    [Theory]
    [InlineData(5, 4, 5)]
    [InlineData(6, 3, 6)]
    [InlineData(7, 3, 2)]
    public void A_tap_beyond_a_cart_leads_round_it(int column, int row, int end)
    {
        using var game = Arrive();
        game.Tap(new(column, row));
        game.Wait(5);
        Assert.Equal(end, game.Hero.currentPosIndex.x);
    }

    static TestGame Arrive()
    {
        var game = new TestGame(
            $"{Legend}###########\n#.........#\n#.........#\n#@eC====e.#\n#.........#\n###########"
        );
        game.Stage.Game.Outside.Screen.Resize(1280, 720);
        game.Hold(Key.Right, 0.5);
        game.Wait(3);
        Assert.Equal(8, game.Hero.currentPosIndex.x);
        return game;
    }

    /// <summary>A new try or the way home must leave nothing of the ride.</summary>
    [Fact]
    public void Who_is_taken_elsewhere_in_mid_ride_stands_on_his_own_feet()
    {
        using var game = new TestGame(
            $"{Legend}####################\n#@eC===========e...#\n####################",
            sounds: SoundBook.LoadInstalled()
        );
        game.Hold(Key.Right, 0.5);
        game.Wait(0.5);
        Assert.Equal((true, true), (game.Hero.isInsideMinecart, IsHeard()));

        game.Hero.Reset();
        game.Hero.SetPosition(new(17.5f, -0.5f), new(17, 1));
        game.Step();
        Assert.Equal((false, false), (game.Hero.isInsideMinecart, IsHeard()));
        game.Hold(Key.Right, 0.05);
        game.Wait(0.5);
        Assert.Equal((18, 18.5f), (game.Hero.currentPosIndex.x, game.Hero.PositionTransform.X));

        static bool IsHeard() => Game.Current.Mixer.IsPlaying("misc_minecart_moving_loop");
    }
}
