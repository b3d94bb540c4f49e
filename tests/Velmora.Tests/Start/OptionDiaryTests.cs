using System.Globalization;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Services;
using Velmora.Start;

namespace Velmora.Tests.Start;

/// <summary>A developer tries all options of the command line, some of them with a slip of the pen.</summary>
public sealed class OptionDiaryTests
{
    static readonly string[] options =
    [
        "--video 2.5",
        "--video soon",
        "--interstitial 3",
        "--light 64",
        "--mouse finger",
        "--mouse mouse",
        "--keys pad",
        "--keys keys",
        "--hero hero=3,shirt=4,accessory=2",
        "--hero accessory=3,mount=2",
        "--hero critical=40,evasion=30",
        "--hero hero=99",
        "--hero shirt=999",
        "--hero shirt",
        "--hero shirf=3",
        "--set Coins=7",
        "--set Coins=many",
        "--show ScreenOptions",
        "--show ScreenOption",
        "--with EventTes",
        "--server https://play.invalid",
        "--server-time tomorrow",
        "--colour red",
    ];

    string answer = "";

    [Fact]
    public void Options_do_what_their_diary_says()
    {
        using var game = new NotedGame { Around = Here };
        foreach (var option in options)
            game.Note(option, () => Try(() => game.Apply(option.Split(' '))));
        StoredDiary.ShouldBe("options", game.ToString());
    }

    [Theory]
    [InlineData("+2h59m55s", "2:59:55")]
    [InlineData("+1d30m", "1.00:30:00")]
    [InlineData("+5x", null)]
    [InlineData("+2h30", null)]
    [InlineData("+", null)]
    public void The_devices_clock_is_ahead_as_long_as_somebody_wishes(string wish, string? ahead)
    {
        var clock = new DeviceClock();
        using var game = GameScene.Create(new Outside { Clock = clock });
        Try(() => new Options(["--device-time", wish]).Apply(null!));
        Assert.Equal(TimeSpan.Parse(ahead ?? "0", CultureInfo.InvariantCulture), clock.Ahead);
        Assert.Equal(ahead is null, answer != "");
    }

    void Try(Action apply)
    {
        answer = "";
        try
        {
            apply();
        }
        catch (FormatException mistake)
        {
            answer = mistake.Message;
        }
    }

    IEnumerable<string> Here()
    {
        var game = Game.Current;
        var hero = GameManager.Instance.player;
        if (answer != "")
            yield return answer;
        yield return $"film {AdsManager.Instance.SecondsToLoad} s";
        yield return $"other film {AdsManager.Instance.SecondsToLoadInterstitial} s";
        yield return $"{game.Outside.Web.BytesPerSecond} bytes a second";
        yield return $"mouse for finger {game.Input.TakesMouseForFinger}";
        yield return $"keys for pad {game.Input.TakesKeysForPad}";
        yield return $"critical {hero.ChanceOf(Player.Attribute.Critical)} %, evasion {hero.ChanceOf(Player.Attribute.Evasion)} %";
        yield return $"server {Addresses.Instance.Server}";
        yield return $"hero {PlayerAvatarManager.Instance.currentAvatar.id}";
        foreach (var piece in PlayerEquipmentManager.Instance.WornPieces)
            yield return $"{piece.category} {piece.id}";
    }
}
