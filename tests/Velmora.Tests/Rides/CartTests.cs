using Velmora.Engine;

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

    /// <summary>He comes from the left, and ends where the ride has left him.</summary>
    [Theory]
    [InlineData("#@eC====e.#", 8, "Evenly, to the buffer, and out of the cart.")]
    [InlineData("#@eC=r=r=e#", 9, "Over everybody on the rails.")]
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
}
