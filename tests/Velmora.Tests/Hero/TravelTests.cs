namespace Velmora.Tests.Hero;

public sealed class TravelTests
{
    const string Field = """
        ######
        #.@..#
        ######
        """;

    /// <summary>The hero looked to the right when a portal took him, and has turned round since then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Out_of_a_portal_he_looks_where_he_looked_last(bool vanishes)
    {
        using var game = new TestGame(Field);
        var hero = game.Hero;
        hero.FaceDirectionNow(Direction.Right);
        hero.PlayTeleportAnimation();
        game.Wait(1);
        hero.ArrivePortalAnimation();
        game.Wait(1);
        Assert.Equal(new(-1, 1), hero.spritesParent.LocalScale);

        hero.FaceDirectionNow(Direction.Left);
        if (vanishes)
        {
            hero.PlayTeleportAnimation();
            game.Wait(1);
            Assert.Equal(0, hero.spritesParent.LocalScale.X);
        }
        hero.ArrivePortalAnimation();
        game.Wait(1);
        Assert.Equal(new(1, 1), hero.spritesParent.LocalScale);
        Assert.All(hero.sprites, sprite => Assert.Equal(0, sprite.Flash));
    }

    [Fact]
    public void A_whirl_carries_a_racer_from_stage_to_stage()
    {
        using var game = new TestGame(Field);
        var hero = game.Hero;
        hero.StartRoutine(hero.PlayTimeAttackTeleport(forward: true));
        Expect(after: 0.74, hero: true, whirl: true);
        Expect(after: 0.02, hero: false, whirl: true);

        game.Wait(1);
        hero.StartRoutine(hero.PlayTimeAttackTeleport(forward: false));
        Expect(after: 0.29, hero: false, whirl: true);
        Expect(after: 0.02, hero: true, whirl: true);
        Expect(after: 0.5, hero: true, whirl: false);

        void Expect(double after, bool hero, bool whirl)
        {
            game.Wait(after);
            Assert.Equal(
                (hero, whirl),
                (game.Hero.body.IsActive, game.Hero.animatorTeleportTimeAttack.Object.IsActive)
            );
        }
    }
}
