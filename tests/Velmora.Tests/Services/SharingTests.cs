using System.Buffers.Binary;
using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Races;
using Velmora.Services;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Tests.Services;

public sealed class SharingTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    readonly Game game;

    public SharingTests() => game = GameScene.Create(new Outside { PictureFolder = folder });

    static ScreenSharer Postcard => ScreenSharer.Instance;

    void Wait(double seconds)
    {
        for (var steps = seconds * 120; steps > 0; steps--)
        {
            game.Step();
            game.Outside.Screen.TakeShots(Shot.Blank);
        }
    }

    [Fact]
    public void A_record_is_paid_once_from_the_press_on()
    {
        Sharer.Instance.ShareTimeAttack(giveReward: true);
        // The second press of the button that opens the card must not press "share".
        Wait(0.1);
        Postcard.ButtonShare();
        Wait(2);
        Assert.Empty(Directory.GetFiles(folder));

        Postcard.ButtonShare();
        Postcard.ButtonShare();
        Assert.Equal(Sharer.RewardForRecord, SaveManager.Instance.Wallet.Coins.Owed);
        Assert.Equal((768, 1024), SizeOf(Assert.Single(Directory.GetFiles(folder))));
        Assert.StartsWith("My best time", game.Input.Clipboard.Text, StringComparison.Ordinal);

        Postcard.ButtonClose();
        Wait(2);
        ScreenPopup.Instance.Confirm();
        Wait(5);
        Assert.Equal(Sharer.RewardForRecord, SaveManager.Instance.Coins);

        // The clock stands still here, but another card must get another file name.
        Sharer.Instance.ShareAvatar();
        Wait(2);
        Postcard.ButtonShare();
        Assert.Equal(2, Directory.GetFiles(folder).Length);
    }

    /// <summary>The hero must not be struck while the flash covers the view.</summary>
    [Fact]
    public void The_game_stands_still_from_the_flash_on()
    {
        var before = game.Time.Game.Now;
        Sharer.Instance.ShareAvatar();
        Wait(2);
        Assert.InRange(game.Time.Game.Now - before, 0, 0.02);
    }

    [Fact]
    public void Without_room_for_it_the_picture_can_still_be_copied()
    {
        Directory.Delete(folder);
        Sharer.Instance.ShareAvatar();
        Wait(2);
        Postcard.ButtonShare();
        Assert.StartsWith("That's me in Velmora! http", game.Input.Clipboard.Text, StringComparison.Ordinal);
        Directory.CreateDirectory(folder);
    }

    /// <summary>Reads the picture's size from the beginning of its PNG file.</summary>
    static (int Width, int Height) SizeOf(string picture)
    {
        var head = File.ReadAllBytes(picture).AsSpan(16, 8);
        return (BinaryPrimitives.ReadInt32BigEndian(head), BinaryPrimitives.ReadInt32BigEndian(head[4..]));
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
