using System.Globalization;

namespace Velmora.Tests.World;

/// <summary>
/// Walks into all that stands in the town and its houses. What comes of it must stay as it is stored in the folder
/// Diaries.
/// </summary>
public sealed class PlaceDiaryTests
{
    [Theory]
    [InlineData("town", "", "2026-07-01")]
    [InlineData("town-autumn", "", "2026-10-31")]
    [InlineData("town-winter", "", "2026-12-24")]
    [InlineData("at-home", "house", "2026-07-01")]
    [InlineData("riding-at-home", "house", "2026-07-01", true)]
    [InlineData("at-a-friends", "house Visit SurpriseVisit wait:1", "2026-07-01")]
    [InlineData("in-the-arcade", "arcade", "2026-07-01")]
    [InlineData("at-the-tailor", "clothes", "2026-07-01")]
    [InlineData("in-the-stable", "rides", "2026-07-01")]
    public void A_place_is_as_its_diary_says(string name, string way, string day, bool rides = false)
    {
        using var diary = new PlaceDiary(way, DateTime.Parse($"{day}T12:00", CultureInfo.InvariantCulture), rides);
        diary.MeetAll();
        StoredDiary.ShouldBe(name, diary.ToString());
    }
}
