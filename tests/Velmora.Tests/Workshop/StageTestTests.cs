using System.Numerics;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tests.Workshop;

/// <summary>Tests how the player tries out a stage that he has built. A slime stands beside the hero.</summary>
public sealed class StageTestTests : IDisposable
{
    readonly TestBench bench = new("_4,1,3,0,/_0,11,3,0,");

    WorkshopManager Manager => bench.Manager;
    static ScreenManager Screens => ScreenManager.Instance;
    static Velmora.Hero.Player Hero => GameManager.Instance.player;

    public void Dispose() => bench.Dispose();

    void Test()
    {
        Manager.Test.TestStage();
        bench.Wait(1);
        Assert.True(Manager.Test.IsRunning);
    }

    void Fall()
    {
        Hero.HP = 1;
        Hero.ReceiveAttack(Vector2.Zero, "");
        Assert.True(Hero.dead);
    }

    [Fact]
    public void What_was_won_counts_as_long_as_nothing_is_changed()
    {
        Test();
        bench.Hold(Key.Right);
        bench.Wait(0.6);
        Assert.False(Screens.IsScreenOpen<ScreenSaveStage>());
        bench.Wait(1);
        Assert.True(Screens.IsScreenOpen<ScreenSaveStage>());
        ScreenSaveStage.Instance.Back();
        bench.Wait(1);
        Assert.Equal((false, true), (Manager.Test.IsRunning, Manager.IsWon));

        // The slime is back on its cell. A stage that is built in the same way again still counts as won.
        bench.Pull(bench.Cell(2, 1), bench.Cell(3, 3));
        Assert.False(Manager.IsWon);
        bench.Pull(bench.Cell(3, 3), bench.Cell(2, 1));
        Assert.True(Manager.IsWon);
    }

    [Fact]
    public void Whoever_falls_begins_anew_unless_he_has_stopped()
    {
        var text = StageText.Write(Manager.Map);
        Test();
        var first = LocationManager.Instance.currentLocation;
        var volume = Hero.Game.Mixer.Music.Volume.Value;
        Fall();
        bench.Wait(0.9);
        Assert.Same(first, LocationManager.Instance.currentLocation);
        bench.Wait(1);
        Assert.NotSame(first, LocationManager.Instance.currentLocation);
        Assert.Equal((true, false, 2), (Manager.Test.IsRunning, Hero.dead, Hero.HP));
        Assert.Equal(volume, Hero.Game.Mixer.Music.Volume.Value);

        bench.Wait(1);
        Fall();
        bench.Wait(0.5);
        ScreenWorkshopCreateMode.Instance.ButtonStopTest();
        bench.Wait(3);
        Assert.Equal((false, false, text), (Manager.Test.IsRunning, Hero.dead, StageText.Write(Manager.Map)));
        Assert.Equal(1, Hero.Game.Mixer.Music.Volume.Value);
        Assert.Same(Manager.workshopStage, LocationManager.Instance.currentLocation);
    }

    /// <summary>The button shows which key presses it.</summary>
    [Fact]
    public void By_keys_he_begins_anew_too_or_goes_back_to_his_bench()
    {
        Test();
        var first = LocationManager.Instance.currentLocation;
        bench.Wait(1);
        Press(Key.Tab);
        Press(Key.Enter);
        Assert.NotSame(first, LocationManager.Instance.currentLocation);
        Assert.True(Manager.Test.IsRunning);

        bench.Wait(2);
        Press(Key.Tab);
        Press(Key.Tab);
        Press(Key.Enter);
        Assert.False(Manager.Test.IsRunning);
    }

    void Press(Key key)
    {
        bench.Hold(key);
        bench.Wait(0.1);
        bench.Game.Input.PostKey(key, isDown: false);
        bench.Wait(0.5);
    }

    [Fact]
    public void The_dead_do_not_win()
    {
        Test();
        var slime = LocationManager.Instance.currentStage!.Object.FindAllBelow<Velmora.Enemies.Enemy>().Single();
        Fall();
        slime.Die();
        bench.Wait(4);
        Assert.Equal((true, false), (Manager.Test.IsRunning, Screens.IsScreenOpen<ScreenSaveStage>()));
        Assert.False(Manager.IsWon);
    }

    /// <summary>The hero wears pieces that give him more hearts, and gets these hearts back at home.</summary>
    [Fact]
    public void All_heroes_are_equal_here()
    {
        var wardrobe = PlayerEquipmentManager.Instance;
        wardrobe.EquipEquipment(
            wardrobe.equipmentLists[(int)PlayerEquipment.Category.Accessory].First(piece => piece.health > 0)
        );
        Test();
        Assert.Equal((2, 2), (Hero.HP, Hero.MaxHP));
        bench.Wait(1);
        Manager.ConfirmExit();
        bench.Wait(3);
        Assert.IsType<Town>(LocationManager.Instance.currentLocation);
        Assert.True(Hero is { HP: > 2, IsHpFull: true });
    }
}
