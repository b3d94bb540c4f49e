using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Sprites;
using Velmora.House;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.House;

public sealed class AtHomeTests
{
    /// <summary>The first chair looks up at the table, so its back is below.</summary>
    [Fact]
    public void He_sits_down_from_the_side_and_never_crosses_a_back()
    {
        using var home = new Household();
        var (life, chair) = (home.Life, new Vector2Int(5, 3));

        life.StandOn(new(5, 4));
        home.Go(Direction.Up);
        Assert.Equal(new(5, 4), life.Hero.currentPosIndex);

        life.StandOn(new(4, 3));
        home.Go(Direction.Right);
        Assert.Equal((chair, "IdleBack"), (life.Hero.currentPosIndex, life.Hero.animators[0].State));
        Assert.True(life.Hero.body.LocalPosition.Y > 0.2f);

        home.Go(Direction.Down);
        Assert.Equal(chair, life.Hero.currentPosIndex);
        // The hero can go sideways onto the next chair and off it.
        home.Go(Direction.Right);
        home.Go(Direction.Right);
        Assert.Equal((new(7, 3), Vector2.Zero), (life.Hero.currentPosIndex, life.Hero.body.LocalPosition));
    }

    /// <summary>
    /// The hero sits down wherever he comes from. The chair looks down, and its back reaches into the cell behind it.
    /// </summary>
    [Theory]
    [InlineData(4, 3, 0.95f)]
    [InlineData(7, 5, 0.95f)]
    [InlineData(4, 8, 0.4f)]
    public void Whoever_taps_a_chair_sits_down(int x, int row, float height)
    {
        using var home = new Household("0-0|1;1;0,1,4,5,3/&");
        var (life, chair) = (home.Life, new Vector2Int(4, 5));
        life.StandOn(new(x, row));
        life.Wait(1);
        life.Game.Tap(life.Places.currentLocation!.Object.Position + chair.Centre + new Vector2(0, height));
        life.Wait(4);
        Assert.Equal((chair, "IdleFront"), (life.Hero.currentPosIndex, life.Hero.animators[0].State));
    }

    /// <summary>The player throws the chair away on which the hero sits.</summary>
    [Fact]
    public void Nobody_sits_in_the_air()
    {
        using var home = new Household("0-0|1;1;0,1,4,4,3/&");
        var (body, chair) = (home.Life.Hero.body, new Vector2Int(4, 4));
        home.Life.StandOn(chair + Direction.Down);
        home.Go(Direction.Up);
        Assert.True(body.LocalPosition.Y > 0.2f);
        home.Click("Decorate");
        var work = home.Screen.Work!;
        work.GiveBack((DecorationItemPrefab)work.Bench.PieceAt(chair)!);
        home.Life.Wait(0.5);
        Assert.Equal(Vector2.Zero, body.LocalPosition);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void His_keys_present_themselves_on_his_first_visit_and_can_then_be_pressed(bool isCutShort)
    {
        using var home = new Household();
        home.Life.Save.AlreadyVisitedHouse = false;
        home.ComeIn();
        home.Life.WaitUntil(() => Keys().Count(key => key.LocalScale.X > 1) == 3);
        if (isCutShort)
            home.Go(Direction.Left);
        home.Life.WaitUntil(() => Keys().Count() == 3);
        home.Life.Wait(1);
        home.Life.Game.Tap(home.Life.Game.Canvas.ToWorld(Keys().First(key => key.Name == "Decorate").Position));
        home.Life.Wait(1);
        Assert.NotNull(home.Screen.Work);

        IEnumerable<HouseKey> Keys() => home.Screen.contentScreen.FindAll<HouseKey>();
    }

    /// <summary>
    /// The key can be pressed while it is shown large, on its way, where it is about to land, and where the player has
    /// just seen it.
    /// </summary>
    [Theory]
    [InlineData(1, false, 0)]
    [InlineData(2.6, false, 0)]
    [InlineData(2.6, true, 0)]
    [InlineData(2.6, false, 0.3)]
    [InlineData(2.8, false, 0.7)]
    public void A_key_that_still_presents_itself_can_be_pressed(double seconds, bool whereItLands, double reaction)
    {
        using var home = new Household();
        var life = home.Life;
        life.Save.AlreadyVisitedHouse = false;
        home.ComeIn();
        life.WaitUntil(() => Keys().Count(key => key.LocalScale.X > 1) == 1);
        life.Wait(seconds);
        var (place, cell) = (
            Keys().Where(key => key.Name == "Decorate").ElementAt(whereItLands ? 1 : 0).Position,
            life.Hero.currentPosIndex
        );
        life.Wait(reaction);
        life.Game.Tap(life.Game.Canvas.ToWorld(place));
        life.Wait(1);
        Assert.NotNull(home.Screen.Work);
        Assert.Equal(cell, life.Hero.currentPosIndex);

        IEnumerable<HouseKey> Keys() => home.Screen.contentScreen.FindAll<HouseKey>();
    }

    [Theory]
    [InlineData(Key.PadNorth)]
    [InlineData(Key.D1)]
    public void One_button_leads_from_his_room_to_the_furniture(Key key)
    {
        using var home = new Household();
        home.Life.WaitUntil(() => !home.Life.Places.IsOnTheWay && !ScreenFade.Instance.IsCovering);
        home.Life.Game.Input.PostKey(key, isDown: true);
        home.Life.Wait(0.1);
        Assert.NotNull(home.Screen.Work);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void A_wide_window_shows_the_whole_roof(int size)
    {
        using var home = new Household($"{size}-{size}");
        home.Life.Game.Outside.Screen.Resize(1280, 720);
        var camera = CameraController.Instance;
        var roof = home.House.Object.FindAllBelow<Sprite>().First(one => one.Picture?.Name == "house_roof/roof");
        foreach (var side in new[] { -0.5f, 0.5f })
            Assert.True(
                camera.Shows(new(roof.Object.Position.X + side * roof.Size!.Value.X, camera.Object.Position.Y))
            );
    }

    [Fact]
    public void Through_a_door_all_goes_on_without_a_jump()
    {
        using var home = new Household("1-1|1;1;&1;1;&");
        var life = home.Life;
        life.StandOn(new(8, 5));
        life.Press(Direction.Right);
        var (last, room) = (life.HeroOnScreen, home.House.CurrentRoom);
        for (var step = 0; step < 240; step++)
        {
            life.Game.Step();
            Assert.InRange(Vector2.Distance(last, life.HeroOnScreen), 0, 0.25f);
            last = life.HeroOnScreen;
        }
        life.Release(Direction.Right);
        life.Wait(0.5);

        Assert.Equal(home.House.rooms[1], life.Places.currentLocation);
        // The hero goes on as long as the key is held.
        Assert.True(life.Hero.currentPosIndex.x > 2);
        Assert.Equal(TileCodes.PLAYER, life.Places.Grid.GetAboveFloorId(life.Hero.currentPosIndex));
        Assert.False(room.Grid.IsPlayer(new(10, 5)));

        life.StandOn(new(1, 5));
        home.Go(Direction.Left);
        life.WaitUntil(() => life.Places.currentLocation == room && !life.Places.IsOnTheWay);
        Assert.Equal(new(9, 5), life.Hero.currentPosIndex);

        life.StandOn(new(5, 9));
        home.Go(Direction.Down);
        life.WaitUntil(() => life.Places.currentLocation is Town && !life.Places.IsOnTheWay);
        Assert.Equal(life.Places.town[BuildingEntrance.Type.PlayerHouse]!.Outside, life.Hero.currentPosIndex);
    }

    /// <summary>
    /// Pieces that a new door displaces, that lie on other pieces, or in a room that doesn't exist must not get lost.
    /// </summary>
    [Fact]
    public void What_fits_nowhere_waits_in_the_inventory()
    {
        const string kept = "0,1,3,3,3/";
        const string unknown = "0,999,4,4,1/9,1,1,1,1/";
        using var home = new Household($"1-1|1;1;{kept}0,2,3,3,3/2,10,9,5,1/{unknown}&77;1;&1;1;3,1,2,2,1/&", "0,2,1|");

        Assert.Equal($"1-1|1;1;{kept}{unknown}&77;1;&", home.Life.Save.HousePlacedItems);
        Assert.Equal("0,2,2|3,1,1|2,10,1|", home.Life.Save.HouseInventory);
    }

    [Fact]
    public void A_message_that_comes_on_his_way_home_lies_before_the_houses_keys()
    {
        using var home = new Household();
        home.Life.Places.ExitBuilding();
        home.Life.WaitUntil(() => !home.Life.Places.IsOnTheWay);
        home.Life.Places.MoveToHouse();
        home.Life.Wait(0.5);
        ScreenPopup.Instance.ShowPopupOk("Message", "PlayerNotFound");
        home.Life.WaitUntil(() => !home.Life.Places.IsOnTheWay);
        home.Life.Wait(1);
        var screens = ScreenManager.Instance;
        Assert.Equal([ScreenIngame.Instance, ScreenHouse.Instance, ScreenPopup.Instance], screens.OpenScreens);
        Assert.True(ScreenPopup.Instance.Object.SiblingIndex > ScreenHouse.Instance.Object.SiblingIndex);
        screens.PressConfirm();
        home.Life.Wait(1);
        home.Go(Direction.Up);
        Assert.Same(ScreenHouse.Instance, screens.currentScreen);
    }

    [Fact]
    public void A_room_that_was_just_bought_is_as_bright_as_the_others_in_the_plan()
    {
        using var home = new Household();
        var (life, screen) = (home.Life, ScreenUpgradeHouse.Instance);
        life.Save.Coins = 1000;
        // The next room pulses, and is palest by then.
        Look(0.72);
        Assert.True(HouseEditorManager.Instance.TryUpgrade());
        ScreenManager.Instance.Hide(screen);
        life.Wait(1);
        Look(1);
        var owned = screen.contentScreen.FindAll<Image>().Where(static part => part.Picture?.Name == "house_plan/room");
        Assert.Equal([1, 1], owned.Select(static room => room.Alpha));

        void Look(double seconds)
        {
            ScreenManager.Instance.ShowUpon(screen);
            life.Wait(seconds);
            Offscreen.Draw(480, 480, life.Game.Draw);
        }
    }
}
