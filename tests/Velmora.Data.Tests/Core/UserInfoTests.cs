using Velmora.Core;

namespace Velmora.Data.Tests.Core;

public sealed class UserInfoTests
{
    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "1")]
    [InlineData(36, "0010")]
    [InlineData(1295, "00ZZ")]
    [InlineData(1296, "0100")]
    [InlineData(int.MaxValue, "ZIK0ZJ")]
    public void People_see_numbers_in_base_36(int number, string shown)
    {
        Assert.Equal(shown, Base36.EncodeForDisplay(number));
        Assert.Equal(number, Base36.Decode(shown.ToLowerInvariant()));
    }

    [Theory]
    [InlineData("1-", 35)]
    [InlineData("ZIK0ZK", 0)]
    [InlineData("ZZZZZZZZZZZZZZZZZZZZZZZZZ", 0)]
    public void What_nobody_is_called_finds_nobody_and_breaks_nothing(string typed, int number) =>
        Assert.Equal(number, Base36.Decode(typed));

    [Fact]
    public void A_request_is_signed_with_the_digest_of_its_utf8_text() =>
        Assert.Equal("f96b697d7cb7938d525a2f31aaf161d0", MD5Test.Md5Sum("message digest"));

    [Fact]
    public void A_list_of_players_loses_only_those_whom_nobody_can_read()
    {
        const string ann = "1295$g$c$f$Ann$1$4$6,-1,0,2,9$$5000$3|0||2|7||4$12,340$2";
        const string bob = "7$$$$Bob$0$0$$2-1|;&$0$||||||$$1";

        var users = UserInfo.ParseUsersInfo($"{ann}@{bob}");

        Assert.Equal(["Ann", "Bob"], users.Select(user => user.username));
        Assert.Equal([6, -1, 0, 2], users[0].currentHardStageIds);
        Assert.Equal(
            ("00ZZ", 999, 12, 0),
            (users[0].playerIdBase36, users[0].avatarId, users[0].currentLevel, users[0].HouseSize)
        );
        Assert.Equal(
            ("7", 1, 1, 2),
            (users[1].playerIdBase36, users[1].avatarId, users[1].currentLevel, users[1].HouseSize)
        );
        foreach (var broken in (string[])["", ann.Replace("12,340", "many"), ann.Replace("6,-1", "6;-1"), "7$Bob"])
        {
            Assert.Equal("Bob", Assert.Single(UserInfo.ParseUsersInfo($"{broken}@{bob}")).username);
            Assert.Throws<FormatException>(() => UserInfo.ParseUsersInfo($"{broken}@{broken}"));
        }
    }
}
